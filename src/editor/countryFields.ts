import { ValidationUtil } from '#checks/ValidationUtil';
import { SimpleCollection } from '#data/SimpleCollection';
import { FieldTypes } from '#fields/FieldTypes';
import { FieldTypesUtil } from '#fields/FieldTypesUtil';
import type { FormFieldDef } from '#fields/FormFieldDef';
import { FieldFormats } from '#util/FieldFormats';
import type { OpenForm } from './fieldHandlers';

/** What the names of the other fields of an address end in, by its country field. */
const ADDRESSES: Record<string, string> = {
  KodKraju: '',
  KodKrajuDzial: 'Dzial',
  KrajKor: 'Kor',
  krajZameldowanie: 'Zameldowanie',
};

/** Addresses abroad have other post codes, and no lists of districts and communes. */
export function adaptToCountry({ formData }: OpenForm, def: FormFieldDef, country: unknown): void {
  if (def.type !== FieldTypes.KRAJ || !Object.hasOwn(ADDRESSES, def.field)) return;
  const ids = formData.getTableGroupById(def.tableName)?.fields ?? [];
  const find = (name: string) =>
    ids.map((id) => formData.getFieldById(id)).find((one) => one?.field === name + ADDRESSES[def.field]);
  const isPolish = ValidationUtil.isKrajPolska(country);

  const postCode = find('KodPocztowy');
  if (postCode) {
    const type = isPolish ? FieldTypes.KOD_POCZTOWY : FieldTypes.KOD_POCZTOWY_ZAGR;
    const { keyValidator, maxChars, prompt, validator } = FieldTypesUtil.getFieldDefByType(type, false)!;
    Object.assign(postCode, { type, keyValidator, maxChars, prompt, validator });
  }
  for (const name of ['Wojewodztwo', 'Powiat', 'Poczta', 'Gmina', 'NrDomu', 'KodPocztowy']) {
    const part = find(name);
    if (!part) continue;
    part.format = isPolish ? '' : FieldFormats.FORMAT_BEZ_WALIDACJI;
    // Without a list the definition takes that of its type again.
    part.dataProvider = isPolish ? null : new SimpleCollection();
    part.notifyChange('type');
  }
}
