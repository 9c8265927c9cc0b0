import { ActionsTypes } from '#actions/ActionsTypes';
import type { ActionVO } from '#actions/ActionVO';
import { AppController } from '#actions/AppController';
import { FormActions } from '#actions/FormActions';
import { Utils } from '#actions/Utils';
import { FormActionVO } from '#actions/vo/FormActionVO';
import { GenerateAndOpenZusDraFormActionVO } from '#actions/vo/GenerateAndOpenZusDraFormActionVO';
import { ItemActionVO } from '#actions/vo/ItemActionVO';
import { ShowConversionDialogActionVO } from '#actions/vo/ShowConversionDialogActionVO';
import { Actions } from '#core/Actions';
import { edition } from '#core/edition';
import { CommonCollections } from '#data/CommonCollections';
import { DataService } from '#data/DataService';
import { LoadCollectionOperation } from '#data/LoadCollectionOperation';
import { fetchPart } from '#lib/late';
import type { Operation } from '#lib/Operation';
import { PromiseUtil } from '#log/PromiseUtil';
import { DBForm } from '#model/DBForm';
import { EdeklaracjeStatuses } from '#model/EdeklaracjeStatuses';
import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';
import { Icons } from '#settings/Icons';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { SettingsModel } from '#settings/SettingsModel';
import { Dialogs } from '#ui/Dialogs';
import { MenuItemVO } from '#ui/MenuItemVO';
import { expectPrint } from '#ui/printWindow';
import { parseBoolean } from '#util/conversions';
import { BriskoActions } from './BriskoActions';
import type { DocumentSelection } from './DocumentSelection';
import type { DocumentCommand } from './documentCommands';
import { getListRoute } from './documentList';
import { fetchOperations, type Operations } from './fetchOperations';
import { openPayment } from './openPayment';
import { ports } from './ports';
import { showFile } from './showFile';

const { STATUS_NOT_SENT } = EdeklaracjeStatuses;
/** The tax account takes online payments below this amount. */
const ONLINE_PAYMENT_LIMIT = 4300;

/** Something that can be done with a document. */
interface DocumentAction {
  /** Its entry in the menu, if these documents have it. */
  entry?: Entry;
  /** Does it; the document may be open in the editor. What has none here is carried out by the store of another feature. */
  run?: (form: DBForm, type: string, fromEditor: boolean) => unknown;
}

type Entry = (selection: DocumentSelection, id: string) => MenuItemVO | null;
type Extras = Partial<Pick<MenuItemVO, 'tooltip' | 'shortTitle' | 'style'>>;

/** An entry whose command acts on the document as a form. */
function onForm({ form }: DocumentSelection, id: string, title: string, icon: string | null, extras: Extras = {}): MenuItemVO {
  return Object.assign(new MenuItemVO(id, title, icon, new FormActionVO(id, form)), extras);
}

/** An entry that is always there, and whose command acts on the document as a stored item. */
function onItem(
  title: string,
  icon: string,
  isThere: (selection: DocumentSelection) => unknown = () => true,
  extras: Extras = {},
): Entry {
  return (selection, id) =>
    isThere(selection) ? Object.assign(new MenuItemVO(id, title, icon, new ItemActionVO(id, selection.form)), extras) : null;
}

/** An entry that the editor itself carries out. */
function inEditor(title: string, icon: string, tooltip: string | null = null): Entry {
  return (_selection, id) => Object.assign(new MenuItemVO(id, title, icon), { tooltip });
}

/** An entry whose children open in place. */
function withChildren(id: string, title: string, icon: string, children: (MenuItemVO | false)[]): MenuItemVO {
  const entry = Object.assign(new MenuItemVO(id, title, icon), { expandable: true });
  entry.children = children.filter((child) => child !== false);
  return entry;
}

