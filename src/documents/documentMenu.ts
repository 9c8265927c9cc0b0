import { ActionsTypes } from '#actions/ActionsTypes';
import type { ActionVO } from '#actions/ActionVO';
import { FormActionVO } from '#actions/vo/FormActionVO';
import { GenerateAndOpenZusDraFormActionVO } from '#actions/vo/GenerateAndOpenZusDraFormActionVO';
import { ItemActionVO } from '#actions/vo/ItemActionVO';
import { Actions } from '#core/Actions';
import { DataService } from '#data/DataService';
import type { DBForm } from '#model/DBForm';
import { DBFormDef } from '#model/DBFormDef';
import { EdeklaracjeStatuses } from '#model/EdeklaracjeStatuses';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { SettingsModel } from '#settings/SettingsModel';
import { MenuItemVO } from '#ui/MenuItemVO';
import { parseBoolean } from '#util/conversions';
import { DeviceUtil } from '#util/DeviceUtil';

const { STATUS_ERROR, STATUS_NOT_SENT, STATUS_PENDING, STATUS_SIGNED, STATUS_SUCCESS } = EdeklaracjeStatuses;
const SENDABLE = [STATUS_NOT_SENT, STATUS_ERROR, STATUS_SIGNED];
/** The tax account takes online payments below this amount. */
const ONLINE_PAYMENT_LIMIT = 4300;

/** The entries of the given actions on a selection of documents; each acts on the first of them. */
export function makeDocumentMenu(
  forms: DBForm[],
  actionIds: string[],
  restoreWithoutRight: boolean,
  whiteSendIcon: boolean,
): MenuItemVO[] {
  const allowed = Actions.getAllowedItemActions(actionIds, forms, DataService.getCurrentProfile(), restoreWithoutRight);
  if (!allowed.length) return [];
  if (!forms[0]) {
    console.warn('Actions.getDBFormActions', 'Invalid forms list!');
    return [];
  }
  const selection = new Selection(forms, whiteSendIcon);
  const entries: MenuItemVO[] = [];
  for (const id of allowed) {
    if (id === ActionsTypes.SEPARATOR) {
      if (entries.length) entries.at(-1)!.divider = true;
    } else if (id in ENTRIES) {
      const entry = ENTRIES[id](selection, id);
      if (entry) entries.push(entry);
    } else {
      console.warn('BriskoActions.getDBFormActions, invalid action type:', id);
    }
  }
  return entries;
}

/** The actions on one document, by its state. */
export function getDefaultActionIds(form: DBForm): string[] {
  const {
    FORM_COPY_CORRECT,
    FORM_DOWNLOAD,
    FORM_EDEKL,
    FORM_EDEKL_REFRESH,
    FORM_EDEKL_STATUS,
    FORM_MODIFY,
    FORM_OPEN,
    FORM_OPEN_DESKTOP,
    FORM_PREVIEW,
    FORM_SEND_MAIL,
    FORM_SHOW_XML,
    GENERATE_ZUS_DRA,
    ITEM_DUPLICATE,
    ITEM_MOVE,
    ITEM_REMOVE,
    ITEM_REMOVE_FOREVER,
    ITEM_RENAME,
    ITEM_RESTORE,
    PAY_TAX_ONLINE,
    PRINTER,
    SEPARATOR,
    TRANSFER_PREVIEW,
    XML_MAIL,
    XML_MAIL_SERVICE,
  } = ActionsTypes;
  const output = [PRINTER, FORM_DOWNLOAD, FORM_SEND_MAIL];
  const own = !form.isFilled()
    ? [FORM_MODIFY, FORM_PREVIEW, FORM_DOWNLOAD, FORM_SHOW_XML, XML_MAIL, XML_MAIL_SERVICE]
    : form.temp_isZelvoWizard
      ? [
          ...[FORM_EDEKL_STATUS, FORM_EDEKL, FORM_MODIFY, FORM_EDEKL_REFRESH, SEPARATOR],
          ...[GENERATE_ZUS_DRA, TRANSFER_PREVIEW, PAY_TAX_ONLINE, FORM_PREVIEW, ...output],
        ]
      : [
          ...[FORM_EDEKL_STATUS, FORM_EDEKL, FORM_MODIFY, FORM_OPEN, FORM_EDEKL_REFRESH, SEPARATOR],
          ...[FORM_PREVIEW, TRANSFER_PREVIEW, ...output],
        ];
  const onDesktop = Config.isZelvo() || Config.isLotwen() ? [] : [FORM_OPEN_DESKTOP];
  const common = [FORM_COPY_CORRECT, ITEM_DUPLICATE, ITEM_MOVE, ITEM_RENAME, ...onDesktop];
  return [...own, SEPARATOR, ...common, ITEM_REMOVE, ITEM_RESTORE, ITEM_REMOVE_FOREVER];
}

