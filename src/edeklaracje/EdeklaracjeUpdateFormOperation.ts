import { loadDocument } from '#documents/loadDocument';
import { type FaultFunction, Operation, type ResultFunction } from '#lib/Operation';
import { DBForm } from '#model/DBForm';
import { EdeklaracjeSettings } from '#model/EdeklaracjeSettings';
import { EdeklaracjeStatuses } from '#model/EdeklaracjeStatuses';
import { EdeklaracjeService } from './EdeklaracjeService';

/** Asks for the receipt of one form, if one is to come. */
export class EdeklaracjeUpdateFormOperation extends Operation<void> {
  constructor(
    private readonly _form: DBForm,
    result: ResultFunction<void> | null = null,
    fault: FaultFunction | null = null,
  ) {
    super(result, fault);
  }

  override async execute(): Promise<void> {
    const form = this._form;
    // The state may have changed since the form was found.
    if (form.temp_edeklaracjaStatusType === EdeklaracjeStatuses.STATUS_PENDING) {
      await loadDocument(form);
      const settings = new EdeklaracjeSettings(form);
      if (DBForm.isUPOUpdatableDBForm(form) && settings.actualRecord) {
        const { ACTION_REQUEST_UPO } = EdeklaracjeStatuses;
        EdeklaracjeService.init(() =>
          EdeklaracjeService.send(settings, () => this.applyResult(), this.applyFault, ACTION_REQUEST_UPO),
        );
        return;
      }
    }
    this.applyResult();
  }
}