/** What can be done with documents: what the menu says of it, and what it does. */
export const documentActions: Record<string, DocumentAction> &
  Record<DocumentCommand, DocumentAction & Required<Pick<DocumentAction, 'run'>>> = {
  [ActionsTypes.FORM_MODIFY]: {
    entry: (selection, id) => {
      const { form } = selection;
      if (!form.temp_isEditable) return null;
      return form.isFilled()
        ? onForm(selection, id, 'Modyfikuj', Icons.MODIFY, { tooltip: 'Modyfikuj' })
        : onForm(selection, id, 'Kontynuuj tworzenie', Icons.ADD_DOCUMENT, { tooltip: 'Edytuj' });
    },
    run: (form) => FormActions.edit(form),
  },
  [ActionsTypes.FORM_OPEN]: {
    entry: (selection, id) => (selection.form.temp_isEditable ? null : onForm(selection, id, 'Otwórz', Icons.FORM)),
    run: (form) => FormActions.edit(form),
  },
  [ActionsTypes.FORM_OPEN_DESKTOP]: {
    entry: (selection, id) => (selection.isOnDrive ? onForm(selection, id, 'Otwórz w brisko desktop', Icons.FORM) : null),
    run: (form, type) => BriskoActions.przejdzDoBriskoDesktop(type, 'download', form),
  },
  [ActionsTypes.FORM_SAVE]: {
    entry: (selection, id) => (selection.form.temp_isEditable ? onForm(selection, id, 'Zapisz', Icons.SAVE) : null),
    run: (form) => {
      const saved = run(({ FormSaveOperation, FormValidateAndSaveOperation }) =>
        Config.isMobile() ? new FormValidateAndSaveOperation(form) : new FormSaveOperation(form),
      );
      offerMore(form, saved);
    },
  },
  [ActionsTypes.FORM_PREVIEW]: {
    entry: (selection, id) =>
      Config.NATIVE_SHELL ? null : onForm(selection, id, 'Podgląd', Icons.PREVIEW, { tooltip: 'Podgląd' }),
    run: (form) => FormActions.preview(form),
  },
  [ActionsTypes.PRINTER]: {
    entry: (selection, id) => (DeviceUtil.isDesktopNotIE() ? onForm(selection, id, 'Drukuj', Icons.PRINT) : null),
    run: (form, type, fromEditor) => {
      if (form.isExcludeForm) {
        BriskoActions.przejdzDoBriskoDesktop(type, 'download', form);
        return;
      }
      expectPrint();
      offerMore(
        form,
        run(({ FormPrintOperation }) => new FormPrintOperation(form, fromEditor)),
      );
    },
  },
  [ActionsTypes.FORM_COPY_CORRECT]: {
    entry: (selection, id) =>
      selection.form.isFilled() ? onForm(selection, id, 'Utwórz kopię/korektę', Icons.DUPLICATE, { shortTitle: 'Kopia' }) : null,
    run: (form) => run(({ FormCopyCorrectOperation }) => new FormCopyCorrectOperation(form)),
  },

  // Files and mails
  [ActionsTypes.PDF_DISK]: {
    entry: (selection, id) => onForm(selection, id, selection.pdf('Pobierz PDF'), Icons.DOWNLOAD),
    run: (form, type, fromEditor) => {
      offerMore(form, download(form, type, fromEditor));
    },
  },
  [ActionsTypes.XML_DISK]: { entry: (selection, id) => onForm(selection, id, 'Pobierz XML', Icons.DOWNLOAD), run: download },
  [ActionsTypes.JSON_DISK]: {
    entry: (selection, id) => (Config.DEBUG ? onForm(selection, id, 'Pobierz JSON (debug)', Icons.DOWNLOAD) : null),
    run: download,
  },
  [ActionsTypes.EDEK_XML_DISK]: {
    entry: (selection, id) => (selection.canSend ? onForm(selection, id, 'Pobierz XML e-Deklaracji', Icons.DOWNLOAD) : null),
    run: download,
  },
  [ActionsTypes.FORM_DOWNLOAD]: {
    entry: (selection, id) => {
      const { EDEK_XML_DISK, JSON_DISK, PDF_DISK, XML_DISK } = ActionsTypes;
      if (!Config.NATIVE_SHELL && Config.IS_IOS) {
        const title = selection.pdf('Pobierz PDF');
        return new MenuItemVO(id, title, Icons.DOWNLOAD, new FormActionVO(PDF_DISK, selection.form));
      }
      return withChildren(id, 'Pobierz', Icons.DOWNLOAD, [
        onForm(selection, PDF_DISK, selection.pdf('Pobierz plik PDF'), null),
        onForm(selection, XML_DISK, 'Pobierz plik XML', null),
        selection.hasEdekXML &&
          (Config.DEBUG || Config.isBrisko()) &&
          onForm(selection, EDEK_XML_DISK, 'Pobierz plik XML e-Deklaracji', null),
        Config.DEBUG && onForm(selection, JSON_DISK, 'Pobierz plik JSON (debug)', null),
      ]);
    },
  },
  [ActionsTypes.PDF_MAIL]: {
    entry: (selection, id) => onForm(selection, id, selection.pdf('Wyślij PDF'), Icons.EMAIL),
    run: sendMail,
  },
  [ActionsTypes.XML_MAIL]: { entry: (selection, id) => onForm(selection, id, 'Wyślij XML', Icons.EMAIL), run: sendMail },
  [ActionsTypes.FORM_SEND_MAIL]: {
    entry: (selection, id) =>
      withChildren(id, 'Wyślij', Icons.EMAIL, [
        onForm(selection, ActionsTypes.PDF_MAIL, selection.pdf('Wyślij mailem plik PDF'), null),
        onForm(selection, ActionsTypes.XML_MAIL, 'Wyślij mailem plik XML', null),
        onForm(selection, ActionsTypes.XML_MAIL_SERVICE, 'Wyślij do serwisu plik XML', null),
      ]),
  },

  // Sending
  [ActionsTypes.FORM_EDEKL]: {
    entry: (selection, id) => {
      if (!selection.canSend) return null;
      const icon = selection.whiteSendIcon ? Icons.EDEKLARACJA_WHITE : Icons.EDEKLARACJA;
      return onForm(selection, id, selection.sendLabel, selection.form.isJPKform ? Icons.JPK : icon, {
        shortTitle: 'e-Deklaracja',
      });
    },
    run: (form, _type, fromEditor) => run(({ FormEdeklOperation }) => new FormEdeklOperation(form, fromEditor)),
  },
  [ActionsTypes.FORM_EDEKL_STATUS]: {
    entry: (selection, id) => {
      const { form, forms } = selection;
      const status = form.temp_edeklaracjaStatusType;
      if (forms.length > 1 || status === STATUS_NOT_SENT) return null;
      const { color, icon, iconJPK, label } = EdeklaracjeStatuses.getStatusInfoByType(status)!;
      return onForm(selection, id, `${form.temp_edeklaracjaStatus} ${label}`, form.isJPKform ? iconJPK : icon, {
        style: { color, fontWeight: 'bold' },
        shortTitle: 'Status',
      });
    },
    run: (form) => FormActions.showXML(form),
  },
  [ActionsTypes.FORM_EDEKL_REFRESH]: {
    entry: (selection, id) => {
      const { isJPKform, temp_edeklaracjaStatus: status } = selection.form;
      if (status < 300 || status >= 400) return null;
      return onForm(selection, id, `Odśwież status ${isJPKform ? 'pliku JPK' : 'e-Deklaracji'}`, Icons.LOADING);
    },
    run: (form) => FormActions.edeklRefreshStatus(form),
  },
  [ActionsTypes.FORM_SHOW_XML]: { run: (form) => FormActions.showXML(form) },

  // Stored items
  [ActionsTypes.ITEM_RESTORE]: {
    entry: onItem('Przywróć', Icons.RESTORE, ({ form }) => form.deleted),
    run: (form) => FormActions.restore(form),
  },
  [ActionsTypes.ITEM_REMOVE_FOREVER]: {
    entry: onItem('Usuń na zawsze', Icons.CLOSE, ({ form }) => form.deleted && form.temp_isRemovable),
    run: (form) => FormActions.remove(form, true),
  },
  [ActionsTypes.ITEM_REMOVE]: {
    entry: onItem('Usuń', Icons.DELETE, ({ form }) => form.temp_isRemovable || KavelDriveStatus.isAuthenticated),
    run: (form) => FormActions.remove(form),
  },
  [ActionsTypes.ITEM_MOVE]: {
    entry: onItem(
      'Zmień profil',
      Icons.MOVE,
      ({ isOnDrive }) => (isOnDrive || Config.isZelvo()) && DataService.currentService!.dbProfiles.length > 1,
    ),
  },
  [ActionsTypes.ITEM_SHARE]: {
    entry: onItem('Udostępnij', Icons.SHARE, ({ isOnDrive }) => isOnDrive),
    run: async (form) => (await edition.getSharing()).shareItem(form),
  },
  [ActionsTypes.ITEM_RENAME]: {
    entry: onItem('Zmień nazwę', Icons.TEXT_SMS, ({ forms }) => forms.length === 1),
    run: (form) => run(({ ItemRenameOperation }) => new ItemRenameOperation(form)),
  },
  [ActionsTypes.ITEM_PANEL_FULL]: {
    entry: onItem('Zobacz', Icons.MORE, undefined, { tooltip: 'Więcej...' }),
    run: (form) => ports.showItemPanel(form),
  },
  [ActionsTypes.DOCUMENT_SHOW]: {
    entry: onItem('Zobacz', Icons.PREVIEW),
    run: (form) => showFile(async () => (await edition.getSharing()).previewDocument(form)),
  },
  [ActionsTypes.DOCUMENT_DOWNLOAD]: {
    entry: onItem('Pobierz', Icons.DOWNLOAD),
    run: async (form) => (await edition.getSharing()).downloadDocument(form),
  },

  // Returns of the wizard
  [ActionsTypes.TRANSFER_PREVIEW]: {
    entry: onItem('Zobacz dane do przelewu', Icons.CASH, ({ dane }) => dane?.podatnikDane.KodUrzedu && dane.leftToPay()),
    run: showTransferData,
  },
  [ActionsTypes.GENERATE_ZUS_DRA]: {
    entry: ({ dane }, id) => {
      const open = (podatnikType: 'podatnik' | 'malzonek', title: string) => {
        if (!dane?.zusDraAvailable(podatnikType)) return false;
        const action: ActionVO = new GenerateAndOpenZusDraFormActionVO().assign({ daneKreatora: dane, podatnikType });
        return Object.assign(new MenuItemVO(`${id}-${podatnikType}`, title, Icons.FORM), { action });
      };
      const entry = withChildren(id, 'Generuj ZUS DRA', Icons.FORM, [
        open('podatnik', 'ZUS DRA - podatnik'),
        open('malzonek', 'ZUS DRA - małżonek'),
      ]);
      return entry.hasChildren ? entry : null;
    },
  },
  [ActionsTypes.PAY_TAX_ONLINE]: {
    entry: ({ dane, form }, id) => {
      const { KodKraju, _omitValidation } = dane?.podatnikDane ?? {};
      if (!dane?.arrAktywneDeklaracje?.length || KodKraju !== 'PL' || _omitValidation) return null;
      // Of all forms together, as the payment page is told.
      const toPay = dane.leftToPay();
      if (toPay < 1 || Config.SYMULATOR[Number(dane.Rok)]) return null;
      const toPartner = !Config.NATIVE_SHELL && Config.PELIDO_PAYMENT_AVAILABLE && dane.pelidoID;
      if (!toPartner && !(toPay < ONLINE_PAYMENT_LIMIT && Config.MIKRORACHUNEK)) return null;
      const type = toPartner ? ActionsTypes.PAY_TAX_ONLINE_PELIDO : id;
      return new MenuItemVO(type, 'Zapłać podatek online', Icons.CARD, new ItemActionVO(type, form));
    },
    run: ({ extraData }) => void openPayment(extraData!),
  },
  [ActionsTypes.PAY_TAX_ONLINE_PELIDO]: {
    run: (form) => {
      const { pelidoID } = form.extraData ?? {};
      if (pelidoID) Utils.navigateToURL(`${Config.PELIDO_PAYMENT_URL}/${encodeURIComponent(pelidoID)}`);
    },
  },

  // The editor
  [ActionsTypes.APP_EDITOR_CLOSE]: {
    entry: inEditor('Zamknij', Icons.CLOSE),
    run: (form) => Actions.openView(getListRoute(form instanceof DBForm ? form : null)),
  },
  [ActionsTypes.APP_EDITOR_ZOOM_IN]: { entry: inEditor('Powiększ', Icons.ZOOM_IN) },
  [ActionsTypes.APP_EDITOR_ZOOM_OUT]: { entry: inEditor('Pomniejsz', Icons.ZOOM_OUT) },
  [ActionsTypes.APP_SHOW_FORM_INFO]: { entry: inEditor('Opis formularza', Icons.INFORMATION) },
  [ActionsTypes.APP_EDITOR_VIEW_WIZARD]: { entry: inEditor('Widok kreatora', Icons.WIZARD, 'Widok kreatora') },
  [ActionsTypes.APP_EDITOR_VIEW_FORM]: { entry: inEditor('Widok formularza', Icons.FORM, 'Widok formularza') },
  [ActionsTypes.APP_EDITOR_DESIGN]: {
    entry: (selection, id) => {
      if (!Config.DEBUG || !parseBoolean(SettingsModel.getProperty(SettingsModel.SHOW_DESIGN_MODE))) return null;
      const entry = inEditor('EDYCJA', Icons.MODIFY, 'EDYCJA')(selection, id)!;
      entry.children = [
        new MenuItemVO(ActionsTypes.APP_EDITOR_DESIGN_FIELD_FUNCTIONS, 'Funkcje w polach'),
        new MenuItemVO(ActionsTypes.APP_EDITOR_DESIGN_EDEKL_ON, 'Włącz wysyłkę testową'),
      ];
      return entry;
    },
  },
};

