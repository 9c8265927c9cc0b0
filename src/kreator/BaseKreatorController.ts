import { createElement, type ReactNode } from 'react';
import { FormActions } from '#actions/FormActions';
import { SimpleCollection } from '#data/SimpleCollection';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { EventDispatcher } from '#event/EventDispatcher';
import { FieldTypes } from '#fields/FieldTypes';
import { GTMFormTotalEngagementTime } from '#log/GTMFormTotalEngagementTime';
import type { DBForm } from '#model/DBForm';
import { AppRouter } from '#routing/AppRouter';
import { AppRoutes, type RouteGroup } from '#routing/AppRoutes';
import { Config } from '#settings/Config';
import { Views } from '#settings/Views';
import { PopupManager } from '#ui/PopupManager';
import { PopupManagerPosition } from '#ui/PopupManagerPosition';
import { DeviceUtil } from '#util/DeviceUtil';
import { UIDUtil } from '#util/UIDUtil';
import type { KreatorMenuStep, KreatorStep } from './KreatorStep';
import { WizardSideMenu } from './WizardSideMenu';

/** Told of the end of a modal step: whether it was a commit, and what the page hands over. */
export type StepClose = (commit: boolean, data?: any, extra?: any) => void;

/** The dictionaries behind the fields of nearly every page. */
const DICTIONARIES = [
  FieldTypes.MIEJSCOWOSC,
  FieldTypes.GMINA,
  FieldTypes.WOJEWODZTWO,
  FieldTypes.POWIAT,
  FieldTypes.KRAJ,
  FieldTypes.US,
];

/**
 * Moves through the steps of a wizard: one route for each, modal ones as popups over the present page. A subclass tells in
 * `_refreshSteps` which steps there are, and may put work of its own in front of one.
 */
export class BaseKreatorController extends EventDispatcher {
  /** The document that is being edited. */
  form: DBForm | null;
  /** What a computation without saving gave; stands in for `form` until there is one. */
  preForm: DBForm | null = null;
  /** What the pages edit. */
  dane: any = null;
  kroki = new SimpleCollection<KreatorStep>();
  currentIndex = 0;
  /** Where a modal step leads back to; -1 for nowhere. */
  prevIndex = -1;
  currentMenuSteps: KreatorMenuStep[] | null = null;
  /** Every page of the wizard, reached or not. */
  allMenuSteps: KreatorMenuStep[] = [];
  /** How far the user has come, in percent: steps that are added later take nothing of it back. */
  progress = 0;
  /** False once a stored document was opened. */
  newForm = true;
  /** First part of the route of every step. */
  viewName: string = Views.KREATOR;
  /** The tax year, for a return. */
  rok = '';
  /** The document was computed and saved at least once. */
  generated = false;
  /** The toolbar may still point to the notes on the computation. */
  showTooltipInfo = true;
  disposed = false;
  private _workingHard = false;
  /** The field for which the user is being led to a step. */
  wantedField: string | null = null;
  /** Where the keyboard goes on after a computation. */
  private _leftField: HTMLElement | null = null;

  constructor(form: DBForm | null = null) {
    super();
    this.form = form;
    for (const type of DICTIONARIES) FieldTypes.getDataProviderByType(type);
    AppDispatcher.addEventListener(AppEvent.APP_ROUTE_CHANGE, () => this.handleDataChange(), this);
    AppDispatcher.addEventListener(AppEvent.DB_ITEM_UPDATED, (event: AppEvent) => this._formUpdated(event), this);
  }

  /** A computation runs: Next waits, and the pages show it. */
  get workingHard(): boolean {
    return this._workingHard;
  }

  set workingHard(busy: boolean) {
    if (busy === this._workingHard) return;
    if (busy && document.activeElement instanceof HTMLElement) {
      // What is being typed belongs into the computation, and its answer would wipe out what is typed from now on.
      this._leftField = document.activeElement;
      this._leftField.blur();
    }
    this._workingHard = busy;
    this.notifyChange('workingHard');
    const isFree = !busy && document.activeElement === document.body;
    if (isFree && this._leftField?.isConnected) this._leftField.focus({ preventScroll: true });
  }

  get realForm(): DBForm | null {
    return this.form ?? this.preForm;
  }

  get currentStep(): KreatorStep | null {
    return this.kroki.source[this.currentIndex] ?? null;
  }

  /** The steps reached so far, for the main menu. */
  drawMenu(): ReactNode {
    return createElement(WizardSideMenu);
  }

  // For subclasses

  /** Shows the first step, or the one at which the user stopped. */
  start(): void {}

  /** Builds the list of steps anew from the data: `_clearSteps`, then `_addStep` for each, then the menu. */
  _refreshSteps(): void {}

  /** Takes a move over when the step needs work first; whoever does shows the step afterwards. */
  _handleGenerate(): boolean {
    return false;
  }

  /** Keeps the present state after a move; there may be no current step. */
  _saveForLater(): void {}

  /** Puts the data into the document. */
  _updateForm(): void {}

  /** Stores the document. */
  _saveWizard(_after: (() => void) | null = null): void {}

  saveAndCloseWizard(_after: (() => void) | null = null): void {}

  /** Closes without storing. */
  closeWizard(_goHome = true): void {}

  // Moving

  /** The index follows the page shown: Back, Forward and links move it too. */
  handleDataChange(): void {
    const index = this.kroki.source.findIndex(({ url }) => this._routeOf(url) === AppRouter.currentRoute);
    if (index >= 0) this.currentIndex = index;
  }

