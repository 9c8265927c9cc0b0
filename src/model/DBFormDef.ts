import { ValueChecks } from '#checks/ValueChecks';
import { BindableObject } from '#data/BindableObject';
import type { SimpleCollection } from '#data/SimpleCollection';
import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { SettingsModel } from '#settings/SettingsModel';
import { Version } from '#settings/Version';
import { now } from '#util/clock';
import { parseBoolean, safeParseInt } from '#util/conversions';
import { DataFormatter } from '#util/DataFormatter';
import { ObjectUtil } from '#util/ObjectUtil';
import { UIDUtil } from '#util/UIDUtil';
import type { XMLNode } from '#util/XMLReader';
import type { DBFormData } from './DBFormData';
import { DBFormDefAttachment } from './DBFormDefAttachment';
import { invoiceForms } from './invoiceForms';

const { isText } = ValueChecks;
/** For how many days a form counts as new. */
const DAYS_NEW = 14;

/** An entry of the forms catalogue: what a form is called, how long it holds, how it is sent and what goes with it. */
export class DBFormDef extends BindableObject {
  static readonly TYPE = 'com.kavel.data.DBFormDef';
  static readonly DEFAULT_TITLE = 'Formularz';

  // How a form is sent: `send_internet`
  static readonly SEND_INTERNET_NO = '0';
  /** As an e-declaration, with or without a signature. */
  static readonly SEND_INTERNET_UNSIGNED = '1';
  static readonly SEND_INTERNET_SIGNED = '2';
  /** Only along with another form. */
  static readonly SEND_INTERNET_ATTACHMENT = '3';
  static readonly SEND_INTERNET_NOTHING = '4';
  /** Its schema is not there yet. */
  static readonly SEND_INTERNET_WAIT = '5';
  static readonly SEND_INTERNET_JPK = '6';
  static readonly SEND_INTERNET_JPK_UNSIGNED = '7';
  static readonly SEND_INTERNET_JPK_ATTACHMENT = '8';
  /** An electronic financial statement. */
  static readonly SEND_INTERNET_ESF = '9';
  /** As XML that the browser sends. */
  static readonly SEND_INTERNET_POMOCNIK = '10';
  static readonly JPK: readonly string[] = [
    DBFormDef.SEND_INTERNET_JPK,
    DBFormDef.SEND_INTERNET_JPK_UNSIGNED,
    DBFormDef.SEND_INTERNET_JPK_ATTACHMENT,
    DBFormDef.SEND_INTERNET_ESF,
  ];

  // Definitions that the application knows by their ids
  /** The official receipt of a sent form, which is kept with it. */
  static readonly EDEKLARACJE_UPO_ID = '2421412';
  static readonly UPO_FORMS: readonly string[] = [DBFormDef.EDEKLARACJE_UPO_ID];
  /** Left out when a form is duplicated. */
  static readonly NOT_DUPLICATED_FORMS: readonly string[] = [DBFormDef.EDEKLARACJE_UPO_ID];
  static readonly EXCLUDED: readonly string[] = ['3356490'];
  static readonly ZAP_3 = '25079982';
  static readonly NIP_7 = '25082526';
  static readonly PITOP = '34563769';
  static readonly INVOICE_FORMS: readonly string[] = Object.values(invoiceForms);
  static readonly INVOICE_FORMS_WITH_CREATOR: readonly string[] = [
    invoiceForms.VAT_NETTO_INVOICE,
    invoiceForms.PROFORMA_NETTO_INVOICE,
    invoiceForms.ODWROTNE_OBCIAZENIE,
    invoiceForms.RACHUNEK,
    invoiceForms.VAT_KORYGUJACA,
    invoiceForms.VAT_MARZA,
    invoiceForms.FAKTURA_PARAGON,
    invoiceForms.KONCOWA,
    invoiceForms.ZAKUPOWA,
    invoiceForms.WNT,
    invoiceForms.WZ,
  ];

  /** Categories whose forms this product fills in. */
  static readonly ZELVO_CATEGORIES: readonly string[] = [
    '269',
    '267',
    '264',
    '260',
    '248',
    '245',
    '242',
    '239',
    '234',
    '102',
    '99',
    '96',
  ];
  /** Symbols of the forms that payers of wages fill in. */
  static readonly PLATNIK_FORMS: readonly string[] = ['PIT-11', 'PIT-40', 'PIT-8C', 'PIT-4R', 'PIT-R', 'PIT-8AR', 'IFT'];

  /** The collection in which entries look each other up, set when it is made. */
  static catalogue: SimpleCollection<DBFormDef> | null = null;

