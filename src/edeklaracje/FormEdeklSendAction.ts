import { BaseAction } from '#actions/BaseAction';
import type { FormEdeklSendActionVO } from '#actions/vo/FormEdeklSendActionVO';
import { ZelvoActions } from '#actions/ZelvoActions';
import { loadAsLeft } from '#documents/loadAsLeft';
import { FaultVO } from '#lib/FaultVO';
import { SendEdeklaracjaOperation } from './SendEdeklaracjaOperation';

/** Sends a stored form: a return from the end of its wizard, any other one from a dialog. */
export class FormEdeklSendAction extends BaseAction<FormEdeklSendActionVO> {
  override async execute(): Promise<void> {
    const { dontShowXmlButton } = this.action;
    if (!this.action.form) {
      this.applyFault(new FaultVO(1, 'Niepoprawny formularz'));
      return;
    }
    const form = await loadAsLeft(this.action.form);
    if (form.temp_isZelvoWizard) {
      form.settings.unfinishedStep = 'podsumowanie';
      ZelvoActions.startKreator(form);
    } else {
      await new SendEdeklaracjaOperation(form, dontShowXmlButton).asyncExecute();
    }
  }
}
