import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { BaseAction } from '#actions/BaseAction';
import { FormActions } from '#actions/FormActions';
import { FormActionVO } from '#actions/vo/FormActionVO';
import type { FormEditActionVO } from '#actions/vo/FormEditActionVO';
import { ZelvoActions } from '#actions/ZelvoActions';
import { ZelvoControllerState } from '#kreator/ZelvoControllerState';
import { FaultVO } from '#lib/FaultVO';
import { BriskoStats } from '#log/BriskoStats';
import { StatEvents } from '#log/StatEvents';
import { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { AppRouter } from '#routing/AppRouter';
import { Config } from '#settings/Config';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { BriskoActions } from './BriskoActions';
import { loadAsLeft } from './loadAsLeft';

/** Opens a stored document where it can be changed: in the wizard, in the editor or in the program on the computer. */
export class FormEditAction extends BaseAction<FormEditActionVO> {
  override async execute(): Promise<void> {
    const { correct, form } = this.action;
    if (!form) throw new FaultVO(FaultVO.STATUS_BAD_REQUEST, 'Nie podano formularza do edycji');
    BriskoStats.trackFormEvent(StatEvents.FORM_EDITOR_MODIFY, form);
    await openDocument(await loadAsLeft(form), correct);
  }
}

async function openDocument(form: DBForm, correct: boolean): Promise<void> {
  const formDef = form.temp_formDef;
  if (!formDef?.id && !form.extraData) {
    throw new FaultVO(FaultVO.STATUS_BAD_REQUEST, 'Niepoprawna definicja formularza do edycji');
  } else if (form.temp_isZelvoWizard) {
    await openInWizard(form, correct);
  } else if (formDef?.isWizardZelvo) {
    offerPreview(form);
  } else if (formDef && DBForm.isSupportedBriskoDBForm(form)) {
    openInEditor(form, correct);
  } else {
    const mode = form.isInvoiceForm || form.isExcludeForm ? 'download' : 'downloadEdit';
    BriskoActions.przejdzDoBriskoDesktop(ActionsTypes.FORM_MODIFY, mode, form);
  }
}

async function openInWizard(form: DBForm, correct: boolean): Promise<void> {
  const year = form.temp_kreatorRok ?? 0;
  if (year > Number(Config.AKTUALNY_ROK)) {
    Dialogs.alert(
      `W tej wersji aplikacji możliwe jest wypełnianie PIT-ów rocznych za rok podatkowy ${Config.AKTUALNY_ROK}. Aby wypełnić PIT-y roczne za rok ${year} - poczekaj na publikację nowszej wersji aplikacji z kreatorem Zelvo. W razie wątpliwości - skontaktuj się z firmą Kavel.`,
    );
    return;
  }
  // What is sent is looked over first.
  if (form.settings.unfinishedStep === 'edeklaracja') form.settings.unfinishedStep = 'podsumowanie';
  if (correct || form.isEditable()) await ZelvoActions.startKreator(form, correct);
  else FormActions.preview(form);
}

/** Only the program on the computer changes this return; here it can be looked at. */
async function offerPreview(form: DBForm): Promise<void> {
  const understood = await Dialogs.confirm(T.cloudOpenInDesktop, { title: T.information, ok: T.rozumiem, no: 'Zobacz PDF' });
  if (understood === false) AppController.handleAction(new FormActionVO(ActionsTypes.FORM_PREVIEW, form));
}

function openInEditor(form: DBForm, correct: boolean): void {
  if (correct) ZelvoControllerState.generatedForm = form;
  const profile = form.profile_id ? `&profileId=${form.profile_id}` : '';
  AppRouter.routerPush(`editor?dbFormId=${form.id}&viewType=${DBHelpers.getViewType(form)}${profile}`);
}
