import { BaseAction } from '#actions/BaseAction';
import { FormActions } from '#actions/FormActions';
import type { GenerateAndOpenZusDraFormActionVO } from '#actions/vo/GenerateAndOpenZusDraFormActionVO';
import { Actions } from '#core/Actions';
import { ZelvoControllerState } from '#kreator/ZelvoControllerState';
import { FaultVO } from '#lib/FaultVO';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { ZusDraHelper } from './ZusDraHelper';

/** Opens a new declaration for the social insurance in the editor, filled in from a return. */
export class GenerateAndOpenZusDraFormAction extends BaseAction<GenerateAndOpenZusDraFormActionVO> {
  override execute(): void {
    const { daneKreatora, podatnikType } = this.action;
    const form = new ZusDraHelper(daneKreatora, podatnikType!).getZusDraForm();
    const formDef = form.temp_formDef;
    if (!formDef?.symbol) {
      const message = 'Nie udało się wygenerować formularza DRA';
      Dialogs.alert(message, { title: T.error, style: MessageStyle.STYLE_ERROR });
      this.applyFault(new FaultVO(0, message));
      return;
    }
    const open = () => {
      ZelvoControllerState.generatedForm = form;
      FormActions.create(formDef);
      this.applyResult(form);
    };
    // Who would rather stay with what is open gets no declaration.
    Actions.saveAndCloseNewForm('', true, false, open).catch((fault) => this.applyFault(fault));
  }
}
