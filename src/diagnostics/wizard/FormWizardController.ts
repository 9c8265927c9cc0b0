import { ZelvoActions } from '#actions/ZelvoActions';
import type { FormFieldManager } from '#editor/FormFieldManager';
import { BaseKreatorController } from '#kreator/BaseKreatorController';
import { DBHelpers } from '#model/DBHelpers';
import { AppRouter } from '#routing/AppRouter';
import { AppRoutes } from '#routing/AppRoutes';
import { FormWizardPage } from './FormWizardPage';
import { FormWizardSummaryPage } from './FormWizardSummaryPage';

/** Leads through one form, a section of its definition at a time. */
export class FormWizardController extends BaseKreatorController {
  constructor(readonly manager: FormFieldManager) {
    const { form, formFields } = manager;
    super(form);
    this.dane = formFields;
    this.newForm = false;
    this.viewName = `kreator-${formFields.typ}`;
    this._refreshSteps();
  }

  override start(): void {
    AppRouter.routerPush(this._routeOf(this.kroki.source[0].url));
  }

  override _refreshSteps(): void {
    this._clearSteps();
    for (const section of this.manager.formData.sections.source) {
      section.collapsed = false;
      this._addStep({ label: section.label, url: section.getURL(), comp: FormWizardPage, params: { section } });
    }
    this._addStep({ label: 'Podsumowanie', url: 'podsumowanie', comp: FormWizardSummaryPage });
    this.currentMenuSteps = this.getMenuSteps();
  }

  /** Puts what is typed into the document, computed. */
  override _updateForm(): void {
    this.manager.commitInputs();
    this.manager.settle();
    DBHelpers.updateDBFormTitle(this.form!);
  }

  override closeWizard(goHome = true): void {
    ZelvoActions.closeKreator(false);
    if (goHome) AppRouter.routerPush(AppRoutes.DEFAULT_ROUTE);
  }

  override dispose(): void {
    this.manager.dispose();
    super.dispose();
  }
}
