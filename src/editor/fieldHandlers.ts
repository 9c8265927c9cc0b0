import { ValidationUtil } from '#checks/ValidationUtil';
import { IdentyfikatorPodatkowyTypes } from '#data/IdentyfikatorPodatkowyTypes';
import { FieldTypes } from '#fields/FieldTypes';
import { FieldUtils } from '#fields/FieldUtils';
import type { FormFieldDef } from '#fields/FormFieldDef';
import type { DBFormData } from '#model/DBFormData';
import type { FormFields } from '#model/FormFields';
import { adaptToCountry } from './countryFields';
import { adaptToDocumentKind } from './documentFields';

/** One form of the open document, as far as its fields keep each other consistent. */
export interface OpenForm {
  formData: DBFormData;
  formFields: FormFields;
}

type FieldHandler = (form: OpenForm, def: FormFieldDef, value: any) => void;

/** Stores a value for other fields: their components and formulas hear of it, but it is nobody's edit. */
export function store({ formFields }: OpenForm, id: string, value: unknown): void {
  formFields.setValue(id, value, false);
}

/** Has other fields follow the new value of one. */
export function handleFieldChange(form: OpenForm, def: FormFieldDef, value: any): void {
  for (const handle of HANDLERS) handle(form, def, value);
}

const HANDLERS: FieldHandler[] = [
  keepOneChoice,
  fillOffice,
  splitTransferTitle,
  tellIdentifiers,
  adaptToCountry,
  adaptToDocumentKind,
];

/** Brings definitions into line with stored values: of all fields, or of those named. */
export function initComplexFields(form: OpenForm, ids: readonly string[] | null = null): void {
  for (const def of [...form.formData.fields.source]) {
    if (!def.id || (ids && !ids.includes(def.id))) continue;
    const value = form.formFields.getValue(def.id, false);
    if (def.type === FieldTypes.MULTI_PRZELEW_TITLE) {
      const title = form.formFields.getValue(`${def.id}_subfield_0`, false);
      if (title) splitTitle(form, def, title);
    }
    if (value) adaptToCountry(form, def, value);
    adaptToDocumentKind(form, def, value);
  }
}

/** A group of radio buttons has one value, under the name of the group. */
function keepOneChoice(form: OpenForm, def: FormFieldDef, value: any): void {
  if (!def.isRadio && def.type !== FieldTypes.RADIO_GROUP) return;
  const group = def.group_id || def.id;
  const radios = form.formData.groupRadios[group];
  if (!radios) return;
  store(form, group, def.isRadio ? (value ? def.group_value : '') : value);
  for (const radio of radios) {
    form.formFields.removeValue(radio.id);
    form.formFields.notifyChange(radio.id);
  }
}

/** An office stands with its code, its address and its account. */
function fillOffice(form: OpenForm, def: FormFieldDef, value: any): void {
  if (!FieldTypes.isUrzadField(def.type)) return;
  const offices = def.getCustomDataProvider();
  const label = def.providerLabelField || offices.labelField;
  const office = value ? FieldUtils.findDataProviderItem(offices, value, label) : null;
  const parts = [office?.[offices.dataField], office?.[label], office?.adres, office?.konto];
  store(form, def.id, office?.[label] ?? '');
  for (const [index, part] of parts.entries()) store(form, `${def.id}_subfield_${index}`, part ?? '');
}

/** The title of a transfer goes over two lines of boxes. */
function splitTransferTitle(form: OpenForm, def: FormFieldDef, value: any): void {
  const title = def.id.includes('_subfield_0') && form.formData.getFieldById(def.id.split('_subfield_0')[0]);
  if (title && title.type === FieldTypes.MULTI_PRZELEW_TITLE) splitTitle(form, title, value);
}

function splitTitle(form: OpenForm, def: FormFieldDef, title: any): void {
  const [first, second] = def.blanks_count ? FieldUtils.splitText(title, def.blanks_count) : [title, ''];
  store(form, def.id, first);
  store(form, `${def.id.slice(0, -1)}2`, second);
  const defs = form.formData.fields.source;
  const rest = defs.slice(defs.indexOf(def)).find(({ type }) => type === FieldTypes.MULTI_PRZELEW_TITLE_CD);
  if (rest) rest.enabled = def.enabled;
}

/** A field for either identifier tells which one it holds. */
function tellIdentifiers(form: OpenForm, def: FormFieldDef, value: any): void {
  if (def.type !== FieldTypes.NIPPESEL) return;
  const isNIP = Boolean(value) && ValidationUtil.isValidNIP(value);
  const isPESEL = Boolean(value) && !isNIP && ValidationUtil.isValidPESEL(value);
  const kind = isNIP ? IdentyfikatorPodatkowyTypes.NIP : isPESEL ? IdentyfikatorPodatkowyTypes.PESEL : null;
  store(form, `${def.id}_subfield_`, kind);
  if (isPESEL) store(form, `${def.id}_subfield_2`, value);
  if (isNIP) store(form, `${def.id}_subfield_3`, value);
  const group = form.formData.getFieldById(def.getGroupId());
  if (!group || group === def) return;
  store(form, group.id, kind);
  keepOneChoice(form, group, kind);
}
