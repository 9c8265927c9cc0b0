import { ActionCommands } from '#actions/ActionCommands';
import { BindableObject } from '#data/BindableObject';
import { DBObject } from '#data/DBObject';
import { DBPersonCompany } from '#data/DBPersonCompany';
import { ZelvoCollections } from '#data/ZelvoCollections';
import { AppEvent } from '#event/AppEvent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { SettingsModel } from '#settings/SettingsModel';
import { nowTime } from '#util/clock';
import { parseBoolean, safeParseInt } from '#util/conversions';
import { DataFormatter } from '#util/DataFormatter';
import { RecordTree } from '#util/RecordTree';
import { BriskoCollections } from './BriskoCollections';
import { DBFormDef } from './DBFormDef';
import { DBFormSettings } from './DBFormSettings';
import { defaultTitle, validationText } from './documentTexts';
import type { EdeklaracjeHistoryRecord } from './EdeklaracjeHistoryRecord';
import { EdeklaracjeStatuses } from './EdeklaracjeStatuses';
import type { FormFields } from './FormFields';

/** Annexes that this application's wizard does not fill in: a return that has one does not open in it. */
const FOREIGN_ANNEXES = ['PM', 'SE', 'NZI', 'MIT'];
/** The type name of `FormFields`, which come with the first document that is opened. */
const FIELDS_TYPE = 'com.kavel.data.FormFields';
const FIRST_WIZARD_YEAR = 2016;
/** The wizard fills in PIT/BR for earlier years only. */
const FIRST_YEAR_WITHOUT_BR = 2018;

const trim = (text: string) => text.replace(/^[ \t\r\n]+|[ \t\r\n]+$/g, '');

/** The stored document of one filled form: its values, its attachments, the wizard's data, the history of its sendings. */
export class DBForm extends DBObject {
  static readonly TYPE = 'com.kavel.data.DBForm';

  /** The main form first, then its attachments and, once it has come, the official receipt. */
  forms: FormFields[] = [];
  edeklaracjeHistory: EdeklaracjeHistoryRecord[] | null = null;
  /** The whole data of a return that the wizard made. */
  extraData: DaneKreatora | null = null;
  settings = new DBFormSettings();
  /** The data as they came with an imported or downloaded document. */
  daneXML = '';
  generatedXML = '';
  /** The declaration last made for sending; a change of the data clears it. */
  generatedEdekXML: string | null = null;
  /** The last time that the form was printed, downloaded or mailed. */
  datePrint?: Date = undefined;
  /** Of a document that was read from a copy: the wizard's step of an entry that was still being added, until that opens again. */
  _addedStep: string | null = null;
  /** When the copy was made from which the document was read, in milliseconds. */
  _copied = 0;
  /** What the document said, beside its origin, when nobody had entered anything: the application computes and fills in by itself. */
  _untouched: { origin: DBObject['_origin']; state: string } | null = null;
  /** The user says that the office has it already, of which nothing is known here. */
  _isFiled = false;
  private _startTime?: number = undefined;

  constructor() {
    super();
    this._xmlType = DBForm.TYPE;
    this._cdataFields = ['daneXML', 'edekXML', 'upoXML', 'generatedEdekXML'];
    this._serializeJSONOmit.push('daneXML', 'generatedXML');
    this._deserializeOmit.push('upoXML', 'edekXML');
    this._deserializeTypes.settings = DBFormSettings;
    this._deserializeTypes.datePrint = 'Date';
  }

  getSubform(index: number): FormFields | null {
    return this.forms.length ? this.forms[index] : null;
  }

  getSubformByIndex(index: number): FormFields | undefined {
    return this.forms[index];
  }

  getMainSubform(): FormFields | null {
    return this.forms[0] ?? null;
  }

  isMainSubform(subform: FormFields): boolean | null {
    return this.forms.length ? this.forms[0] === subform : null;
  }

  getSubformByType(formId: string): FormFields | null {
    return this.forms.find(({ typ }) => typ === formId) ?? null;
  }

  getSubforms(formId: string | null = null): FormFields[] {
    return formId ? this.forms.filter(({ typ }) => typ === formId) : this.forms;
  }

  /** An empty subform, not yet added. */
  createSubform(formId: string): FormFields {
    const Fields = RecordTree.DATA_TYPES[FIELDS_TYPE] as typeof FormFields;
    return new Fields(formId);
  }

