import { Fields } from '#fields/Fields';
import { FieldTypes } from '#fields/FieldTypes';
import { FieldTypesUtil } from '#fields/FieldTypesUtil';
import type { FormFieldDef } from '#fields/FormFieldDef';
import type { DBFormData } from '#model/DBFormData';
import type { OpenForm } from './fieldHandlers';

/** The number's field by the field that tells the kind of document. */
const NUMBERS: Record<string, string> = {
  [Fields.MULTI_LISTA_RODZAJ_DOKUMENTU]: Fields.MULTI_LISTA_NUMER_DOKUMENTU,
  [Fields.MULTI_RODZAJ_DOKUMENTU]: Fields.MULTI_NUMER_DOKUMENTU,
};
/** What number and issuer hold for each kind of document, and how the number is checked. */
const KINDS: Record<string, [number: string, type: string, issuer?: string]> = {
  1: [Fields.DO_NUMER, FieldTypes.NRDOKOS, Fields.DO_WYDANY_PRZEZ],
  2: [Fields.PASZPORT_NUMER, FieldTypes.NRPASZPORT, Fields.PASZPORT_WYDANY_PRZEZ],
  3: [Fields.PRAWO_JAZDY_NUMER, FieldTypes.NRPRAWOJAZDY, Fields.PRAWO_JAZDY_WYDANY_PRZEZ],
  4: [Fields.KARTA_POBYTU, FieldTypes.NRKARTYPOBYTU],
};

/** The kind of an identity document decides what its number looks like and whether it has an issuer. */
export function adaptToDocumentKind({ formData }: OpenForm, def: FormFieldDef, kind: unknown): void {
  const name = Object.hasOwn(NUMBERS, def.field) && NUMBERS[def.field];
  const number = name && findField(formData, def.tableName, name);
  if (!number) return;
  const issuer = findField(formData, def.tableName, Fields.MULTI_DOKUMENT_WYDANY_PRZEZ);
  const [field, type, issuedBy] = KINDS[String(kind)] ?? [name, FieldTypes.MULTI];
  FieldTypesUtil.getFieldDefByType(type, true, '', number);
  number.field = field;
  number.enabled = field !== name;
  if (!issuer) return;
  issuer.field = issuedBy ?? Fields.MULTI_DOKUMENT_WYDANY_PRZEZ;
  issuer.enabled = Boolean(issuedBy);
  issuer.required = Boolean(issuedBy) && number.required;
}

/** The field of that name, which may since have got another one. */
function findField(formData: DBFormData, tableName: string, name: string): FormFieldDef | null {
  const key = `${tableName}-${name}`;
  const ids = formData.getTableGroupById(tableName)?.fields ?? [];
  formData._tempData[key] ??= ids.find((id) => formData.getFieldById(id)?.field === name);
  return formData.getFieldById(formData._tempData[key]);
}
