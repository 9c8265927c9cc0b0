import { beforeEach, expect, test, vi } from 'vitest';
import { FormFieldDef, type FormOfFields } from './FormFieldDef';

const REQUIRED = 'Wypełnienie tego pola jest wymagane';

beforeEach(() => {
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {});
});

test.each<[string, object, unknown, object | null, string[]]>([
  ['k', {}, 0, null, [REQUIRED]],
  ['k', { allow0: true }, 0, null, []],
  ['k', {}, 0, { p1_format_zero: 1 }, []],
  ['k', { allow0: true }, null, null, [REQUIRED]],
  ['k', { format: 'positive' }, -1, null, ['Podaj wartość większą lub równą 0']],
  ['t', {}, ' - ', null, [REQUIRED]],
  ['t', { format: 'zero_required' }, '', null, [`${REQUIRED}. Wpisz zero lub odpowiednią wartość`]],
  ['t', { required: false }, '', null, []],
  ['t', { maxChars: 3 }, 'abcd', null, ['Proszę podać maksymalnie 3 znaków']],
  ['cbx', {}, false, null, []],
  ['funk', {}, 0, null, []],
  ['lista', { default_value: '0:brak|1:jest' }, 0, null, []],
  ['lista', { default_value: '1:jest|2:brak' }, 0, null, [REQUIRED]],
  ['t', { visible: false }, '', null, []],
  ['radio_group', { visible: false }, '', null, [REQUIRED]],
  ['t', { format: 'bez_walidacji' }, '', null, []],
])('a required field of type %s with %j checks the value %j', (type, properties, value, values, messages) => {
  const def = FormFieldDef.createDef('p1', type, { required: true, errors: ['dawny błąd'], ...properties });
  expect(def.validate(value, values, null, true)).toEqual(messages);
  expect(def.errors).toEqual(messages);
  expect(def.showErrors).toBe(messages.length > 0);
});

test('a radio field is required and filled through its group', () => {
  const group = FormFieldDef.createDef('p5_', 'radio_group', { required: true });
  const form = { getFieldById: (id: string) => (id === 'p5_' ? group : null), addVirtualField: vi.fn() };
  const def = FormFieldDef.createDef('p5_1', 'radio');
  expect([def.group_id, def.group_value]).toEqual(['p5_', '1']);
  expect(def.validate(null, { p5_: '' }, form)).toEqual([REQUIRED]);
  expect(def.validate(null, { p5_: '2' }, form)).toEqual([]);
});

test('messages come from the formula, from the parts and from the validator, and each says a thing once', () => {
  const tooLong = () => ['Proszę podać maksymalnie 2 znaków', 'Inny błąd'];
  const def = FormFieldDef.createDef('p1', 'multi', { valid_validation: 'f', maxChars: 2, validator: tooLong });
  def._runValidation = (values) => (values.p2 ? 'Za dużo' : '');
  def.subfieldDefs = ['a', 'b'].map((id) => FormFieldDef.createDef(id));
  def.required = '1';
  expect(def.validate('abc', { p2: 1 })).toEqual([
    'Za dużo',
    REQUIRED,
    REQUIRED,
    'Proszę podać maksymalnie 2 znaków',
    'Inny błąd',
  ]);
});

test.each<[string, object, unknown]>([
  ['lista', { default_value: '1:a|*2:b:c' }, '2'],
  ['lista', { default_value: '(*1:a|2:b)' }, '1'],
  ['lista', { default_value: '1:a|2:b' }, null],
  ['i', { default_value: '12.7' }, 12],
  ['k', { default_value: '12.7' }, 12.7],
  ['k', { default_value: 'abc' }, 0],
  ['meta_data_wypelnienia', {}, '2024-02-15'],
  ['t', {}, ''],
  ['img', {}, null],
])('a new form starts with the value of a field of type %s with %j', (type, properties, value) => {
  expect(FormFieldDef.createDef('p1', type, properties).getDefaultValue()).toBe(value);
});

