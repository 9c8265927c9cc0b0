import { BaseAction } from '#actions/BaseAction';
import { FormActions } from '#actions/FormActions';
import type { ZelvoStartKreatorActionVO } from '#actions/vo/ZelvoStartKreatorActionVO';
import { DataService } from '#data/DataService';
import { ports } from '#data/ports';
import { storeFaults } from '#data/storeFaults';
import type { FaultVO } from '#lib/FaultVO';
import { late } from '#lib/late';
import { AppRouter } from '#routing/AppRouter';
import { TAX_YEARS } from '#settings/taxYears';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { PopupManager } from '#ui/PopupManager';
import { format } from '#util/format';
import { askToClose } from './askToClose';
import { fetchComputation } from './fetchComputation';
import { ZelvoControllerState } from './ZelvoControllerState';

/** Starts the wizard of the tax year, on a new return or on a stored one. */
export class ZelvoStartKreatorAction extends BaseAction<ZelvoStartKreatorActionVO> {
  override async execute(): Promise<void> {
    const { form } = this.action;
    // A new return would take the place of the one that is being filled in.
    if (!form && ZelvoControllerState.kreator?.hasChanges && !(await askToClose())) return;
    try {
      // Lists hold no more of a return than its header.
      if (form) await DataService.getItemService(form)?.loadObject(form);
    } catch (fault) {
      await this._refuse(fault as FaultVO);
      return;
    }
    await this._start();
  }

  private async _start(): Promise<void> {
    const { form = null, korekta, oswiadczenie, twojEpit } = this.action;
    const rok = this._findYear();
    if (rok < TAX_YEARS[0]) {
      Dialogs.alert(format(T.kreatorYearUnavailable, rok));
      return;
    }
    const [{ KreatorController }, { findWrong }] = await fetchWizard();
    if (form?.extraData && findWrong(form.extraData, Reflect.construct(form.extraData.constructor, []))) {
      await this._refuse(storeFaults.damaged(form.title));
      return;
    }
    const { kreator } = ZelvoControllerState;
    const isOpen = form && !korekta && kreator?.form?.id === form.id;
    const isShown = AppRouter.currentPage?.props.kreator === kreator;
    // Pressed twice on a slow device, or where the return is before its user already, with something typed in it.
    if (isOpen && (isShown || !kreator.currentStep)) {
      const isFree = isShown && !PopupManager.instance!.getLastPopup();
      if (isFree) kreator.goToStepUrl(form.settings.unfinishedStep!, false, null, true);
      return;
    }
    kreator?.dispose();
    ZelvoControllerState.kreator = new KreatorController(isOpen ? kreator.form : form, korekta, oswiadczenie, twojEpit, rok);
    ZelvoControllerState.kreator.start();
  }

  /** The year of the return itself wins. */
  private _findYear(): string {
    const { form, rok } = this.action;
    const asked = rok && !Number.isNaN(Number(rok)) ? rok : DataService.currentYear;
    return String(form?.extraData?.Rok || asked);
  }

  private async _refuse({ message }: FaultVO): Promise<void> {
    const { form } = this.action;
    await Dialogs.alert(message);
    FormActions.returnToList(form);
  }
}

/** The wizard is by far the largest part of the application, and many visits do without it. */
const fetchWizard = late(() =>
  Promise.all([import('./KreatorController'), import('#pit/findWrong'), fetchComputation(), ports.documentTypes()]),
);
