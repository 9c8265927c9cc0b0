import type { FaultFunction } from '#lib/Operation';
import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { ZelvoService } from '#model/ZelvoService';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { Config } from '#settings/Config';
import { ports } from './ports';
import { putIntoForm } from './putIntoForm';

/** What the wizards and their pages share: keeping a return, organisations to choose from. */
export class ZelvoController {
  /** Puts a return into a document, a new one if need be, and stores it or keeps a copy of it in the browser. */
  static zelvoSaveForLater(
    dane: DaneKreatora,
    form: DBForm | null = null,
    unfinishedStep: string | null = null,
    save = false,
    resultFunction: ((form: DBForm) => void) | null = null,
    faultFunction: FaultFunction | null = null,
  ): DBForm {
    const document = putIntoForm(dane, form, unfinishedStep);
    if (save) ports.saveForm(document, resultFunction, faultFunction, true);
    else DBHelpers.saveTempEditForm(document);
    return document;
  }

  /** A few organisations in random order, by KRS number. */
  static zelvoRandomOPP(callback: (krs: string[]) => void): void {
    ZelvoService.zelvoRandomOPP(Config.OPP_ITEMS, false, callback);
  }

  /** All organisations in random order. */
  static newZelvoRandomOPP(callback: (krs: string[]) => void): void {
    ZelvoService.newZelvoRandomOPP(callback);
  }
}
