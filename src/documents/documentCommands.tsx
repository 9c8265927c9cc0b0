import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { FormActions } from '#actions/FormActions';
import { ShowConversionDialogActionVO } from '#actions/vo/ShowConversionDialogActionVO';
import { Actions } from '#core/Actions';
import { CommonCollections } from '#data/CommonCollections';
import { LoadCollectionOperation } from '#data/LoadCollectionOperation';
import type { Operation } from '#lib/Operation';
import { PromiseUtil } from '#log/PromiseUtil';
import { DBForm } from '#model/DBForm';
import { Config } from '#settings/Config';
import { Dialogs } from '#ui/Dialogs';
import { Utils } from '#util/Utils';
import { BriskoActions } from './BriskoActions';
import { getListRoute } from './documentList';
import { FormCopyCorrectOperation } from './FormCopyCorrectOperation';
import { FormDownloadOperation } from './FormDownloadOperation';
import { FormEdeklOperation } from './FormEdeklOperation';
import { FormPrintOperation } from './FormPrintOperation';
import { FormSaveOperation } from './FormSaveOperation';
import { FormSendMailOperation } from './FormSendMailOperation';
import { FormValidateAndSaveOperation } from './FormValidateAndSaveOperation';
import { ItemRenameOperation } from './ItemRenameOperation';

/** Does what a menu offers on a document; the document may be open in the editor. */
type Command = (form: DBForm, type: string, fromEditor: boolean) => void;

/** What the entries of a document's menu do, by their types. */
export const documentCommands: Record<string, Command> = {
  [ActionsTypes.FORM_MODIFY]: (form) => FormActions.edit(form),
  [ActionsTypes.FORM_OPEN]: (form) => FormActions.edit(form),
  [ActionsTypes.FORM_OPEN_DESKTOP]: (form, type) => BriskoActions.przejdzDoBriskoDesktop(type, 'download', form),
  [ActionsTypes.FORM_COPY_CORRECT]: (form) => run(new FormCopyCorrectOperation(form)),
  [ActionsTypes.FORM_PREVIEW]: (form) => FormActions.preview(form),
  [ActionsTypes.FORM_SAVE]: (form) => {
    run(Config.isMobile() ? new FormValidateAndSaveOperation(form) : new FormSaveOperation(form));
    offerMore(form);
  },
  [ActionsTypes.APP_EDITOR_CLOSE]: (form) => Actions.openView(getListRoute(form instanceof DBForm ? form : null)),

  // Files and paper
  [ActionsTypes.PRINTER]: (form, type, fromEditor) => {
    if (form.isExcludeForm) {
      BriskoActions.przejdzDoBriskoDesktop(type, 'download', form);
      return;
    }
    run(new FormPrintOperation(form, fromEditor));
    offerMore(form);
  },
  [ActionsTypes.PDF_DISK]: (form, type, fromEditor) => {
    download(form, type, fromEditor);
    offerMore(form);
  },
  [ActionsTypes.XML_DISK]: download,
  [ActionsTypes.JSON_DISK]: download,
  [ActionsTypes.EDEK_XML_DISK]: download,
  [ActionsTypes.PDF_MAIL]: sendMail,
  [ActionsTypes.XML_MAIL]: sendMail,

  // Sending
  [ActionsTypes.FORM_EDEKL]: (form, _type, fromEditor) => run(new FormEdeklOperation(form, fromEditor)),
  [ActionsTypes.FORM_EDEKL_STATUS]: (form) => FormActions.showXML(form),
  [ActionsTypes.FORM_SHOW_XML]: (form) => FormActions.showXML(form),
  [ActionsTypes.FORM_EDEKL_REFRESH]: (form) => FormActions.edeklRefreshStatus(form),

  // Payment
  [ActionsTypes.TRANSFER_PREVIEW]: showTransferData,
  [ActionsTypes.PAY_TAX_ONLINE]: async ({ extraData }) => {
    const { payTaxOnline } = await import('#podsumowanie/payTaxOnline');
    payTaxOnline(extraData!);
  },
  [ActionsTypes.PAY_TAX_ONLINE_PELIDO]: (form) => {
    const { pelidoID } = form.extraData ?? {};
    if (pelidoID) Utils.navigateToURL(`${Config.PELIDO_PAYMENT_URL}/${encodeURIComponent(pelidoID)}`);
  },

  // The document as a stored item
  [ActionsTypes.ITEM_RENAME]: (form) => run(new ItemRenameOperation(form)),
  [ActionsTypes.ITEM_REMOVE]: (form) => FormActions.remove(form),
  [ActionsTypes.ITEM_REMOVE_FOREVER]: (form) => FormActions.remove(form, true),
  [ActionsTypes.ITEM_RESTORE]: (form) => FormActions.restore(form),
};

/** Nobody waits for the end here, so a failure is told like any other that nobody catches. */
function run(operation: Operation<any>): void {
  operation.asyncExecute().catch((reason) => PromiseUtil.handlePromiseError(reason, operation.name));
}

function download(form: DBForm, type: string, fromEditor: boolean): void {
  run(new FormDownloadOperation(form, type, fromEditor));
}

function sendMail(form: DBForm, type: string, fromEditor: boolean): void {
  run(new FormSendMailOperation(form, type, fromEditor));
}

/** The forms edition shows an advert after the work. */
function offerMore(form: DBForm): void {
  AppController.handleAction(new ShowConversionDialogActionVO(form));
}

async function showTransferData({ extraData }: DBForm): Promise<void> {
  if (!extraData) return;
  const [{ ZelvoUtils }] = await Promise.all([
    import('#pit/ZelvoUtils'),
    new LoadCollectionOperation(CommonCollections.instance.defUrzedySkarbowe).asyncExecute(),
  ]);
  const data = ZelvoUtils.getDanePrzelewu(extraData);
  Dialogs.alert(data, { title: 'Dane do przelewu', className: 'transferPreview' });
}
