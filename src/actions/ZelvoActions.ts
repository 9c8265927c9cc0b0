import type { FaultFunction, ResultFunction } from '#lib/Operation';
import { AppController } from './AppController';
import { CheckEngineVersionChangedActionVO } from './vo/CheckEngineVersionChangedActionVO';
import type { DaneKreatora, DBForm } from './vo/documents';
import { GenerateAndOpenZusDraFormActionVO } from './vo/GenerateAndOpenZusDraFormActionVO';
import { SendDriveSaveErrorActionVO } from './vo/SendDriveSaveErrorActionVO';
import { StoreSiteDataActionVO } from './vo/StoreSiteDataActionVO';
import { ZelvoCloseKreatorActionVO } from './vo/ZelvoCloseKreatorActionVO';
import { ZelvoGenerateActionVO } from './vo/ZelvoGenerateActionVO';
import { ZelvoStartKreatorActionVO } from './vo/ZelvoStartKreatorActionVO';

/** Sends the commands of the PIT wizard. */
export class ZelvoActions {
  /** Starts the wizard: on a new return of the tax year, that of the current profile unless it is named, or on a stored one. */
  static startKreator(
    form: DBForm | null = null,
    korekta = false,
    oswiadczenie = false,
    twojEpit = false,
    rok?: string,
  ): Promise<void> {
    return AppController.handleAsyncAction(
      new ZelvoStartKreatorActionVO().assign({ form, korekta, oswiadczenie, twojEpit, rok }),
    );
  }

  /** Generates the return from the wizard's data and stores it. */
  static zelvoGenerate(
    daneKreatora: DaneKreatora,
    resultFunction: ResultFunction | null,
    editedForm: DBForm | null = null,
    saveForm = true,
    faultFunction: FaultFunction | null = null,
    status200 = false,
  ): void {
    const action = new ZelvoGenerateActionVO();
    AppController.handleAction(action.assign({ daneKreatora, resultFunction, editedForm, saveForm, faultFunction, status200 }));
  }

  static closeKreator(goHome = true, form: DBForm | null = null): void {
    AppController.handleAction(new ZelvoCloseKreatorActionVO().assign({ goHome, form }));
  }

  /** Turns the setting that keeps returns off the device on or off. */
  static storeSiteData(value: boolean): void {
    AppController.handleAction(new StoreSiteDataActionVO().assign({ value }));
  }

  static checkEngineVersionChanged(form: DBForm): void {
    AppController.handleAction(new CheckEngineVersionChangedActionVO().assign({ form }));
  }

  /** Offers help with returns that could not be saved to the drive; settles once the user has answered. */
  static async sendDriveSaveError(forms: DBForm[], responseData: any = null, faultStatus: number | null = null): Promise<void> {
    await AppController.handleAsyncAction(new SendDriveSaveErrorActionVO().assign({ forms, responseData, faultStatus }));
  }

  static generateAndOpenZusDraForm(daneKreatora: DaneKreatora, podatnikType: 'podatnik' | 'malzonek'): any {
    return AppController.handleAction(new GenerateAndOpenZusDraFormActionVO().assign({ daneKreatora, podatnikType }));
  }
}
