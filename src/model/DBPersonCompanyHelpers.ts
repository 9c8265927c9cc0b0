import { ValidationUtil } from '#checks/ValidationUtil';
import { DBObject } from '#data/DBObject';
import { DBPersonCompany } from '#data/DBPersonCompany';
import type { BaseForm } from '#fields/BaseForm';
import type { DBForm } from './DBForm';
import type { DBFormData } from './DBFormData';
import type { FormFields } from './FormFields';

/** Taxpayer data on their way between the fields of a form and the record of a person or company. */
export class DBPersonCompanyHelpers {
  // Kinds of addresses; where a person lives has none.
  static readonly ADDRESS_TYPE_KOR = 'Kor';
  static readonly ADDRESS_TYPE_ZAM = 'Zameldowanie';
  static readonly ADDRESS_TYPE_DZIAL = 'Dzial';

  // Parts of an address
  static readonly ADDRESS_PREFIX_MIEJSCOWOSC = 'Miejscowosc';
  static readonly ADDRESS_PREFIX_KOD_POCZTOWY = 'KodPocztowy';
  static readonly ADDRESS_PREFIX_POCZTA = 'Poczta';
  static readonly ADDRESS_PREFIX_ULICA = 'Ulica';
  static readonly ADDRESS_PREFIX_GMINA = 'Gmina';
  static readonly ADDRESS_PREFIX_POWIAT = 'Powiat';
  static readonly ADDRESS_PREFIX_KOD_KRAJU = 'KodKraju';
  static readonly ADDRESS_PREFIX_WOJEWODZTWO = 'Wojewodztwo';

  /** Shows new values in the fields of a form: those that hold something and, if told so, only where nothing stands yet. */
  static fillDanePodatnikaFormData(
    form: BaseForm | null,
    values: Record<string, any>,
    excludedIds: readonly string[] = [],
    onlyEmpty = false,
  ): void {
    if (!form) {
      console.warn('DBPersonCompanyHelpers.fillDanePodatnikaFormData', 'invalid formFields');
      return;
    }
    for (const field of Object.values(form.fieldsDict)) {
      const id = field.fieldDef?.id;
      if (!id || excludedIds.includes(id) || (onlyEmpty && ValidationUtil.isValue(field.getValue()))) continue;
      if (ValidationUtil.isValue(values[id])) field.setValue(values[id]);
    }
  }

  /** What the answer of a register may tell of a taxpayer. */
  static getAllowedDanePodatnikaResult(values: Record<string, any>): DBObject & Record<string, any> {
    const names = DBPersonCompany.PODATNIK_FIELDS.filter((name) => name in values);
    return Object.assign(new DBObject(), Object.fromEntries(names.map((name) => [name, values[name]])));
  }

  /** The value of the field that shows a member of the person of a table; of several such fields the last one counts. */
  static getFormFieldValue(_form: DBForm, formData: DBFormData, subform: FormFields, tableName: string, member: string): any {
    const field = findFields(formData, tableName, 'getFormFieldValue')?.findLast((found) => found.member === member);
    return field && subform.getValue(field.id, false);
  }

  /** Takes what the fields of a table hold into a record, a new one if there is none. */
  static fillPersonCompanyData(
    formData: DBFormData,
    subform: FormFields,
    person: DBPersonCompany | null,
    tableName: string,
    excludedIds: readonly string[] = [],
  ): DBPersonCompany | null {
    const fields = findFields(formData, tableName, 'fillPersonCompanyData');
    if (!fields) return person;
    const filled = person ?? new DBPersonCompany();
    const values = fields
      .filter(({ id }) => !excludedIds.includes(id))
      .map(({ id, member }) => [member, subform.getValue(id, false)])
      .filter(([, value]) => ValidationUtil.isValue(value));
    filled.deserialize(Object.fromEntries(values));
    return filled;
  }

  /** The member of a person that holds a part of an address; null for a kind of address that there is not. */
  static getAdressFieldName(part: string, kind = ''): string | null {
    const country = COUNTRIES[kind];
    if (part && country) return part === DBPersonCompanyHelpers.ADDRESS_PREFIX_KOD_KRAJU ? country : part + kind;
    const wrong = part ? `addressType: ${kind}` : `addressFieldNamePrefix: ${part}`;
    console.error(`DBPersonCompany.getAdressFieldName(): bad parameters: ${wrong}`);
    return null;
  }
}

/** The country by kind of address. */
const COUNTRIES: Record<string, string | undefined> = {
  '': 'KodKraju',
  Kor: 'KrajKor',
  Zameldowanie: 'krajZameldowanie',
  Dzial: 'KodKrajuDzial',
};

/** The fields of a table of taxpayer data, each with the member of the person that it shows; null for an unknown table. */
function findFields(formData: DBFormData, tableName: string, operation: string): { id: string; member: string }[] | null {
  const group = formData.getTableGroupById(tableName);
  if (!group) {
    console.warn(`DBPersonCompanyHelpers.${operation}`, 'invalid group', tableName);
    return null;
  }
  return group.fields.flatMap((id) => {
    const member = formData.getFieldById(id)?.field;
    return member ? { id, member } : [];
  });
}
