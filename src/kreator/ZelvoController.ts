import { createElement, type ReactElement } from 'react';
import type { SimpleCollection } from '#data/SimpleCollection';
import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { ZelvoService } from '#model/ZelvoService';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { Config } from '#settings/Config';
import { PopupManager } from '#ui/PopupManager';
import type { PageName } from './PageName';
import { pageClass } from './pages';
import { ports } from './ports';
import { putIntoForm } from './putIntoForm';
import { ZelvoControllerState } from './ZelvoControllerState';

type OnClose = (commit: boolean, data?: any) => void;

/** What the wizards and their pages share: keeping a return, organisations to choose from, the wizard's dialogs. */
export class ZelvoController {
  /** Puts a return into a document, a new one if need be, and stores it or keeps a copy of it in the browser. */
  static zelvoSaveForLater(
    dane: DaneKreatora,
    form: DBForm | null = null,
    unfinishedStep: string | null = null,
    save = false,
    resultFunction: ((form: DBForm) => void) | null = null,
  ): DBForm {
    const document = putIntoForm(dane, form, unfinishedStep);
    // The user has been told of a fault, and the wizard stays open.
    if (save) ports.saveForm(document, { showMessage: true }).then(resultFunction, () => {});
    else DBHelpers.saveTempEditForm(document);
    return document;
  }

  /** A few organisations in random order, by KRS number. */
  static zelvoRandomOPP(): Promise<string[]> {
    return ZelvoService.zelvoRandomOPP(Config.OPP_ITEMS);
  }

  /** All organisations in random order. */
  static newZelvoRandomOPP(): Promise<string[]> {
    return ZelvoService.newZelvoRandomOPP();
  }

  /** The offer of a partner who helps with the returns of a country. */
  static travelo(countryCode: string, data: any): void {
    const page = makeDialog('KrajeTravelo', { key: 'travelo', data, isOpen: true, countryCode });
    PopupManager.instance?.addPopup(page, 'travelo');
  }

  static showSymulatorDialog(rok: string, start = true): void {
    openDialog('KreatorSymulatorDialog', { rok, start });
  }

  static showCustomKRSDialog(onClose: OnClose): void {
    openDialog('KreatorOPPCustomDialog', { onClose });
  }

  static showKreatorKDRDialog(onClose: OnClose, dane: DaneKreatora): void {
    openDialog('KreatorKDRDialog', { dane, onClose, controller: ZelvoControllerState.kreator });
  }

  static showPrzychStosPracyDialog(dane: any, onClose: OnClose, przychod: string, koszt: string | null, rok: string): void {
    openDialog('StosPracyZagranicaDialog', { dane, onClose, przychod, koszt, rok });
  }

  static showInformacjeObliczPITY(dane: SimpleCollection<{ title: string; text: string }>): void {
    openDialog('InformacjeObliczPITY', { dane });
  }

  static showAktowkaDialog(data: any, dane: DaneKreatora): void {
    openDialog('AktowkaDialog', { data, dane });
  }
}

function openDialog(name: PageName, props: object): void {
  PopupManager.instance?.addOverlay(makeDialog(name, props));
}

/** Dialogs stand in the registry of pages, since their modules need this one. */
function makeDialog(name: PageName, props: object): ReactElement {
  return createElement(pageClass(name), props);
}