/** What the entries need to know of the selected documents. */
class Selection {
  readonly form: DBForm;
  readonly isOnDrive: boolean;
  readonly canSend: boolean;
  readonly sendLabel: string;
  /** The e-declaration can be saved as a file. */
  readonly hasEdekXML: boolean;
  /** A PDF comes with the official receipt. */
  private readonly _hasReceipt: boolean;

  constructor(
    readonly forms: DBForm[],
    readonly whiteSendIcon: boolean,
  ) {
    const [form] = forms;
    this.form = form;
    this.isOnDrive = DataService.currentServiceType === DataService.DB_DRIVE && form._serviceType !== DataService.DB_LOCAL;
    const online = forms.filter((one) => one.temp_send_internet);
    const statuses = online.map((one) => one.temp_edeklaracjaStatusType);
    const declarations = statuses.filter((status) => SENDABLE.includes(status)).length;
    const files = forms.filter(
      (one) =>
        (one.temp_send_jpk || one.getSendType() === DBFormDef.SEND_INTERNET_ESF) &&
        [...SENDABLE, STATUS_PENDING].includes(one.temp_edeklaracjaStatusType),
    ).length;
    // Declarations and audit files go different ways.
    this.canSend = declarations > 0 && (files === 0 || files === declarations);
    this.sendLabel = `Wyślij ${files ? (files > 1 ? 'pliki JPK' : 'plik JPK') : declarations > 1 ? 'e-Deklaracje' : 'e-Deklarację'}`;
    this._hasReceipt = statuses.includes(STATUS_SUCCESS);
    const isReceipt = /UP[OPD]: /.test(form.title ?? '');
    this.hasEdekXML = !isReceipt && online.some((one) => hasEdekXML(one.getSendType()));
  }

  /** The title of an entry that gives a PDF. */
  pdf(title: string): string {
    return this._hasReceipt ? `${title} z UPO` : title;
  }

  /** The return, when the wizard made it. */
  get dane(): DaneKreatora | null {
    return this.form.zelvoReturn;
  }
}

function hasEdekXML(sendType: string): boolean {
  return Config.isZelvo() ? sendType === DBFormDef.SEND_INTERNET_UNSIGNED : sendType !== DBFormDef.SEND_INTERNET_WAIT;
}

type Entry = (selection: Selection, id: string) => MenuItemVO | null;
type Extras = Partial<Pick<MenuItemVO, 'tooltip' | 'shortTitle' | 'style'>>;

/** An entry whose command acts on the document as a form. */
function onForm({ form }: Selection, id: string, title: string, icon: string | null, extras: Extras = {}): MenuItemVO {
  return Object.assign(new MenuItemVO(id, title, icon, new FormActionVO(id, form)), extras);
}

/** An entry that is always there, and whose command acts on the document as a stored item. */
function onItem(
  title: string,
  icon: string,
  isThere: (selection: Selection) => unknown = () => true,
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
  entry.setChildren(children.filter((child) => child !== false));
  return entry;
}

