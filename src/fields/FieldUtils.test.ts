/*
 * Checks the lists, position numbers, amounts and one-line texts that forms show. The list tests
 * go through FormFieldDef.createDef and its data provider, while the others call FieldUtils
 * directly. Before each test a stub with a single country replaces the common collections, and the
 * address test takes the name 'Niemcy' from it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { CommonCollections } from '#data/CommonCollections';
import { SimpleCollection } from '#data/SimpleCollection';
import { FieldUtils } from './FieldUtils';
import { FormFieldDef } from './FormFieldDef';

beforeEach(() => {
  const defKraje = new SimpleCollection([{ id: 'DE', title: 'Niemcy' }]);
  vi.spyOn(CommonCollections, 'instance', 'get').mockReturnValue({ defKraje } as unknown as CommonCollections);
});

const listOf = (type: string, properties: object = {}) => {
  const def = FormFieldDef.createDef('p1', type, properties);
  const list = def.getCustomDataProvider();
  return { def, list, ids: list.source.map((item) => item.id) };
};

// The order of ids counts. Some rows show which property wins: the format plec_lista over the
// field, and default_value over edek_value, which leaves only '7'.
test.each<[string, object, unknown[], string, string]>([
  ['lista', { default_value: '1:a|*2:b' }, ['1', '2'], 'id', 'title'],
  ['lista_vat', {}, ['', '23', '22', '8', '5', '0', 'zw'], 'id', 'id'],
  ['t', { field: 'multi_rodzaj_dokumentu' }, ['', '1', '2', '3', '4'], 'title', 'title'],
  ['t', { field: 'multi_rodzaj_dokumentu', format: 'plec_lista' }, ['M', 'K'], 'id', 'title'],
  ['lista', { field: 'RodzajPodatnika' }, ['2', '1'], 'id', 'title'],
  ['lista', { edek_value: 'CelZlozenia' }, ['1', '2'], 'id', 'title'],
  ['lista', { edek_value: 'CelZlozenia', default_value: '7:x' }, ['7'], 'id', 'title'],
  ['lista', { field: 'okresNumeracji' }, ['1', '2'], 'title', 'title'],
])('the list of %s with %j', (type, properties, ids, labelField, listLabelField) => {
  const { list, ids: found } = listOf(type, properties);
  expect(found).toEqual(ids);
  expect(list).toMatchObject({ labelField, listLabelField });
});

test('knows the branches of the health fund and the symbols of forms', () => {
  expect(listOf('kodnfz').ids).toHaveLength(16);
  expect(listOf('kodnfz').list.getItemById('05R').title).toBe('Łódzki NFZ');
  expect(listOf('przelew_podatkowy_symbol_formularza_platnosci').ids).toHaveLength(154);
});

// Outer brackets and the star are dropped. The first colon parts id from title, so '1:a:b' has the
// title 'a:b'; text without a colon serves as both. An empty string gives no item, a lone ':' one
// empty item.
test.each<[string, [string, string][]]>([
  [
    '(1:a|*2:b)',
    [
      ['1', 'a'],
      ['2', 'b'],
    ],
  ],
  [
    '1:a:b|c|:',
    [
      ['1', 'a:b'],
      ['c', 'c'],
      ['', ''],
    ],
  ],
  ['', []],
])('reads the options "%s"', (value, options) => {
  const { source } = FieldUtils.parseListContent({ value });
  expect(source).toEqual(options.map(([id, title]) => ({ id, title })));
});

test('finds an item by its key, its label or one more member', () => {
  const list = new SimpleCollection([{ id: '2', title: 'b', code: 'x' }]);
  for (const value of [2, 'b']) expect(FieldUtils.findDataProviderItem(list, value)).toBe(list.source[0]);
  expect(FieldUtils.findDataProviderItem(list, 'x')).toBeNull();
  expect(FieldUtils.findDataProviderItem(list, 'x', 'code')).toBe(list.source[0]);
});

// At most one suffix is kept: 'p12_a_b' reads as '12 a'. Without a position above zero the order
// is 10000, so 'p0' keeps the number '0' but gets that order.
test.each<[string, string, number]>([
  ['p12', '12', 12],
  ['p12_a', '12 a', 12],
  ['p12_', '12', 12],
  ['p12_a_b', '12 a', 12],
  ['p_12', '12', 12],
  ['kwota', 'Kwota', 10000],
  ['p0', '0', 10000],
])('the id %s tells the position %s', (id, number, order) => {
  expect(FieldUtils.parseFieldNumber(id)).toEqual({ number, order });
});

// A label that already names the position, even as 'Poz.', stays as it is, and so does one with a
// suffix in its id or with deletePoz set.
test.each<[object, string]>([
  [{ id: 'p12', label: 'Kwota' }, 'Kwota (poz. 12)'],
  [{ id: 'p12', label: 'Kwota (Poz. 12)' }, 'Kwota (Poz. 12)'],
  [{ id: 'p12_a', label: 'Kwota' }, 'Kwota'],
  [{ id: 'p12', label: 'Kwota', deletePoz: true }, 'Kwota'],
])('a wizard labels %j', (def, label) => {
  expect(FieldUtils.wizardFieldLabel(def)).toBe(label);
});

// Extra decimals are cut, not rounded: '12,349' gives '12,34'. With -1 all decimals stay; with 0
// the comma goes for 'k0' but stays for 'k'. Decimals left out mean two.
test.each<[string, number | undefined, string | undefined, string]>([
  ['12.5', 2, 'k', '12,50'],
  ['-12', undefined, undefined, '-12,00'],
  ['12,349', 2, 'k', '12,34'],
  ['12,5', 0, 'k0', '12'],
  ['12,5', 0, 'k', '12,'],
  ['12.3456', -1, 'k', '12,3456'],
  ['', 2, 'k', ''],
])('writes the number "%s" with %s decimals as %s', (text, decimals, kind, result) => {
  expect(FieldUtils.getFormatedNumberString(text, decimals, kind)).toBe(result);
});

test('writes an address on one line', () => {
  const address = FieldUtils.formatAdressString;
  const person = [2, '', 'Jan', 'Nowak'] as const;
  expect(address(...person, 'Łódź', 'Łódź', 'Prosta', '90-001', '5', '7')).toBe('Jan Nowak, ul. Prosta 5/7, 90-001 Łódź');
  // Without a street the first place stands before the house number, with no 'ul.' added.
  expect(address(...person, 'Wólka', 'Wólka', '', '90-001', '5', null)).toBe('Jan Nowak, Wólka 5, 90-001 Wólka');
  expect(address(...person, 'Wólka', 'Łódź', '', '90-001', '5', '')).toBe('Jan Nowak, Wólka 5, 90-001 Łódź');
  // With the second place empty, the first one follows the post code. A street with its own prefix
  // gets no 'ul.', and the given separator replaces the comma.
  expect(address('1', 'Firma', '', '', 'Łódź', '', 'al. Długa', '90-001', '5', '', ' ', '')).toBe(
    'Firma al. Długa 5 90-001 Łódź',
  );
  expect(address(1, 'Firma', '', '', 'Ulm', 'Ulm', 'Os. A', '1', '5', '', ', ', 'DE')).toBe('Firma, Os. A 5, 1 Ulm, Niemcy');
});

// The break falls at a space or a line break, which is dropped; a single long word is cut at the
// limit. Text too long for two lines of 10 exceeds the limit rather than lose words.
test.each<[string | null, [string, string]]>([
  [null, ['', '']],
  ['abcdefghij', ['abcdefghij', '']],
  ['abcdefghij klm', ['abcdefghij', 'klm']],
  ['abcdef\nhijk', ['abcdef', 'hijk']],
  ['abcdefghijklm', ['abcdefghij', 'klm']],
  ['aaaaaaaaaaaaaa bb bbbbbbbbbbbbbbb', ['aaaaaaaaaaaaaa bb', 'bbbbbbbbbbbbbbb']],
])('splits "%s" into two lines', (text, lines) => {
  expect(FieldUtils.splitText(text, 10)).toEqual(lines);
});

test('a NIP loses its separators only', () => {
  // The prefix PL stays, so the result need not be digits only.
  expect(FieldUtils.clearNIP('PL 123-456.32,18;')).toBe('PL1234563218');
});
