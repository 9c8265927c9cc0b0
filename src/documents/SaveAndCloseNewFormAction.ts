import { ActionsTypes } from '#actions/ActionsTypes';
import { ActionVO } from '#actions/ActionVO';
import { AppController } from '#actions/AppController';
import { BaseAsyncAction } from '#actions/BaseAsyncAction';
import type { SaveAndCloseNewFormActionVO } from '#actions/vo/SaveAndCloseNewFormActionVO';
import { ZelvoControllerState } from '#kreator/ZelvoControllerState';
import { FaultVO } from '#lib/FaultVO';
import { GTMFormTotalEngagementTime } from '#log/GTMFormTotalEngagementTime';
import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { forgetChanges } from '#model/forgetChanges';
import { isChanged } from '#model/isChanged';
import { AppRouter } from '#routing/AppRouter';
import { AppRoutes } from '#routing/AppRoutes';
import { ZelvoModel } from '#settings/ZelvoModel';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { fetchOperations } from './fetchOperations';

/** Leaves the editor or the wizard for another page, once it is settled what becomes of an unsaved document. */
export class SaveAndCloseNewFormAction extends BaseAsyncAction<SaveAndCloseNewFormActionVO> {
  override async execute(): Promise<void> {
    const form: DBForm | null = ZelvoModel._tempLastFormEdit;
    const isInEditor = AppRouter.includesView('editor');
    if (isInEditor && form?.temp_isEditable && isChanged(form)) await saveOrForget(form);
    else if (!isInEditor && ZelvoControllerState.kreator && AppRouter.includesView('kreator')) await closeWizard();
    this._moveOn(isInEditor);
  }

  private _moveOn(isInEditor: boolean): void {
    const { action } = this;
    const { afterPush, force, routerPush, toLowerCase, view } = action;
    if (isInEditor) GTMFormTotalEngagementTime.sendFormTotalEngagementEvent();
    if (routerPush) {
      // A page whose query alone changes stays, and with it the document that was open.
      if (isInEditor && view.includes('editor')) AppController.handleAction(new ActionVO(ActionsTypes.APP_ROUTER_RESET_HASH));
      if (view) AppRouter.routerPush(view, force, toLowerCase);
      else AppRouter.routerPush(AppRoutes.DEFAULT_ROUTE);
    }
    afterPush?.();
    action.preventNext = true;
    this.applyResult();
  }
}

async function saveOrForget(form: DBForm): Promise<void> {
  const save = await choose(
    'Bieżący formularz nie został zapisany. Czy chcesz zapisać zmiany w formularzu?<br>',
    'Masz niezapisane dane',
    [T.yes, T.no, T.cancel],
  );
  if (save) {
    const { FormSaveOperation } = await fetchOperations();
    await new FormSaveOperation(form).asyncExecute();
  } else {
    await forgetChanges(form);
    // The editor still has the document open, and would write another copy.
    form.setSaved();
  }
  DBHelpers.clearTempEditForm(form.id);
}

async function closeWizard(): Promise<void> {
  const kreator = ZelvoControllerState.kreator!;
  if (kreator.hasChanges) {
    const save = await choose('Czy chcesz zamknąć kreator i zapisać deklarację?', T.question, [
      'Zapisz i zamknij',
      'Zamknij bez zapisu',
      'Wróć do deklaracji',
    ]);
    if (save) {
      kreator.saveForLater();
      const { FormSaveOperation } = await fetchOperations();
      await new FormSaveOperation(kreator.form!).asyncExecute();
    }
  }
  kreator.closeWizard(false);
}

/** The user has yet to answer: a quick second press of Back asks nothing more. */
let isAsked = false;

/** Whether to save; who takes the third answer, or none, stays where he is. */
async function choose(question: string, title: string, [ok, no, third]: string[]): Promise<boolean> {
  if (isAsked) throw new FaultVO(FaultVO.STATUS_CANCELLED);
  isAsked = true;
  const answer = await Dialogs.multipleChoice(question, { title, ok, no, third }).finally(() => (isAsked = false));
  if (!answer || answer === 'third') throw new FaultVO(FaultVO.STATUS_CANCELLED);
  return answer === 'ok';
}
