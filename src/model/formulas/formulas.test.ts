/*
 * Runs formulas from their text to their value, through `formulaOf` and `evaluate`, on a form
 * filled with a few values. Tables list formulas with the value expected, formulas that must
 * throw, and members that must read as undefined. The rest covers settings, what `przelicz` makes
 * of missing values and failures, and the fields that a formula is found to depend on.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { SimpleCollection } from '#data/SimpleCollection';
import { FormFieldDef } from '#fields/FormFieldDef';
import { SettingsModel } from '#settings/SettingsModel';
import { DBFormData } from '../DBFormData';
import { FormFields } from '../FormFields';
import { evaluate } from './evaluate';
import { formulaOf } from './formulaOf';

/**
 * Made anew before each test, because formulas such as `this.p5 = 1` write to it.
 */
let form: FormFields;
const field = FormFieldDef.createDef('p9');

beforeEach(() => {
  // `przelicz` in the later tests starts from a text, so the forms are given the way from text to
  // value here.
  FormFields.evaluate = (text, values, def) => evaluate(formulaOf(text).code, values, def);
  form = new FormFields('7');
  form.formData = new DBFormData();
  form.formData.addField(FormFieldDef.createDef('p1'));
  // The kinds matter: p2 is a text, so `this.p1 + this.p2` joins to "23", while p3 is a number and
  // 2 + 3 * 2 - 1 gives 7. The value n shares its name with an operation of the form.
  Object.assign(form, { p1: 2, p2: '3', p3: 3, list: 'a,b', n: 5 });
  Object.assign(form, { dictionary: new SimpleCollection([{ id: '1', title: 'Jeden', list: [1] }]) });
});

const run = (text: string) => evaluate(formulaOf(text).code, form, field);

// Some rows traced: `s += i` adds 0 + 1 + 2 + 3 = 6. In `f(1)` the test `a++ > 4` first holds for
// 5, when a is already 6. `2 + 3 * 4 % 5` is 2 + 12 % 5 = 4. `this.n("12.5 zł") + this.n` calls
// the operation and then reads the value, 12.5 + 5.
test.each<[formula: string, value: unknown]>([
  // What is left behind
  ['', undefined],
  ['var a = 5;', undefined],
  ['7; var a = 5;', 7],
  ['7; if (false) 1', undefined],
  ['if (this.p1 > 0) { 1 } else { 2 }', 1],
  ['for (var i = 0, s = 0; i < 4; i++) s += i', 6],
  ['for (var i = 0; i < 4; ++i) { if (i == 2) { i } else {} }', undefined],
  ['this.p5 = 1', 1],
  ['function f(a) { for (;;) if (a++ > 4) return a } f(1)', 6],
  ['f(2); function f(a) { return\n a }', undefined],
  ['1\n+ 2', 3],
  ['var a = 1\nvar b = a\n++b\na + b', 3],
  ['var a = 3; a--; a--', 2],
  ['var a = 3; a *= 2 + 1', 9],
  ['// nothing\n".5" + .5 // "', '.50.5'],
  [String.raw`'it\'s \u0041\n'`, "it's A\n"],
  // Operators
  ['this.p1 + this.p2', '23'],
  ['this.p1 + this.p3 * 2 - 1', 7],
  ['this.p1 + this.none', Number.NaN],
  ['"a" + this.none', 'aundefined'],
  ['2 + 3 * 4 % 5 == 4 && !0 ? "yes" : "no"', 'yes'],
  ['"" || 0 || "0" && null', null],
  ['[0 == "0", 0 == "", null == this.none, "" == "0", true == 1, "12,5" == 12.5]', [true, true, true, false, true, false]],
  ['["10" < "9", "10" < 9, 1 < "x", 1 >= "x", null >= 0]', [true, false, false, false, true]],
  ['[1, [2, null], "x"] + {a: 1}', '1,2,,x[object Object]'],
  ['new Date("2024-02-03") + ""', '2024-02-03'],
  ['new Date(2024, 1, 3) - new Date(2024, 1, 2)', 86_400_000],
  // Names
  ['var t; t', undefined],
  ['field.id', 'p9'],
  ['var self = this; var get = function () { return self.p1 }; get()', 2],
  ['this.call(function (a) { return this.p1 + a }, 3)', 5],
  ['this.jezeli(this.p1 > 1, "a", "b")', 'a'],
  ['this.n("12.5 zł") + this.n', 17.5],
  ['this.getField("p1").required = "true"; this.getField("p1").required', true],
  ['this.dictionary.getItemById("1").title + this.dictionary.source.length', 'Jeden1'],
  ['var list = this.list.split(","); list.push("c"); list.join("-") + list[3]', 'a-b-cundefined'],
  ['var r = { a: 1, "b c": 2 }; r.d = 3; r.a + r["b c"] + r.d', 6],
  ['Math.max(1, "3", 2) + safeParseInt("4 zł") + Number("1")', 8],
  ['(1.005).toFixed(1) + "Łódź".toUpperCase().substr(0, 2)', '1.0ŁÓ'],
  ['"abc".safeMatch("b").length + "abc".safeMatch("x")', '1'],
])('%s is %j', (formula, value) => {
  // Compares lists by their content and takes NaN as equal to NaN, which `toBe` would not do for
  // lists.
  expect(run(formula)).toEqual(value);
});