  addSubform(subform: FormFields): void {
    this.addSubformAt(subform);
  }

  addSubformAt(subform: FormFields, index = -1): void {
    if (this.forms.includes(subform)) return;
    this.forms.splice(index === -1 ? this.forms.length : index, 0, subform);
    this._subformsChanged(AppEvent.FORM_ATTACHMENT_ADDED, subform, this.forms.indexOf(subform));
  }

  removeSubform(subform: FormFields): void {
    const index = this.forms.indexOf(subform);
    if (index === -1) return;
    this.forms.splice(index, 1);
    this._subformsChanged(AppEvent.FORM_ATTACHMENT_REMOVED, subform, index);
  }

  removeSubformByFormId(formId: string): void {
    for (const subform of this.getSubforms(formId).slice()) this.removeSubform(subform);
  }

  private _subformsChanged(type: string, fields: FormFields, index: number): void {
    if (this.meta_header) this.noteForms();
    this.updateTitle();
    this.dispatchEvent(new AppEvent(type, this, { fields, index }));
  }

  /** Lists know no more of the document than its header. */
  noteForms(): void {
    this.meta_header.forms = this.forms.flatMap(({ typ }) => typ || []);
  }

  /** Names the document by its forms and taxpayers, unless the user has named it. */
  updateTitle(): void {
    if (this.meta_header && !this.meta_header.customTitle) this.title = defaultTitle(this);
  }

  /** The definitions of all subforms that the catalogue has. */
  getSubformDefs(): DBFormDef[] {
    const ids = this.isHeaderOnly ? (this.meta_header.forms ?? []) : this.forms.map(({ typ }) => typ);
    return ids.flatMap((id) => {
      const def = id && findDef(id);
      if (def) return [def];
      console.error(`DBForm .getSubformDefs: nie znaleziono definicji druku o id: ${id}`);
      return [];
    });
  }

  /** The definition of a subform; an empty one where the catalogue lacks it. */
  getFormDef(index = 0): DBFormDef | null {
    if (!this.isHeaderOnly && !this.forms[index]) return null;
    const id = this.isHeaderOnly ? this.meta_header.forms?.[index] : this.forms[index].typ;
    if (!id) return new DBFormDef();
    const def = findDef(id);
    if (def) return def;
    console.error('DBForm.getFormDef: nie znaleziono definicji druku o id:', id, this.id);
    return new DBFormDef(id);
  }

  get temp_formDef(): DBFormDef | null {
    return this.getFormDef();
  }

  get temp_symbol(): string | null {
    return this.temp_formDef?.symbol ?? null;
  }

  getSymbol(): string | null {
    return this.temp_symbol;
  }

  getDefId(): string | null {
    return this.temp_formDef?.id ?? null;
  }

  getSendType(): string {
    return this.temp_formDef?.send_internet ?? '';
  }

  isBusiness(): boolean {
    return parseBoolean(this.temp_formDef?.biznes);
  }

  /** What the definition has to say before the form is printed. */
  getMsgPrint(): string | null {
    return this.temp_formDef?.formData?.doc?.formDef?.msg_print ?? null;
  }

  get temp_formId(): string | null {
    return this.forms[0]?.typ ?? null;
  }

  get temp_formSymbol(): string | null {
    return this.forms[0]?.nazwa ?? null;
  }

  get temp_mainFormFields(): FormFields | null {
    return this.getMainSubform();
  }

  get temp_formTitle(): string {
    const def = this.temp_formDef;
    if (!def) return DBFormDef.DEFAULT_TITLE;
    return Config.isZelvo() ? def.symbol || 'Deklaracja' : def.title;
  }

  get temp_emailSymbol(): string {
    const symbol = this.temp_symbol || 'brak deklaracji';
    const end = symbol.indexOf('), ');
    const short = end === -1 ? this.temp_formSymbol || symbol : symbol.slice(0, end + 1);
    return short.replace(/[/,]/g, '');
  }

  get temp_emailTitle(): string {
    return `${this.temp_emailSymbol} ${Config.APP_NAME} ${KavelDriveStatus.isAuthenticated ? ' dysk' : ''}`;
  }

