import type { SimpleCollection } from '#data/SimpleCollection';
import { DanePrzychody } from '#pit/DanePrzychody';
import type { Osoba } from '#pit/OsobaRozliczenia';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { Config } from '#settings/Config';
import { isListed } from './BaseKreatorController';
import { refreshFormFlags } from './formFlags';
import { addIncome, addNextPit11, moveIncome, openIncome, removeIncome } from './incomes';
import type { KreatorMenuStep } from './KreatorStep';
import { checkNIP } from './nipCheck';
import { PitKreatorController } from './PitKreatorController';
import { refreshSteps } from './steps/refreshSteps';

/** The wizard of returns from the tax year 2022 on. */
export class Zelvo2022KreatorController extends PitKreatorController {
  /** Whose NIP the user is being asked for. */
  readonly askedForNIP = new Set<Osoba>();

  constructor(...args: ConstructorParameters<typeof PitKreatorController>) {
    super(...args);
    this.checkIsNIPRequired();
  }

  /** Builds the steps and the menus from the return; the wizard stays on its page as long as that is there. */
  override _refreshSteps(): void {
    const url = this.currentStep?.url;
    refreshSteps(this);
    this.currentMenuSteps = this.getMenuSteps(url);
    this.allMenuSteps = this.getAllMenuSteps();
  }

  /** The steps reached so far; the step of that url, if it is among them, is the current one. */
  override getMenuSteps(currentUrl?: string): KreatorMenuStep[] {
    const steps = this.kroki.source;
    const showsAll = Config.DEBUG || ZelvoUtils.isSymulator(this.rok);
    const index = steps.findIndex(({ url }) => url === currentUrl);
    if (index >= 0 && (showsAll || index <= this.currentIndex)) this.currentIndex = index;
    return steps
      .filter((step, position) => (showsAll || position <= this.currentIndex) && isListed(step))
      .map(({ help, label, menuLabel, url }) => ({ url: this._routeOf(url), label, help, menuLabel }));
  }

  /** Every page of the wizard, reached or not. */
  getAllMenuSteps(): KreatorMenuStep[] {
    return this.kroki.source.filter(isListed).map(({ help, label, url }) => ({ url: this._routeOf(url), label, help }));
  }

  override _goNextStep(forward = true): void {
    this.checkIsNIPRequired();
    super._goNextStep(forward);
  }

  /** A person with a business is known by the NIP. */
  checkIsNIPRequired(): void {
    checkNIP(this);
  }

  /** Finds from the incomes of a person which form the return is. */
  _refreshBlokady(person: Osoba = 'podatnik'): void {
    refreshFormFlags(this.dane, person);
  }

  // Incomes

  przychodyAdd(person: Osoba, kind: string = DanePrzychody.TYP_PIT_11): void {
    addIncome(this, person, kind);
  }

  przychodyEdit(person: Osoba, _incomes: SimpleCollection<DanePrzychody>, income: DanePrzychody): void {
    openIncome(this, person, income);
  }

  przychodyRemove(person: Osoba, income: DanePrzychody): void {
    removeIncome(this, person, income);
  }

  przychodyMove(person: Osoba, _incomes: SimpleCollection<DanePrzychody>, income: DanePrzychody): void {
    moveIncome(this, person, income);
  }

  /** Opens the page with the rarer kinds of income. */
  przychodyAddOther(person: Osoba = 'malzonek'): void {
    this._refreshSteps();
    this.goToStepUrl(`przychody/${person}/inne`);
  }

  addNextPit11(commit: boolean, person: Osoba): void {
    addNextPit11(this, commit, person);
  }
}