  _uid = UIDUtil.createUID();
  id: string;
  /** With the version of the form in parentheses. */
  symbol = '?';
  /** What the form is for, as HTML. */
  body = '';
  title = DBFormDef.DEFAULT_TITLE;
  pages = 0;
  percentRate = 0;
  /** The legal basis, as HTML. */
  act_body: string | null = null;
  _send_internet = DBFormDef.SEND_INTERNET_NO;
  /** The definition itself, once its package is loaded. */
  formData: DBFormData | null = null;
  isWizardPublished = false;
  /** The form comes as a file of a partner. */
  olvar_file_href: string | null = null;
  wizardData?: DBFormData | null;
  /** Of an outdated version: the id of the present one, perhaps with more behind a ":". */
  actual_form?: string;
  date_to?: string;
  date_from?: string;
  /** Lists of other forms: ids, perhaps with more behind a ":". */
  attach_form?: string;
  main_attach_form?: string;
  similar_form?: string;
  clearTitle?: string;
  keywords?: string;
  searchTitle?: string;
  db_version?: string;
  rank?: number;
  export_word?: string;
  inProduction?: boolean;
  isArchived?: boolean;
  isArchivedNotVerified?: boolean;
  isWord?: boolean;
  is_online_verified?: string;
  max_attachments?: string;
  /** The wizard that fills the form in. */
  creator_link?: string;
  wizard_published?: string;
  msg_print?: string;
  categories?: string;
  /** For businesses. */
  biznes?: string;
  /** The module that has to be paid for, 0 for none. */
  pay_form_mod?: string;

  constructor(id = '') {
    super();
    this.id = id;
    this._xmlType = DBFormDef.TYPE;
    this._cdataFields.push('body');
    this._serializeProps.push('send_internet');
  }

  get send_internet(): string {
    return this._send_internet || DBFormDef.SEND_INTERNET_NO;
  }

  set send_internet(value: string) {
    this._send_internet = value;
  }

  /** Takes what a package says of its form; whose entry it is and what is read by itself stay. */
  override deserializeFromXML(element: XMLNode): void {
    const { id: _, formData: __, wizardData: ___, ...attributes } = element.$ ?? {};
    super.deserializeFromXML({ $: attributes });
  }

  /** Takes the form's wizard definition. */
  setWizardData(data: DBFormData | null, notify = true): void {
    this.wizardData = data;
    if (notify) this.notifyChange('wizardData');
  }

  /** The address of the picture of a page, or of its thumbnail. */
  getImageSource(page = 1, pdf = false): string | null {
    if (!this.id) return null;
    const folder = `${Config.SECURE_PROD_BRISKO_URL}${Config.DB_FORM_DEF_IMAGES}${pdf ? 'druk_pdf' : 'druk'}/brisko`;
    return `${folder}/${this.id.slice(-1)}/${this.id}/${page}.png?v=${Version.getCurrentDrukiVersion()}`;
  }

  getThumb(): string | null {
    return this.getImageSource(1, true);
  }

  /** The title without the symbol that it begins with. */
  getClearFormDefTitle(): string {
    const { symbol, title } = this;
    const rest = symbol && title?.startsWith(symbol) ? title.slice(symbol.length) : '';
    return /^[\s:]/.test(rest) ? rest.replace(/^\s*:?\s*/, '') : title;
  }

  getIsArchived(): boolean {
    return Boolean(this.title?.includes('archiwalny')) || isText(this.actual_form) || isText(this.date_to);
  }

  /** Whether the form is not valid yet. */
  getInProduction(): boolean {
    return isText(this.date_from) && this.date_from! > DataFormatter.formatDate(now());
  }

  getIsNewForm(): boolean {
    const start = DataFormatter.parseDate(this.date_from?.slice(0, 10));
    return start !== null && new Date(start.getFullYear(), start.getMonth(), start.getDate() + DAYS_NEW) > now();
  }

  getIsWord(): boolean {
    return parseBoolean(this.export_word);
  }

  getIsWizardPublished(): boolean {
    return parseBoolean(this.wizard_published);
  }

  getIsOnlineVerified(): boolean {
    return ObjectUtil.parseBoolean(this.is_online_verified);
  }

  hasWizard(): boolean {
    return this.isWizardPublished || (Config.DEBUG && Boolean(this.wizardData?.doc));
  }

  private _isOf(categories: readonly string[]): boolean {
    return String(this.categories ?? '')
      .split(',')
      .some((category) => categories.includes(category));
  }

  isZelvoActiveForm(): boolean {
    return this._isOf(DBFormDef.ZELVO_CATEGORIES);
  }

  /** One of the forms that the company-management flavour has for itself. */
  isLotwenCategory(): boolean {
    return deployment.lotwenCategory !== '' && this._isOf([deployment.lotwenCategory]);
  }

