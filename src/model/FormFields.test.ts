/*
 * Checks how the values of a form are read, changed, announced and copied. Ids with a dot, such as
 * "outer.inner", run through the tests of single values, since they reach into an object held by
 * the form. The last two tests follow whole forms through serialize, clone and XML, where the
 * rules of _isSerializedField decide what a copy gets.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { XMLUtil } from '#data/XMLUtil';
import type { SimpleEvent } from '#event/SimpleEvent';
import { XMLReader } from '#util/XMLReader';
import { FormFields } from './FormFields';

beforeEach(() => {
  // Ties the type name to the class, so that a form read from XML comes back as FormFields; the
  // table is shared, hence the removal after each test.
  XMLUtil.DATA_TYPES[FormFields.TYPE] = FormFields;
});

afterEach(() => {
  delete XMLUtil.DATA_TYPES[FormFields.TYPE];
});

test('values are read as numbers or as they are', () => {
  const fields = new FormFields();
  fields.setValue('a', '12,5');
  fields.setValue('b', 'abc');
  fields.setValue('outer', { inner: 3 });
  const ids = ['a', 'b', 'none', 'outer.inner', 'outer.none'];
  // parseFloat stops at the comma, so '12,5' gives 12; 'abc' gives NaN, which turns into 0.
  expect(ids.map((id) => fields.getValue(id))).toEqual([12, 0, 0, 3, 0]);
  expect(ids.map((id) => fields.getValue(id, false))).toEqual(['12,5', 'abc', undefined, 3, undefined]);
});

test('a value is announced when it is another one for formulas', () => {
  const fields = new FormFields();
  const told: unknown[] = [];
  fields.addEventListener('change', ({ payload }: SimpleEvent) => told.push(payload));
  fields.addEventListener('valueChange', ({ payload }: SimpleEvent) => told.push(payload));
  fields.setValue('a', '');
  // '' == 0 holds, so this call neither stores nor announces anything, while the earlier change
  // from undefined to '' did both.
  fields.setValue('a', 0);
  expect(told).toEqual(['a', { name: 'a', newValue: '' }]);
  expect(fields.getValue('a', false)).toBe('');

  told.length = 0;
  // Both flags are off, so the outer object is stored silently and only the inner change is
  // recorded.
  fields.setValue('outer', {}, false, false);
  fields.setValue('outer.inner', 1);
  expect(told).toEqual(['outer.inner', { name: 'outer.inner', newValue: 1 }]);
});

test('no id reaches beyond the values', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const fields = new FormFields();
  // Inherited names fail the isDataMember check, and 'none.x' has no outer object to hold it.
  for (const id of ['__proto__.x', 'constructor', 'constructor.x', 'setValue', 'none.x']) {
    fields.setValue(id, 1);
    expect(fields.getValue(id, false)).toBeUndefined();
  }
  expect(({} as any).x).toBeUndefined();
  expect(fields.setValue).toBe(FormFields.prototype.setValue);
});

test('a new form that is left before its first layout still gets its first values', () => {
  const fields = Object.assign(new FormFields('2421412'), { _initDefaultValues: true });
  expect(fields.clone()._initDefaultValues).toBe(true);
  fields._initDefaultValues = false;
  // The flag is written only while it is true; other class members that begin with "_" are left
  // out regardless.
  expect(fields.serialize()).not.toHaveProperty('_initDefaultValues');
});

test('a form is written with every value and read back, without what was lent to it', () => {
  const fields = new FormFields('2421412');
  // _p4 is kept because CLASS_FIELDS was gathered in the constructor, before this assignment;
  // _tmp_x is dropped for its prefix.
  Object.assign(fields, { p1: 12.5, p2: 'Łódź & <b>', p3: true, _p4: 7, empty: '', _tmp_x: 1, nazwa: 'PIT-37' });
  Object.assign(fields, { dbForm: { a: 1 }, formData: {} });
  const expected = { id: fields.id, typ: '2421412', p1: 12.5, p2: 'Łódź & <b>', p3: true, _p4: 7, empty: '', nazwa: 'PIT-37' };

  const fromXML = XMLUtil.normalizeResult(XMLReader.read(fields.printObjectXML()).data);
  const fromJSON = new FormFields();
  fromJSON.deserialize(JSON.parse(JSON.stringify(fields.serialize())));
  for (const copy of [fromXML, fromJSON, fields.clone()]) {
    expect(copy).toBeInstanceOf(FormFields);
    expect(copy).toMatchObject(expected);
    expect(copy).not.toHaveProperty('_tmp_x');
    expect(copy).not.toHaveProperty('dbForm');
    // _uid is not serialized, so a copy has its own, while id travels along.
    expect(copy._uid).not.toBe(fields._uid);
  }
});
