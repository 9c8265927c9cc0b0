import { BaseAction } from '#actions/BaseAction';
import type { FormShowXMLActionVO } from '#actions/vo/FormShowXMLActionVO';
import { loadDocument } from '#documents/loadDocument';
import { PopupManager } from '#ui/PopupManager';
import { ShowXMLPage } from './ShowXMLPage';

/** Shows how the sending of a form stands. */
export class FormShowXMLAction extends BaseAction<FormShowXMLActionVO> {
  override async execute(): Promise<void> {
    const { form, hideOperationButtons } = this.action;
    await loadDocument(form);
    PopupManager.instance?.addPopup(<ShowXMLPage {...{ form, hideOperationButtons }} />, 'pokaz-xml');
  }
}