test.each<[string, string, number]>([
  ['k', '', 2],
  ['k', 'zaokr1zl', 0],
  ['k4', '', 4],
  ['d', '3', 3],
  ['d', '', -1],
])('the type %s with the format "%s" has %i decimals', (type, format, precision) => {
  expect(FormFieldDef.createDef('p1', type, { format }).getPrecision()).toBe(precision);
});

test('a field without a label is called by its number', () => {
  expect(FormFieldDef.createDef('p12').getLabel()).toBe('12.');
  expect(FormFieldDef.createDef('p12', 't', { label: 'przychód' }).getLabel()).toBe('Przychód');
});

test.each<[object, number]>([
  [{}, 0],
  [{ field: 'nazwisko' }, 81],
  [{ edek_value: 'Nazwa' }, 240],
  [{ edek_value: 'Nazwa', format: 'multiline' }, 3500],
  [{ edek_value: 'Nazwa', maxChars: '12' }, 12],
])('a field with %j takes %i characters', (properties, limit) => {
  expect(FormFieldDef.createDef('p1', 't', properties).maxChars).toBe(limit);
});

test('reads its element: flags as flags, sizes as numbers, help and formula from children', () => {
  const def = new FormFieldDef();
  def.deserializeFromXML({
    $: { id: 'p1', type: 'k', x: '12', width: 'szeroko', required: '1', visible: 'false', allow0: '0', maxChars: '8' },
    help: 'Pomoc',
    validation: { $: { v: '1' }, _: 'p1 > 0' },
  });
  expect(def).toMatchObject({ x: 12, width: 0, required: true, visible: false, allow0: false, maxChars: 8 });
  expect(def).toMatchObject({ help: 'Pomoc', validation: 'p1 > 0', style: { textAlign: 'right' } });
});

test('announces each change once and by name', () => {
  const def = FormFieldDef.createDef('p1', 'lista');
  const names: string[] = [];
  def.addEventListener('change', (event) => names.push(event.payload));
  def.required = 'true';
  def.required = true;
  def.setStyle('textAlign', 'right');
  def.setErrors(['a', 'b']);
  def.setErrors(['a, b']);
  def.setErrors();
  const list = def.getCustomDataProvider();
  expect(def.getCustomDataProvider()).toBe(list);
  def.type = 'lista_d';
  expect(def.getCustomDataProvider()).not.toBe(list);
  expect(names).toEqual(['required', 'style', 'errors', 'errors', 'type']);
});

test('a copy has the data, flags and style, but a list and parts of its own', () => {
  const def = FormFieldDef.createDef('p1', 'lista', { default_value: '1:a', required: true, maxChars: 5, validator: () => [] });
  def.subfieldDefs = [new FormFieldDef()];
  def.getCustomDataProvider();
  const copy = def.clone();
  copy.setStyle('textAlign', 'center');
  expect(copy).toMatchObject({ id: 'p1', type: 'lista', required: true, maxChars: 5, validator: null, subfieldDefs: [] });
  expect(copy.getCustomDataProvider().getItemById('1')).toEqual({ id: '1', title: 'a' });
  expect(def.style.textAlign).toBe('left');
});

test('brings along the fields that keep what else belongs to its value', () => {
  const added: string[] = [];
  const form: FormOfFields = { getFieldById: () => null, addVirtualField: (id, type) => added.push(`${id} ${type}`) };
  FormFieldDef.createDef('p1', 'k', { table: 'osoba', table_number: '1' }).addVirtualSubfields(form);
  FormFieldDef.createDef('p2', 'us').addVirtualSubfields(form);
  expect(added).toEqual([
    'osoba1 aktowka_virtual',
    'p1_format_zero currency_virtual',
    ...[0, 1, 2, 3].map((part) => `p2_subfield_${part} urzad_virtual`),
  ]);
});
