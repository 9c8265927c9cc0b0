import type { DBForm } from '#model/DBForm';
import type { EdeklaracjeSettings } from '#model/EdeklaracjeSettings';
import type { DaneDarowizny } from '#pit/DaneDarowizny';
import type { DaneDziecko } from '#pit/DaneDziecko';
import type { DaneKreatora } from '#pit/DaneKreatora';
import type { DanePrzychody } from '#pit/DanePrzychody';
import type { DaneWierzycielDluznik } from '#pit/DaneWierzycielDluznik';
import type { Osoba } from '#pit/OsobaRozliczenia';
import type { BaseKreatorController } from './BaseKreatorController';
import type { EntryEnd } from './entries';

/** The wizard of a return as its pages know it: what they can ask of it is the same in every tax year. */
export interface PitWizard extends BaseKreatorController {
  dane: DaneKreatora;
  /** The wizard was started for the prepared return. */
  twojEpit: boolean;
  /** The user gave the prepared return up. */
  twojEpitCancelled: boolean;
  /** What the last e-declaration brought along for its sending. */
  edekSettings: EdeklaracjeSettings | null;

  // Computation

  /** Has the return computed after a change of its incomes. */
  recount(after?: (() => void) | null): void;
  /** The same, when there are incomes. */
  przychodyRefresh(): void;
  /** Has the return computed for a page that shows what a choice leads to. */
  obliczAutomatycznie(after?: ((form: DBForm) => void) | null): void;
  /** Has the finished return computed and stored anew. */
  recountAndSave(after?: ((form: DBForm) => void) | null): void;
  /** Attaches the transfer form, or takes it away. */
  dolaczPrzelew(after?: ((form: DBForm) => void) | null): void;
  /** Ends a computation that failed. */
  _onGenerateFault(): void;
  /** Whether the return can be sent; tells the user why not. */
  _validateEdek(): boolean;

  // Incomes

  /** Adds an income, if it goes with the others, and opens its page. */
  przychodyAdd(person: Osoba, kind?: string): void;
  przychodyEdit(person: Osoba, income: DanePrzychody): void;
  przychodyRemove(person: Osoba, income: DanePrzychody): void;
  /** Gives an income to the other person. */
  przychodyMove(person: Osoba, income: DanePrzychody): void;
  /** Opens the menu of the rarer kinds of income. */
  przychodyAddOther(person?: Osoba): void;
  /** Opens the next of the PIT-11 forms that the person said to have; a cancel ends them. */
  addNextPit11(commit: boolean, person: Osoba): void;

  // Other lists

  ulgaDzieciAddDziecko(after?: EntryEnd | null): void;
  ulgaDzieciEditDziecko(child: DaneDziecko, after?: EntryEnd | null): void;
  ulgaDzieciRemoveDziecko(child: DaneDziecko, after?: (() => void) | null): void;
  darowiznyAdd(): void;
  darowiznyEdit(donation: DaneDarowizny): void;
  darowiznyRemove(donation: DaneDarowizny): void;
  wierzycielDluznikAdd(isDebt: boolean, person: Osoba): void;
  wierzycielDluznikEdit(entry: DaneWierzycielDluznik, person: Osoba): void;
  wierzycielDluznikRemove(entry: DaneWierzycielDluznik): void;

  // The prepared return, and the program on the computer

  wczytajTwojEpit(): void;
  _cancelTwojEpit(): void;
  downloadZelvo(): void;
  przejdzDoPelnej(): void;
  obliczOCR(): void;
}