/** Nobody waits for the end here, so a failure is told like any other that nobody catches. */
async function run(start: (operations: Operations) => Operation<any>): Promise<boolean> {
  try {
    await start(await fetchOperations()).asyncExecute();
    return true;
  } catch (reason) {
    PromiseUtil.handlePromiseError(reason, 'documentActions.run');
    return false;
  }
}

function download(form: DBForm, type: string, fromEditor: boolean): Promise<boolean> {
  return run(({ FormDownloadOperation }) => new FormDownloadOperation(form, type, fromEditor));
}

function sendMail(form: DBForm, type: string, fromEditor: boolean): void {
  run(({ FormSendMailOperation }) => new FormSendMailOperation(form, type, fromEditor));
}

/** The forms edition shows an advert once the work is done: nobody is to have two dialogs before him. */
async function offerMore(form: DBForm, work: Promise<boolean>): Promise<void> {
  if (Config.isBrisko() && (await work)) AppController.handleAction(new ShowConversionDialogActionVO(form));
}

async function showTransferData({ extraData }: DBForm): Promise<void> {
  if (!extraData) return;
  const [{ ZelvoUtils }] = await Promise.all([
    fetchPart(() => import('#pit/ZelvoUtils')),
    new LoadCollectionOperation(CommonCollections.instance.defUrzedySkarbowe).asyncExecute(),
  ]);
  const data = ZelvoUtils.getDanePrzelewu(extraData);
  Dialogs.alert(data, { title: 'Dane do przelewu', className: 'transferPreview' });
}
