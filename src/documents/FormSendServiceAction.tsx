import { BaseAction } from '#actions/BaseAction';
import type { FormActionVO } from '#actions/vo/FormActionVO';
import { fetchPart } from '#lib/late';
import { PopupManager } from '#ui/PopupManager';
import { loadDocument } from './loadDocument';

/** Shows the page that mails the form file of a document to the customer service. */
export class FormSendServiceAction extends BaseAction<FormActionVO> {
  override async execute(): Promise<void> {
    const { form } = this.action;
    await loadDocument(form);
    const { FormSendDialog } = await fetchPart(() => import('./FormSendDialog'));
    PopupManager.instance?.addPopup(<FormSendDialog form={form} format="xml" toService />, 'wyslij-deklaracje-serwis');
  }
}
