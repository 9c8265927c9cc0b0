import { ZelvoActions } from '#actions/ZelvoActions';
import type { FormFieldManager } from '#editor/FormFieldManager';
import { BaseKreatorController } from '#kreator/BaseKreatorController';
import type { KreatorStep } from '#kreator/KreatorStep';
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
    for (const section of manager.formData.sections.source) section.collapsed = false;
  }

  override start(): void {
    this.goForward();
  }

  protected override listSteps(): KreatorStep[] {
    const sections = this.manager.formData.sections.source.map((section) => ({
      label: section.label,
      url: section.getURL(),
      comp: FormWizardPage,
      params: { section },
    }));
    return [...sections, { label: 'Podsumowanie', url: 'podsumowanie', comp: FormWizardSummaryPage }];
  }

  /** Puts what is typed into the document, computed. */
  override updateForm(): void {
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