  /** Where the form is mailed to: the value of the field that a setting names. */
  get temp_receiverMail(): string | null {
    const field = SettingsModel.getProperty(SettingsModel.RECEIVER_EMAIL);
    return (this.getMainSubform() as any)?.[field] || null;
  }

  /** The return, when this application's wizard made it. */
  get zelvoReturn(): DaneKreatora | null {
    // What another program left here is a plain map.
    return this.extraData instanceof BindableObject ? this.extraData : null;
  }

  /** Whether the return opens in this application's wizard. */
  get temp_isZelvoWizard(): boolean {
    const dane: any = this.zelvoReturn;
    const year = safeParseInt(dane?.Rok);
    if (Number(dane?.typKreatora) !== 1 || year < FIRST_WIZARD_YEAR) return false;
    const foreign = year < FIRST_YEAR_WITHOUT_BR ? FOREIGN_ANNEXES : [...FOREIGN_ANNEXES, 'BR'];
    return !foreign.some((annex) => dane[`aktywnaPit${annex}Podatnik`] || dane[`aktywnaPit${annex}Malzonek`]);
  }

  get temp_kreatorRok(): number | null {
    return this.extraData ? Number(this.extraData.Rok) : null;
  }

  get temp_kreatorOPP(): string | null {
    return this.extraData?.opp ?? null;
  }

  get temp_twoj_epit(): boolean {
    return Boolean(this.zelvoReturn?.twojEpitResult);
  }

  get temp_edekl_krs(): string | null {
    return this.zelvoReturn?.opp || null;
  }

  get temp_edekl_kod_urzedu(): string | null {
    const code = this.zelvoReturn?.podatnikDane?.KodUrzedu;
    return code ? String(safeParseInt(code)) : null;
  }

  /** How the donation to an organisation stands: 1 nothing to donate, 2 the organisation takes part, 3 it does not. */
  get temp_krs_status(): number {
    const dane = this.zelvoReturn;
    if (!dane) return -1;
    if (Number(dane.opp_kwota) === 0) return 1;
    try {
      return ZelvoCollections.instance.defOPP.getItemById(dane.opp!)?.udzial ? 2 : 3;
    } catch (error) {
      console.error('błąd pobierania temp_krs_status', error);
      return -1;
    }
  }

  /** The persons whom the document is about. */
  getUsers(): DBPersonCompany[] {
    const dane = this.zelvoReturn;
    if (!dane) return Object.values(this.getUsersByTableName());
    const { brakDanych, brakDanychMalz, malzonekDane, podatnikDane } = dane as any;
    const isJoint = dane.rozliczenieZMalzonkiem();
    return [brakDanych ? null : podatnikDane, isJoint && !brakDanychMalz ? malzonekDane : null].filter(Boolean);
  }

  getUsersByTableName(): Record<string, DBPersonCompany> {
    const persons = (this.meta_header.users ?? []).map((user) => {
      const person = new DBPersonCompany();
      person.deserialize(user);
      return [user.g, person];
    });
    return Object.fromEntries(persons);
  }

  override isFilled(): boolean {
    return this.meta_header.filled || this.settings.finished;
  }

  isEditable(): boolean {
    return this.temp_isEditable;
  }

  getId(): string {
    return this.id;
  }

  override getIcon(): string {
    if (Config.isZelvo() && this.temp_isZelvoWizard) return Icons.WIZARD;
    return this.isFilled() ? Icons.FORM : Icons.DOCUMENT_TEMPORARY;
  }

  /** 2 for a correction. */
  getPurpose(): number {
    return Number(this.meta_header.edeklHeader?.CelZlozenia) === 2 ? 2 : 1;
  }

  /** The declaration that stands for this document: the one made for the next sending, else the one sent last. */
  get edekXML(): string | null {
    const sent = () => this.edeklaracjeHistory?.findLast(({ xml }) => xml)?.xml;
    const xml = this.generatedEdekXML || sent();
    return xml ? trim(xml) : null;
  }

  get upoXML(): string | null {
    const receipt = this.getSubformByType(DBFormDef.EDEKLARACJE_UPO_ID);
    return receipt && RecordTree.printXML(RecordTree.buildXML(receipt.serializeToXML(), 'item'));
  }

  get temp_edeklaracjaStatus(): number {
    return this.meta_header.edekl?.status ?? -1;
  }