const ENTRIES: Record<string, Entry> = {
  [ActionsTypes.FORM_MODIFY]: (selection, id) => {
    const { form } = selection;
    if (!form.temp_isEditable) return null;
    return form.isFilled()
      ? onForm(selection, id, 'Modyfikuj', Icons.MODIFY, { tooltip: 'Modyfikuj' })
      : onForm(selection, id, 'Kontynuuj tworzenie', Icons.ADD_DOCUMENT, { tooltip: 'Edytuj' });
  },
  [ActionsTypes.FORM_OPEN]: (selection, id) =>
    selection.form.temp_isEditable ? null : onForm(selection, id, 'Otwórz', Icons.FORM),
  [ActionsTypes.FORM_OPEN_DESKTOP]: (selection, id) =>
    selection.isOnDrive ? onForm(selection, id, 'Otwórz w brisko desktop', Icons.FORM) : null,
  [ActionsTypes.FORM_SAVE]: (selection, id) =>
    selection.form.temp_isEditable ? onForm(selection, id, 'Zapisz', Icons.SAVE) : null,
  [ActionsTypes.FORM_PREVIEW]: (selection, id) =>
    Config.NATIVE_SHELL ? null : onForm(selection, id, 'Podgląd', Icons.PREVIEW, { tooltip: 'Podgląd' }),
  [ActionsTypes.PRINTER]: (selection, id) => (DeviceUtil.isDesktopNotIE() ? onForm(selection, id, 'Drukuj', Icons.PRINT) : null),
  [ActionsTypes.FORM_COPY_CORRECT]: (selection, id) =>
    selection.form.isFilled() ? onForm(selection, id, 'Utwórz kopię/korektę', Icons.DUPLICATE, { shortTitle: 'Kopia' }) : null,

  // Files and mails
  [ActionsTypes.PDF_DISK]: (selection, id) => onForm(selection, id, selection.pdf('Pobierz PDF'), Icons.DOWNLOAD),
  [ActionsTypes.XML_DISK]: (selection, id) => onForm(selection, id, 'Pobierz XML', Icons.DOWNLOAD),
  [ActionsTypes.JSON_DISK]: (selection, id) =>
    Config.DEBUG ? onForm(selection, id, 'Pobierz JSON (debug)', Icons.DOWNLOAD) : null,
  [ActionsTypes.EDEK_XML_DISK]: (selection, id) =>
    selection.canSend ? onForm(selection, id, 'Pobierz XML e-Deklaracji', Icons.DOWNLOAD) : null,
  [ActionsTypes.FORM_DOWNLOAD]: (selection, id) => {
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
  [ActionsTypes.PDF_MAIL]: (selection, id) => onForm(selection, id, selection.pdf('Wyślij PDF'), Icons.EMAIL),
  [ActionsTypes.XML_MAIL]: (selection, id) => onForm(selection, id, 'Wyślij XML', Icons.EMAIL),
  [ActionsTypes.FORM_SEND_MAIL]: (selection, id) =>
    withChildren(id, 'Wyślij', Icons.EMAIL, [
      onForm(selection, ActionsTypes.PDF_MAIL, selection.pdf('Wyślij mailem plik PDF'), null),
      onForm(selection, ActionsTypes.XML_MAIL, 'Wyślij mailem plik XML', null),
      onForm(selection, ActionsTypes.XML_MAIL_SERVICE, 'Wyślij do serwisu plik XML', null),
    ]),

  // Sending
  [ActionsTypes.FORM_EDEKL]: (selection, id) => {
    if (!selection.canSend) return null;
    const icon = selection.whiteSendIcon ? Icons.EDEKLARACJA_WHITE : Icons.EDEKLARACJA;
    return onForm(selection, id, selection.sendLabel, selection.form.isJPKform ? Icons.JPK : icon, {
      shortTitle: 'e-Deklaracja',
    });
  },
  [ActionsTypes.FORM_EDEKL_STATUS]: (selection, id) => {
    const { form, forms } = selection;
    const status = form.temp_edeklaracjaStatusType;
    if (forms.length > 1 || status === STATUS_NOT_SENT) return null;
    const { color, icon, iconJPK, label } = EdeklaracjeStatuses.getStatusInfoByType(status)!;
    return onForm(selection, id, `${form.temp_edeklaracjaStatus} ${label}`, form.isJPKform ? iconJPK : icon, {
      style: { color, fontWeight: 'bold' },
      shortTitle: 'Status',
    });
  },
  [ActionsTypes.FORM_EDEKL_REFRESH]: (selection, id) => {
    const { isJPKform, temp_edeklaracjaStatus: status } = selection.form;
    if (status < 300 || status >= 400) return null;
    return onForm(selection, id, `Odśwież status ${isJPKform ? 'pliku JPK' : 'e-Deklaracji'}`, Icons.LOADING);
  },
  [ActionsTypes.FORM_SHOW_XML]: () => null,

  // Stored items
  [ActionsTypes.ITEM_RESTORE]: onItem('Przywróć', Icons.RESTORE, ({ form }) => form.deleted),
  [ActionsTypes.ITEM_REMOVE_FOREVER]: onItem('Usuń na zawsze', Icons.CLOSE, ({ form }) => form.deleted && form.temp_isRemovable),
  [ActionsTypes.ITEM_REMOVE]: onItem(
    'Usuń',
    Icons.DELETE,
    ({ form }) => form.temp_isRemovable || KavelDriveStatus.isAuthenticated,
  ),
  [ActionsTypes.ITEM_MOVE]: onItem(
    'Zmień profil',
    Icons.MOVE,
    ({ isOnDrive }) => (isOnDrive || Config.isZelvo()) && DataService.currentService!.dbProfiles.length > 1,
  ),
  [ActionsTypes.ITEM_SHARE]: onItem('Udostępnij', Icons.SHARE, ({ isOnDrive }) => isOnDrive),
  [ActionsTypes.ITEM_RENAME]: onItem('Zmień nazwę', Icons.TEXT_SMS, ({ forms }) => forms.length === 1),
  [ActionsTypes.ITEM_PANEL_FULL]: onItem('Zobacz', Icons.MORE, undefined, { tooltip: 'Więcej...' }),
  [ActionsTypes.DOCUMENT_SHOW]: onItem('Zobacz', Icons.PREVIEW),
  [ActionsTypes.DOCUMENT_DOWNLOAD]: onItem('Pobierz', Icons.DOWNLOAD),

  // Returns of the wizard
  [ActionsTypes.TRANSFER_PREVIEW]: onItem(
    'Zobacz dane do przelewu',
    Icons.CASH,
    ({ dane }) => dane?.podatnikDane.KodUrzedu && dane.suma_do_zaplaty_zwrotu(true),
  ),
  [ActionsTypes.GENERATE_ZUS_DRA]: ({ dane }, id) => {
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
  [ActionsTypes.PAY_TAX_ONLINE]: ({ dane, form }, id) => {
    const { KodKraju, _omitValidation } = dane?.podatnikDane ?? {};
    if (!dane?.arrAktywneDeklaracje || dane.doZaplaty < 1 || KodKraju !== 'PL' || _omitValidation) return null;
    const toPartner = !Config.NATIVE_SHELL && Config.PELIDO_PAYMENT_AVAILABLE && dane.pelidoID;
    if (!toPartner && !(dane.doZaplaty < ONLINE_PAYMENT_LIMIT && Config.MIKRORACHUNEK)) return null;
    const type = toPartner ? ActionsTypes.PAY_TAX_ONLINE_PELIDO : id;
    return new MenuItemVO(type, 'Zapłać podatek online', Icons.CARD, new ItemActionVO(type, form));
  },

  // The editor
  [ActionsTypes.APP_EDITOR_CLOSE]: inEditor('Zamknij', Icons.CLOSE),
  [ActionsTypes.APP_EDITOR_ZOOM_IN]: inEditor('Powiększ', Icons.ZOOM_IN),
  [ActionsTypes.APP_EDITOR_ZOOM_OUT]: inEditor('Pomniejsz', Icons.ZOOM_OUT),
  [ActionsTypes.APP_SHOW_FORM_INFO]: inEditor('Opis formularza', Icons.INFORMATION),
  [ActionsTypes.APP_EDITOR_VIEW_WIZARD]: inEditor('Widok kreatora', Icons.WIZARD, 'Widok kreatora'),
  [ActionsTypes.APP_EDITOR_VIEW_FORM]: inEditor('Widok formularza', Icons.FORM, 'Widok formularza'),
  [ActionsTypes.APP_EDITOR_DESIGN]: (selection, id) => {
    if (!Config.DEBUG || !parseBoolean(SettingsModel.getProperty(SettingsModel.SHOW_DESIGN_MODE))) return null;
    const entry = inEditor('EDYCJA', Icons.MODIFY, 'EDYCJA')(selection, id)!;
    entry.setChildren([
      new MenuItemVO(ActionsTypes.APP_EDITOR_DESIGN_FIELD_FUNCTIONS, 'Funkcje w polach'),
      new MenuItemVO(ActionsTypes.APP_EDITOR_DESIGN_EDEKL_ON, 'Włącz wysyłkę testową'),
    ]);
    return entry;
  },
};
