import { BaseAction } from '#actions/BaseAction';
import type { FormEdeklShowSendUPOActionVO } from '#actions/vo/FormEdeklShowSendUPOActionVO';
import { loadDocument } from '#documents/loadDocument';
import { FaultVO } from '#lib/FaultVO';
import { PopoverOptionsVO } from '#ui/PopoverOptionsVO';
import { PopupManager } from '#ui/PopupManager';
import { SendUPODialog } from './SendUPODialog';
import { tellNews } from './tellNews';
import { endStarted } from './tellStarted';

/** Shows that the receipt of a form has come. */
export class FormEdeklShowSendUPOAction extends BaseAction<FormEdeklShowSendUPOActionVO> {
  override async execute(): Promise<void> {
    const { form, onClose } = this.action;
    if (!form) {
      this.applyFault(new FaultVO(1, 'Niepoprawny formularz'));
      return;
    }
    await loadDocument(form);
    const dialog = <SendUPODialog form={form} onClose={onClose} />;
    const options = Object.assign(PopoverOptionsVO.ofElement(dialog), { addBefore: true });
    tellNews(form, `Urząd potwierdził odbiór deklaracji ${form.title}`, 'Pokaż potwierdzenie', () => {
      endStarted();
      PopupManager.instance?.addOverlay(dialog, null, 'sendUPODialog', options);
    });
  }
}