  /** Next. */
  goForward(): void {
    if (this.workingHard) {
      console.warn('BaseKreatorController', 'Trwa przeliczanie...');
      return;
    }
    this.handleDataChange();
    this._goNextStep();
  }

  /** Back. */
  goBackward(): void {
    this.handleDataChange();
    this._goNextStep(false);
  }

  /**
   * Goes to a step by its url, with or without the wizard's part. `keepLastNonModal` takes the last page before a modal
   * step instead. An unknown url leads to the first step.
   */
  goToStepUrl(url: string, asModal = false, onClose: StepClose | null = null, keepLastNonModal = false): void {
    this._refreshSteps();
    const steps = this.kroki.source;
    const index = steps.findIndex((step) => step.url === url || this._routeOf(step.url) === url);
    if (index < 0) {
      console.warn(`INVALID ${this.viewName} step: ${url}`);
      this.currentIndex = 0;
    } else {
      this.prevIndex = this.currentIndex;
      const page = keepLastNonModal ? steps.slice(0, index + 1).findLastIndex((step) => !isModal(step)) : index;
      this.currentIndex = Math.max(page, 0);
    }
    this._goToStep(asModal, onClose);
  }

  /** Shows the current step, unless `_handleGenerate` takes the move over. */
  _goToStep(asModal = false, onClose: StepClose | null = null, runHook = true): void {
    this._refreshSteps();
    const step = this.currentStep;
    if (step) {
      if (runHook && this._handleGenerate()) return;
      GTMFormTotalEngagementTime.startStep(step.label);
      if ((asModal || isModal(step)) && AppRouter.currentRoute) this._openPopup(step, onClose);
      else AppRouter.routerPush(this._routeOf(step.url));
    }
    this._saveForLater();
  }

  _goNextStep(forward = true): void {
    const isEntry = (step: KreatorStep) => isModal(step) && !(step.edek && DeviceUtil.canRunAssistant());
    do this.currentIndex += forward ? 1 : -1;
    while (this.currentStep && isEntry(this.currentStep));
    if (this.currentStep) this._goToStep();
  }

  /** A modal step is over: its opener is the current step again. */
  _setPrevIndex(): void {
    if (this.prevIndex === -1) return;
    this.currentIndex = this.prevIndex;
    this.prevIndex = -1;
  }

  private _openPopup(step: KreatorStep, onClose: StepClose | null): void {
    const { comp, label, params, props, wrap } = step;
    const popup = createElement(comp!, {
      ...params,
      ...props,
      modal: true,
      cancelable: false,
      key: UIDUtil.createUID(),
      kreator: this,
      params,
      title: label,
      ...(!wrap && { posH: PopupManagerPosition.H_JUSTIFY, posV: PopupManagerPosition.V_JUSTIFY }),
      onClose: onClose ?? (() => this._setPrevIndex()),
    });
    PopupManager.instance?.addPopup(popup, `Kreator,${label}`);
  }

  // Steps

  /** Begins a new list of steps. */
  _clearSteps(): void {
    this.kroki.removeAll();
    AppRoutes.routes[`${this.viewName}/`] = { type: 'group', routes: {} };
  }

  _addStep(step: KreatorStep): void {
    const { comp, label, params, props, url } = step;
    this.kroki.push(step);
    const { routes } = AppRoutes.routes[`${this.viewName}/`] as RouteGroup;
    routes[url] = { label, comp, params, props: { ...props, kreator: this } };
  }

  /** Whether there is a step of this url. */
  krokDostepny(url: string): boolean {
    return this.kroki.source.some((step) => step.url === url);
  }

  isFirstStep(): boolean {
    return this.currentIndex >= 0 && this.currentIndex === this.kroki.source.findIndex((step) => !isModal(step));
  }

  /** The steps reached so far as the menu shows them; a debug build shows all. */
  getMenuSteps(): KreatorMenuStep[] {
    return this.kroki.source
      .filter((step, index) => (Config.DEBUG || index <= this.currentIndex) && isListed(step))
      .map(({ label, url }) => ({ url: this._routeOf(url), label }));
  }

  _routeOf(url: string): string {
    return `${this.viewName}/${url}`;
  }

  // The document

  zobaczDeklaracje(): void {
    this._withForm((form) => FormActions.preview(form));
  }

  downloadPDF(): void {
    this._withForm((form) => FormActions.downloadPDF(form));
  }

  printPDF(afterPrint: (() => void) | null = null): void {
    this._withForm((form) => FormActions.printPDF(form, afterPrint));
  }

  /** A stored item was updated: the wizard goes on with the newer instance. */
  _formUpdated({ payload }: AppEvent): void {
    const updated = payload?.object;
    if (updated && this.form && updated.id === this.form.id) this.form = updated;
  }

  dispose(): void {
    this.disposed = true;
    AppDispatcher.removeObjectListeners(this);
    // Back in the browser must not lead to pages that edit what is closed.
    delete AppRoutes.routes[`${this.viewName}/`];
  }

  private _withForm(action: (form: DBForm) => void): void {
    this._updateForm();
    action(this.realForm!);
  }
}

export function isModal({ modal }: KreatorStep): boolean {
  return Boolean(modal);
}

/** Menus show pages, without the one that sends. */
export function isListed(step: KreatorStep): boolean {
  return Boolean(step.url) && !isModal(step) && !step.edek;
}
