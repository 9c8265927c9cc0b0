import { ValidationUtil } from '#checks/ValidationUtil';
import { DataService } from '#data/DataService';
import { RodzajPodatnikaTypes } from '#data/RodzajPodatnikaTypes';
import { Fields } from '#fields/Fields';
import type { FormFieldDef } from '#fields/FormFieldDef';
import { isIdField } from '#fields/isIdField';
import type { DBForm } from '#model/DBForm';
import { handleFieldChange, type OpenForm, store } from './fieldHandlers';

/** An open form that knows its document. */
export type FormOfProfile = OpenForm & { form: DBForm };

/** The company or person of a profile, without members where there is none. */
type Taxpayer = Record<string, any>;

const { isValidPESEL, isValue } = ValidationUtil;
/** The groups of data that may hold the user's own, the likeliest first. */
const OWN_GROUPS = ['moja_firma1', 'firma1', 'osoba_firma1'];
const NUMBERS: string[] = [Fields.NIPPESEL, Fields.NIP, Fields.PESEL, Fields.REGON, Fields.KRS];

/** A new form gets the data of the taxpayer in whose profile it lies, wherever nothing stands yet. */
export function fillNewForm(form: FormOfProfile): void {
  const { formFields } = form;
  const group = ownGroup(form);
  if (!group) return;
  // From now on it is the profile's to fill, as no copy of it will be.
  formFields._filled.set(group, { value: null, source: group });
  for (const def of fieldsOf(form, group)) {
    const value = formFields.getValue(def.id, false);
    if (!isValue(value) || value === def.getDefaultValue()) formFields._filled.set(def.id, { value, source: group });
  }
  followProfile(form);
}

/**
 * What one profile has brought makes way for the data of another one, in which the form lies now. What the user has typed or
 * emptied stays, and beside somebody else's number or name there are no data of the profile.
 */
export function followProfile(form: FormOfProfile): void {
  const { formFields } = form;
  const group = ownGroup(form);
  if (!group || !formFields._filled.has(group)) return;
  const read = ({ id }: FormFieldDef) => formFields.getValue(id, false);
  const fields = fieldsOf(form, group);
  const free = fields.filter((def) => {
    const filled = formFields._filled.get(def.id);
    return filled?.source === group && isSame(filled.value, read(def));
  });
  const taken = fields.filter((def) => !free.includes(def) && isValue(read(def)));
  const taxpayer = taxpayerOf(form);
  const isTheirs = mayDeclare(taxpayer, fields) && isNamed(taxpayer, new Map(taken.map((def) => [def.field, read(def)])));
  for (const def of free) {
    const value = isTheirs && isValue(taxpayer[def.field]) ? taxpayer[def.field] : (def.getDefaultValue() ?? '');
    if (isSame(value, read(def))) continue;
    store(form, def.id, value);
    handleFieldChange(form, def, value);
  }
  // Some have changed others.
  for (const def of free) formFields._filled.set(def.id, { value: read(def), source: group });
}

/** Whether a number is another taxpayer's than the profile's. Of a kind that the profile lacks nobody knows. */
export function isOfAnother(form: FormOfProfile, field: string, number: unknown): boolean {
  const taxpayer = taxpayerOf(form);
  if (isNumberOf(taxpayer, number)) return false;
  if (isValidPESEL(number)) return isValue(taxpayer.PESEL) || !isPerson(taxpayer);
  return isValue(taxpayer[field]) || (field === Fields.NIPPESEL && isValue(taxpayer.PESEL));
}

function taxpayerOf({ form }: FormOfProfile): Taxpayer {
  return DataService.currentService?.dbProfiles.getItemById(form.profile_id)?.personCompanyProfile ?? {};
}

const isPerson = ({ RodzajPodatnika }: Taxpayer) => RodzajPodatnika === RodzajPodatnikaTypes.OSOBA_FIZYCZNA;
const isNumberOf = (taxpayer: Taxpayer, number: unknown) => NUMBERS.some((name) => taxpayer[name] === number);

/** A company has no part in forms that only persons hand in. */
function mayDeclare(taxpayer: Taxpayer, fields: FormFieldDef[]): boolean {
  const numbers = fields.map(({ field }) => field).filter((field) => NUMBERS.includes(field));
  return isPerson(taxpayer) || !numbers.includes(Fields.PESEL) || numbers.some((field) => field !== Fields.PESEL);
}

/** Whether data can be a taxpayer's: by their numbers, without any by the names. */
function isNamed(taxpayer: Taxpayer, data: Map<string, unknown>): boolean {
  const numbers = NUMBERS.filter((name) => data.has(name));
  if (numbers.length) return numbers.some((name) => isNumberOf(taxpayer, data.get(name)));
  return [...data].every(([name, value]) => !isIdField(name) || String(value) === String(taxpayer[name] ?? ''));
}

function ownGroup({ formData }: FormOfProfile): string | undefined {
  return OWN_GROUPS.find((name) => formData.getTableGroupById(name));
}

function fieldsOf({ formData }: FormOfProfile, group: string): FormFieldDef[] {
  const ids = formData.getTableGroupById(group)!.fields;
  return ids.flatMap((id) => formData.getFieldById(id) ?? []).filter(({ isSubfield }) => !isSubfield);
}

/** Without a value a field is empty, whatever stands for that. */
function isSame(one: unknown, other: unknown): boolean {
  return one === other || (!isValue(one) && !isValue(other));
}
