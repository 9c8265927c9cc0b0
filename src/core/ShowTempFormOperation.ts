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
import { format } from '#texts/format';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';

/** Offers to go on with a document that was being edited when the application last ended. */
export class ShowTempFormOperation extends Operation<void> {
  constructor(
    private readonly _dbFormId: string | null,
    private readonly _showQuestion = true,
  ) {
    super();
  }

  override async execute(): Promise<void> {
    if (this._dbFormId) await ports.documentTypes();
    const form = this._dbFormId ? DBHelpers.readTempEditForm(this._dbFormId) : null;
    const openForm = (AppRouter.currentFullRoute ?? '').split('&viewType')[0].split('dbFormId=').pop();
    if (!form || form.id === openForm) {
      this.applyResult();
      return;
    }
    if (!this._showQuestion) {
      this._reopen();
      return;
    }
    this._ask(form);
  }

  private async _ask({ id, title }: DBForm): Promise<void> {
    const place = Config.NATIVE_SHELL ? 'aplikacji' : 'przeglądarki';
    const reopen = await Dialogs.confirm(format(T.showTempFormData, place, title, Config.APP_TITLE_DRIVE), {
      title: T.attention,
      no: T.actionRemove,
      style: MessageStyle.STYLE_ERROR,
    });
    if (reopen) {
      this._reopen();
      return;
    }
    // Who closes the question has not decided: the copy stays, and he is asked another time.
    if (reopen === false) DBHelpers.clearTempEditForm(id);
    this.applyResult();
  }

  private async _reopen(): Promise<void> {
    const form = DBHelpers.readTempEditForm(this._dbFormId!);
    if (form) {
      const profile = DataService.currentService?.dbProfiles.getItemById(form.profile_id);
      if (profile && profile.id !== DataService.getCurrentProfileID()) {
        await AppController.handleAsyncAction(new ProfileLoadActionVO(profile, false)).catch(() => {});
      }
      if (await isStoredNewer(form)) DBHelpers.makeOwnDocument(form);
      AppController.handleAction(new FormActionVO(ActionsTypes.FORM_MODIFY, form), true);
    }
    this.applyResult();
  }
}

/** Another tab or device has stored the document since. */
async function isStoredNewer({ id, profile_id, version }: DBForm): Promise<boolean> {
  const service = DataService.currentService;
  const stored = await service?.loadObjectById(DataService.TABLE_FORMS, id, { profileId: profile_id }).catch(() => null);
  return Number(stored?.version) > Number(version);
}