// These fail at different stages: while the text is read (`1 2`, `typeof 1`), when a name is
// looked up (`none + 1`), when something is written (`Math.max = 1`) or at a limit (`for (;;)
// {}`).
test.each([
  'return 5',
  'function f() {}; return 5',
  'none + 1',
  'none = 1',
  'field = 1',
  'console = 1',
  'this.none.x',
  '(5)()',
  'this.p1 = 1 = 2',
  'while (false) 1',
  'typeof 1',
  '1 2',
  '010x',
  '"a\n"',
  '/a/',
  '1 & 2',
  '{ a: 1',
  'new Array(5)',
  '"a".safeMatch(".*")',
  'this.typ = "8"',
  'this.dictionary.source[0] = 1',
  'this.dictionary.source.push(1)',
  'this.dictionary.getItemById("1").title = "x"',
  'this.dictionary.getItemById("1").list.push(2)',
  'SettingsModel.x = 1',
  'Math.max = 1',
  // Attacks
  'this.constructor.constructor("return 1")()',
  '(function () {}).constructor("return 1")()',
  '"".constructor("a")',
  'Math.max.constructor("return 1")()',
  'this["__proto__"].x = 1',
  '({})["__proto__"] = { x: 1 }',
  'var r = { __proto__: { x: 1 } }',
  'this.setValue = 1',
  'this._uid = 1',
  'this.getField("p1")._owner = 1',
  'window',
  'eval("1")',
  'for (;;) {}',
  'function f() { f() } f()',
  'var text = "x"; for (var i = 0; i < 60; i++) text += text',
])('%s fails', (formula) => {
  // The arrow function is needed: `run` throws while it reads or evaluates, and has to do so
  // inside `expect`.
  expect(() => run(formula)).toThrow();
});

// Reading a member that is not offered gives undefined and does not throw. Only going on from
// there fails, by calling it or reading a member of it.
test.each([
  'this.constructor',
  'this._uid',
  'this._listeners',
  'this.clone',
  'field.constructor',
  'field._owner',
  'field.validate',
  'this.formData.doc',
  'this.dictionary.constructor',
  'this.dictionary.getItemById("1").constructor',
  '(function () {}).constructor',
  '(function () {}).call',
  '"".constructor',
  '[].constructor',
  '({}).constructor',
  'true.constructor',
  'SettingsModel.memoryProperites',
  'this.getValue("constructor.name", false)',
])('%s does not exist', (formula) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(run(formula)).toBeUndefined();
});

test('a formula reads settings, yet not the login of the drive', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  SettingsModel.setProperty('KVD_ACCESS_TOKEN', 'secret');
  SettingsModel.setProperty(SettingsModel.SLOWNIE_PROSTE, true);
  expect(run('SettingsModel.getProperty(SettingsModel.SLOWNIE_PROSTE)')).toBe(true);
  // The name comes inside a list, which turns into the same text. The check has to look at the
  // text and not at the key as given.
  expect(run('SettingsModel.getProperty(["KVD_ACCESS_TOKEN"])')).toBeNull();
  expect(run('this.setValue("__proto__.x", 1)')).toBeUndefined();
  // An ordinary object would show x if the call above had written to the prototype that objects
  // share.
  expect(({} as any).x).toBeUndefined();
});

test('a field never shows a missing value, and a failing formula leaves it empty', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  // `evaluate` gives "aundefined" for the second text and NaN for the third; `przelicz` turns them
  // into an empty text and 0.
  expect(['null', '"a" + this.none', 'this.p1 / "x"', '1 + 1'].map((text) => form.przelicz(text))).toEqual(['', '', 0, 2]);
  // Missing values are no failures and are not logged, unlike the unknown name below.
  expect(error).not.toHaveBeenCalled();
  expect(form.przelicz('none', field)).toBe('');
  expect(error.mock.lastCall![0]).toContain('Typ formularza:7, Pole: p9 - FUNC ERROR: [none] er:');
  // With true as the last argument the error reaches the caller instead of being logged.
  expect(() => form.przelicz('none', field, false, true)).toThrow('none');
});

// An empty list and null are opposites: `5` depends on no field, while null means that the fields
// cannot be told and the formula is computed at each change. Of "a.b" only the field "a" counts.
test.each<[string, string[] | null]>([
  ['this.wiekRowne0(this.p1 - this.p2)', ['p1', 'p2']],
  ['var s = 0; for (var i = 0; i < 3; i++) s += this.p3; this.slownie(s)', ['p3']],
  ['this.getValue("a.b") + this.list.length', ['a', 'list']],
  ['5', []],
  ['this.getValue("p" + 1)', null],
  ['this.getField("p1").text', null],
  ['this.p2 = this.p1', null],
  ['var self = this; self.p1', null],
  ['new Date()', null],
  ['this.DB_defGminy.source.length', null],
])('%s depends on %j', (formula, fields) => {
  const { reads } = formulaOf(formula);
  // Null is kept as it is. A set keeps the order in which the fields were found, so the expected
  // lists have to name them in that order.
  expect(reads && [...reads]).toEqual(fields);
});
