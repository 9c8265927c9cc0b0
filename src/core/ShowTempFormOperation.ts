import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { FormActionVO } from '#actions/vo/FormActionVO';
import { ProfileLoadActionVO } from '#actions/vo/ProfileLoadActionVO';
import { DataService } from '#data/DataService';
import { ports } from '#data/ports';
import { Operation } from '#lib/Operation';
import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { AppRouter } from '#routing/AppRouter';
import { Config } from '#settings/Config';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { format } from '#util/format';
import { claimDocument, releaseDocument } from '#util/openDocuments';
import { findStoredSince, isOutdated } from './storedSince';

/** Offers to go on with a document that was being edited when the application last ended. */
export class ShowTempFormOperation extends Operation<void> {
  constructor(
    private readonly _dbFormId: string | null,
    private readonly _showQuestion = true,
  ) {
    super();
  }

  override async execute(): Promise<void> {
    const id = this._dbFormId;
    if (id && (await isForsaken(id))) await this._offer(id);
    this.applyResult();
  }

  private async _offer(id: string): Promise<void> {
    const form = DBHelpers.readTempEditForm(id);
    const openForm = (AppRouter.currentFullRoute ?? '').split('&viewType')[0].split('dbFormId=').pop();
    if (id === openForm) return;
    // Such as what was typed in a window that was closed when another one had sent the return.
    const isKnown = form && this._showQuestion && isOutdated(form, await findStoredSince(form));
    const reopen = form && !isKnown && (!this._showQuestion || (await ask(form)));
    if (reopen) {
      await this._reopen(id);
      return;
    }
    // Who closes the question has not decided: the copy stays, and he is asked another time.
    if (reopen === false) DBHelpers.clearTempEditForm(id);
    releaseDocument(id);
  }

  private async _reopen(id: string): Promise<void> {
    const form = DBHelpers.readTempEditForm(id);
    if (!form) return;
    const profile = DataService.currentService?.dbProfiles.getItemById(form.profile_id);
    if (profile && profile.id !== DataService.getCurrentProfileID()) {
      await AppController.handleAsyncAction(new ProfileLoadActionVO(profile, false)).catch(() => {});
    }
    const stored = await findStoredSince(form);
    const hasNews = !isOutdated(form, stored);
    if (!hasNews) DBHelpers.clearTempEditForm(id);
    else if (stored) DBHelpers.makeOwnDocument(form);
    AppController.handleAction(new FormActionVO(ActionsTypes.FORM_MODIFY, hasNews ? form : stored!), true);
  }
}

/** What is open in another window, or offered there, is not lost. */
async function isForsaken(id: string): Promise<boolean> {
  const isMine = claimDocument(id);
  await ports.documentTypes();
  return isMine;
}

/** Whether to go on with the document; null from whoever leaves that open. */
async function ask({ title }: DBForm): Promise<boolean | null> {
  const place = Config.NATIVE_SHELL ? 'aplikacji' : 'przeglądarki';
  const answer = await Dialogs.multipleChoice(format(T.showTempFormData, place, title, Config.APP_TITLE_DRIVE), {
    title: T.attention,
    no: T.actionRemove,
    third: 'Nie teraz',
    style: MessageStyle.STYLE_ERROR,
  });
  return answer === 'ok' || (answer === 'no' ? false : null);
}