  get temp_edeklaracjaStatusType(): number {
    const { edekl } = this.meta_header;
    return edekl ? EdeklaracjeStatuses.getStatusType(edekl.status) : EdeklaracjeStatuses.STATUS_NOT_SENT;
  }

  get temp_edeklaracjaSentTest(): boolean {
    return Boolean(this.meta_header.edekl?.test || (!this.isHeaderOnly && this.edeklaracjeHistory?.at(-1)?.test));
  }

  get temp_edeklaracjeLast(): EdeklaracjeHistoryRecord | null {
    if (this._lacksData('Nie można odczytać historii edeklaracji bez załadowania pełnych danych: ')) return null;
    return this.edeklaracjeHistory?.at(-1) ?? null;
  }

  get temp_edekl_upo_date(): string | null {
    const date = this.meta_header.edekl?.dateReceive;
    return date ? DataFormatter.formatDateTime(date) : null;
  }

  get temp_edekl_upo_id(): string | null {
    return this.meta_header.edekl?.id || null;
  }

  get temp_edeklaracjaDate$label(): string {
    return DataFormatter.getDefaultDateView(this.meta_header.edekl?.dateSend);
  }

  get temp_edekl$CelZlozenia(): number | string {
    return this.meta_header.edeklHeader?.CelZlozenia ?? 0;
  }

  get temp_edekl$Rok(): string {
    return this.meta_header.edeklHeader?.Rok ?? '0';
  }

  /** Whether the form can be sent on its own. */
  get temp_send_internet(): boolean {
    const def = this.temp_formDef;
    return Boolean(def) && !['0', '4', '3', '8'].includes(String(def!.send_internet));
  }

  get temp_send_jpk(): boolean {
    return ['6', '7'].includes(this.getSendType());
  }

  get temp_send_internet_pomocnik(): boolean {
    return this.getSendType() === DBFormDef.SEND_INTERNET_POMOCNIK;
  }

  get isInvoiceForm(): boolean {
    const def = this.temp_formDef;
    return Boolean(def && (this.meta_header.invoiceData || def.isInvoice));
  }

  get isJPKform(): boolean {
    return Boolean(this.temp_formDef?.isJPKformDef);
  }

  get isExcludeForm(): boolean {
    return Boolean(this.temp_formDef?.isExcludeFormDef);
  }

  get hasFileAttachments(): boolean {
    return Boolean(this.attachments?.length);
  }

  isBusinessPIT(): boolean {
    return /PIT-(36|28)/.test(this.temp_symbol ?? '');
  }

  hasValidationErrors(): boolean {
    if (this._lacksData('Nie można odczytać błędnych pól bez załadowania pełnych danych: ')) return false;
    return this.forms.some(({ errorFields }) => errorFields?.length);
  }

  /** What is wrong with the fields of all subforms, with markup. */
  formatValidationErrors(): string {
    if (this._lacksData('Nie można wyświetlić błędnych pól bez załadowania pełnych danych: ')) return '';
    return validationText(this);
  }

  private _lacksData(message: string): boolean {
    if (this.isHeaderOnly) ActionCommands.handleAppError(message + this.id);
    return this.isHeaderOnly;
  }

  /** Counts the time spent on filling the form in from now on. */
  initTimeCounter(): void {
    this._startTime ??= nowTime();
  }

  /** Adds the time since the counter's start. */
  setFillTime(): void {
    if (this._startTime === undefined) return;
    this.meta_header.fillTime += Math.round((nowTime() - this._startTime) / 1000);
    this._startTime = nowTime();
  }

  /** Whether this application can edit every subform. */
  static isSupportedBriskoDBForm(form: DBForm): boolean {
    const def = form.temp_formDef;
    if (def?.isWizardZelvoOnline) return true;
    if (def && !DBFormDef.isSupportedBriskoDBFormDef(def)) return false;
    return form.getSubformDefs().every((subformDef) => DBFormDef.isSupportedBriskoDBFormDef(subformDef));
  }

  static isUPOUpdatableDBForm(form: DBForm): boolean {
    return DBForm.isSupportedBriskoDBForm(form) && !form.isInvoiceForm && !form.isExcludeForm && !form.isJPKform;
  }
}

function findDef(id: string): DBFormDef | null {
  return BriskoCollections.instance.defDruki.getItemById(id) ?? null;
}