  /** Since when and until when the form holds, as HTML. */
  temp_dateObInfo(): string {
    const date = (label: string, value?: string) => (isText(value) ? ` ${label} <b>${value!.slice(0, 10)}</b>` : '');
    const dates = date('od', this.date_from) + date('do', this.date_to);
    return dates && (this.getIsArchived() ? 'Obowiązywał' : 'Formularz obowiązuje') + dates;
  }

  /** The entry that has taken this one's place. */
  temp_archActualForm(): DBFormDef | null {
    return findEntry(this.actual_form);
  }

  /** The symbol without the version. */
  get temp_symbolSimple(): string {
    return this.symbol ? this.symbol.split(' (')[0] : '?';
  }

  /** The forms that can be attached to this one. */
  getAttachments(): DBFormDefAttachment[] {
    return readFormList(this.attach_form);
  }

  /** The forms that this one can be attached to. */
  getMainForms(): DBFormDefAttachment[] {
    return readFormList(this.main_attach_form);
  }

  getSimilarForms(): DBFormDefAttachment[] {
    return readFormList(this.similar_form);
  }

  getAttachment(formId: string): DBFormDefAttachment | null {
    return this.getAttachments().findLast((attachment) => attachment.formId === formId) ?? null;
  }

  get typ(): string {
    return DBFormDef.TYPE;
  }

  get isJPKformDef(): boolean {
    return DBFormDef.JPK.includes(this.send_internet);
  }

  get isExcludeFormDef(): boolean {
    return DBFormDef.EXCLUDED.includes(this.id) || this.send_internet === DBFormDef.SEND_INTERNET_ESF;
  }

  get isInvoice(): boolean {
    return DBFormDef.INVOICE_FORMS.includes(this.id);
  }

  get isWizardZelvo(): boolean {
    return Boolean(this.creator_link?.includes('zelvo'));
  }

  /** The return wizard of this application fills the form in: it serves the tax years from 2016 on. */
  get isWizardZelvoOnline(): boolean {
    return this.wizardZelvoRok >= '2016';
  }

  /** The tax year of the return wizard, or an empty text. */
  get wizardZelvoRok(): string {
    return /zelvo(\d*)/.exec(this.creator_link ?? '')?.[1] ?? '';
  }

  get isEfakturaKsef(): boolean {
    return this.creator_link === 'e-faktura';
  }

  /** The place in the catalogue: larger ones come first. */
  get sortOrder(): number {
    let order = Number(this.rank) || 0;
    if (Config.isBrisko()) {
      if (this.is_online_verified === '1') order += 100_000_000;
    } else if (!this.isWizardZelvo) order -= 100_000_000;
    return this.isArchived ? order - 1_000_000_000 : order;
  }

  get idAsNumber(): number {
    return safeParseInt(this.id);
  }

  override serializeToMD5(): string {
    return this.id;
  }

  /** Whether this application fills in and opens the form. */
  static isSupportedZelvoActiveDBFormDef(formDef: DBFormDef): boolean {
    return formDef.isZelvoActiveForm() && opensInEditor(formDef);
  }

  /** Whether the form can be opened here, in the wizard or in the editor. */
  static isSupportedBriskoDBFormDef(formDef: DBFormDef): boolean {
    return formDef.isWizardZelvoOnline || opensInEditor(formDef);
  }

  static isSupportedBriskoDBFormDefById(id: string | null | undefined): boolean {
    const formDef = findEntry(id);
    return formDef !== null && DBFormDef.isSupportedBriskoDBFormDef(formDef);
  }

  static isPlatnikForm(formDef: DBFormDef): boolean {
    return DBFormDef.PLATNIK_FORMS.includes(formDef.temp_symbolSimple);
  }

  static isUPO(id: string): boolean {
    return DBFormDef.UPO_FORMS.includes(id);
  }
}

function opensInEditor(formDef: DBFormDef): boolean {
  const opensAll = Config.DEBUG && parseBoolean(SettingsModel.getProperty(SettingsModel.RUN_NOT_VERIFIED_BRISKO_FORMS));
  return formDef.getIsOnlineVerified() || opensAll;
}

/** The catalogue entry of an id with anything behind a ":". */
function findEntry(reference: string | null | undefined): DBFormDef | null {
  const id = reference?.split(':')[0];
  return (id && DBFormDef.catalogue?.getItemById(id)) || null;
}

function readFormList(list: string | null | undefined): DBFormDefAttachment[] {
  if (!list) return [];
  return list.split(list.includes(',') ? ',' : '|').flatMap((reference) => {
    const formDef = findEntry(reference);
    return formDef ? DBFormDefAttachment.ofForm(formDef) : [];
  });
}
