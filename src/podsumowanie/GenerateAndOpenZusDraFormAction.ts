import { BaseAction } from '#actions/BaseAction';
import { FormActions } from '#actions/FormActions';
import type { GenerateAndOpenZusDraFormActionVO } from '#actions/vo/GenerateAndOpenZusDraFormActionVO';
import { Actions } from '#core/Actions';
import { ZelvoControllerState } from '#kreator/ZelvoControllerState';
import { ZusDraHelper } from './ZusDraHelper';

/** Opens a new declaration for the social insurance in the editor, filled in from a return. */
export class GenerateAndOpenZusDraFormAction extends BaseAction<GenerateAndOpenZusDraFormActionVO> {
  override execute(): void {
    const { daneKreatora, podatnikType } = this.action;
    const form = new ZusDraHelper(daneKreatora as never, podatnikType!).getZusDraForm();
    const open = () => {
      ZelvoControllerState.generatedForm = form;
      FormActions.create(form.temp_formDef!);
      this.applyResult(form);
    };
    // Who would rather stay with what is open gets no declaration.
    Actions.saveAndCloseNewForm('', true, false, open).catch((fault) => this.applyFault(fault));
  }
}
