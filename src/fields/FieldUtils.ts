import { CommonCollections } from '#data/CommonCollections';
import { DBPersonCompanyTypes } from '#data/DBPersonCompanyTypes';
import { SimpleCollection } from '#data/SimpleCollection';
import { safeParseInt } from '#util/conversions';
import { StringUtil } from '#util/StringUtil';
import { Fields } from './Fields';
import { type FieldDescription, FieldTypes } from './FieldTypes';
import type { FormFieldDef } from './FormFieldDef';
import { LIST_DEFINITIONS } from './listDefinitions';
import { readOptionList } from './optionList';

/** A list to be read: its options and the members that the field and the drop-down list show of them. */
export interface ListDescription {
  value?: unknown;
  labelField?: string | null;
  listLabelField?: string | null;
}

type Text = string | null | undefined;

/** Lists of choice fields, position numbers, and texts as forms write them. */
export class FieldUtils {
  /** A NIP without its separators. */
  static clearNIP(text: Text): string {
    return (text ?? '').replace(/[-;,. ]/g, '');
  }

  /** A number with a decimal comma and just so many decimals, cut and not rounded; -1 leaves them as they are. */
  static getFormatedNumberString(text: Text, decimals = 2, kind: string = FieldTypes.KWOTA): string {
    if (!text) return '';
    const isNegative = StringUtil.countChars(text, '-') % 2 === 1;
    const [whole, ...rest] = text.replaceAll('-', '').split(/[.,]/);
    const fraction = decimals < 0 ? rest.join('') : rest.join('').slice(0, decimals).padEnd(decimals, '0');
    // A mark without decimals stays, but not in whole amounts.
    const hasMark = fraction !== '' || (rest.length > 0 && kind !== FieldTypes.KWOTA_0);
    return `${isNegative ? '-' : ''}${whole}${hasMark ? ',' : ''}${fraction}`;
  }

  /** Name and address on one line; a country given by its code is named in full, Poland is left out. */
  static formatAdressString(
    kind: string | number | null | undefined,
    company: Text,
    firstName: Text,
    secondName: Text,
    town: Text,
    postOffice: Text,
    street: Text,
    postCode: Text,
    house: Text,
    flat: Text,
    separator = ', ',
    country: Text = 'Polska',
  ): string {
    const isCompany = Number(kind) === DBPersonCompanyTypes.TYP_FIRMA;
    // The town stands before the street only when the post office is elsewhere, or in place of a street.
    const showsTown = (town ?? '') === (postOffice ?? '') ? !street : Boolean(postOffice);
    const streetName = street && !/^(ul|os|pl|al)\./i.test(street) ? `ul. ${street}` : street;
    const countryName = country && (CommonCollections.instance.defKraje.getItemById(country)?.title ?? country);
    return join(separator, [
      isCompany ? company : join(' ', [firstName, secondName]),
      join(' ', [showsTown ? town : '', streetName, (house ?? '') + (flat ? `/${flat}` : '')]),
      join(' ', [postCode, postOffice || town]),
      countryName?.trim().toLowerCase() === 'polska' ? '' : countryName,
    ]);
  }

  /** A text on two lines: the first of the given width, or each of half the length when the text is far longer. */
  static splitText(text: Text, width: number): [string, string] {
    const line = (text ?? '').replace(/[\r\n]/g, ' ');
    if (line.length <= width) return [line, ''];
    if (line.length <= 3 * width) {
      const blank = line.lastIndexOf(' ', width);
      return blank < 0 ? [line.slice(0, width), line.slice(width)] : [line.slice(0, blank), line.slice(blank + 1)];
    }
    const half = Math.floor(line.length / 2);
    for (let distance = 0; distance <= 11; distance++) {
      for (const at of [half + distance, half - distance]) {
        if (line[at] === ' ') return [line.slice(0, at), line.slice(at + 1).trim()];
      }
    }
    return [line.slice(0, half), line.slice(half).trim()];
  }

  /** The item that stands for a value: by its key, by its label, or by one more member. */
  static findDataProviderItem(provider: SimpleCollection, value: unknown, field = ''): any {
    const { dataField, labelField } = provider;
    return (
      provider.getItemByParam(dataField, value) ??
      provider.getItemByParam(labelField, value) ??
      (field && field !== labelField ? provider.getItemByParam(field, value) : null)
    );
  }

  /** The position number that a field's id tells, "12 a" for "p12_a", and the number to sort by; fields without one come last. */
  static parseFieldNumber(id: unknown): { number: string; order: number } {
    const [first, second] = String(id ?? '')
      .replace(/^[pn]?_?/, '')
      .split('_');
    const number = StringUtil.toUpperFirst(second ? `${first} ${second}` : first);
    const order = safeParseInt(number);
    return { number, order: order > 0 ? order : 10000 };
  }

  /** A list of written options; the definition takes over the members to show. */
  static parseListContent(list: ListDescription, def: FormFieldDef | null = null): SimpleCollection {
    const options = typeof list.value === 'string' && list.value ? readOptionList(list.value) : [];
    const collection = new SimpleCollection(options.map(({ id, title }) => ({ id, title })));
    if (list.labelField) {
      collection.labelField = list.labelField;
      if (def) def.providerLabelField = list.labelField;
    }
    if (list.listLabelField) {
      collection.listLabelField = list.listLabelField;
      if (def) def.providerListLabelField = list.listLabelField;
    }
    return collection;
  }

  /** The list of a choice field that no dictionary backs: a built-in one, or the options of the definition. */
  static getListDef(def: FormFieldDef, options?: string | null): SimpleCollection {
    const usualLabel = def.providerLabelField || 'id';
    let list: ListDescription = { value: options, labelField: usualLabel, listLabelField: 'title' };
    for (const { by, is, items, labelField = usualLabel, listLabelField = 'title', options: value } of LIST_DEFINITIONS) {
      if (def[by] !== is) continue;
      if (items) return Object.assign(new SimpleCollection(items.map((item) => ({ ...item }))), { labelField, listLabelField });
      list = { value, labelField, listLabelField };
    }
    if (def.field === Fields.LISTA_DOKUMENTOW) console.error('Brak definicji listy dla fieldDef: ', def);
    if (def.edek_value === 'CelZlozenia' && !options) list.value = '1:złożenie deklaracji|2:korekta deklaracji';
    return FieldUtils.parseListContent(list, def);
  }

  /** The label of a field in a wizard, with the number of its position on the form. */
  static wizardFieldLabel(def: FieldDescription & { deletePoz?: boolean }): string {
    const label = FieldTypes.fieldLabel(def);
    if (def.deletePoz || !label || !/^p./.test(def.id ?? '')) return label;
    const { number } = FieldUtils.parseFieldNumber(def.id);
    const isNumbered = /\(POZ\. \w+\)$/.test(label.toUpperCase());
    return isNumbered || !number || Number.isNaN(Number(number)) ? label : `${label} (poz. ${number})`;
  }
}

/** The texts that are there, with the separator between them. */
function join(separator: string, texts: Text[]): string {
  return texts.filter(Boolean).join(separator).trim();
}
