import { BaseAction } from '#actions/BaseAction';
import type { FormSendMailActionVO } from '#actions/vo/FormSendMailActionVO';
import { fetchPart } from '#lib/late';
import { PopupManager } from '#ui/PopupManager';
import { loadDocument } from './loadDocument';

/** Shows the page that mails a document. */
export class FormSendMailAction extends BaseAction<FormSendMailActionVO> {
  override async execute(): Promise<void> {
    const { form, format } = this.action;
    await loadDocument(form);
    const { FormSendDialog } = await fetchPart(() => import('./FormSendDialog'));
    PopupManager.instance?.addPopup(<FormSendDialog form={form} format={format as 'pdf' | 'xml'} />, 'wyslij-deklaracje');
  }
}
