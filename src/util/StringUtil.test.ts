import { expect, test } from 'vitest';
import { StringUtil } from './StringUtil';
import { TextUtils } from './TextUtils';

test.each<[string, boolean, boolean, string]>([
  ['PIT-37 (2023) v1.0 / Łoś?', false, false, 'PIT-37 (2023) v1.0 _ Los_'],
  ['PIT-37 (2023)', true, true, 'PIT-37_2023'],
  ['Żółw & Łoś', false, false, 'Zolw _ Los'],
  ['a\u00a0b\r\n\tc', false, false, 'abc'],
  ['???', false, false, '_'],
  ['', false, false, 'plik'],
])('makes a safe file name of %j', (title, underscores, noParentheses, name) => {
  expect(StringUtil.getSafeFileName(title, underscores, noParentheses)).toBe(name);
});

test.each<[unknown[], string]>([
  [['Długa', 5, '3', 'Kraków', 'Kraków', '30-001'], 'Długa 5/3, 30-001 Kraków'],
  [['Polna', 2, '', 'Zabierzów', 'Kraków', '32-080'], 'Zabierzów, Polna 2, 32-080 Kraków'],
  [[null, 12, null, 'Wola'], 'Wola 12'],
  [[null, null, null, null], ''],
])('writes the address %j in one line', (parts, address) => {
  expect(StringUtil.formatAddress(...(parts as [any, any, any, any]))).toBe(address);
});

test('cuts a text from the limit on', () => {
  expect(StringUtil.cutChars('x'.repeat(99))).toBe('x'.repeat(99));
  expect(StringUtil.cutChars('x'.repeat(100))).toBe(`${'x'.repeat(100)}...`);
});

test('trims blanks and the characters asked for', () => {
  expect(StringUtil.trim(' \r\n\t ')).toBe('');
  expect(StringUtil.trim(' ;a b; ', ';')).toBe('a b');
  expect(StringUtil.trim(null)).toBe('');
});

test('proposes a password with the characters asked for', () => {
  const password = StringUtil.randomPassword(10, 1, 3, 1);
  expect(password).toHaveLength(10);
  expect([/[!@#$%^&*]/g, /[A-Z]/g, /[1-9]/g, /[a-km-z]/g].map((group) => password.match(group)?.length)).toEqual([1, 3, 1, 5]);
  expect(StringUtil.randomPassword(3)).toMatch(/^[^a-z]{3}$/);
});

test.each<[string, boolean]>([
  ['Zielony!7', true],
  ['zielony!7', false],
  ['Zielony77', false],
  ['Żielony!7', false],
  ['Ziel!7a', false],
])('tells whether %s is a strong password', (password, strong) => {
  expect(StringUtil.validateGiodoPassword(password)).toBe(strong);
});

test('fills places and encodes slashes three times', () => {
  expect(StringUtil.replaceArgs('{0} z {1}, {0}', ['$&', 2])).toBe('$& z 2, {0}');
  expect(StringUtil.encodeURIComponent('PIT 36/L')).toBe('PIT%2036%25252FL');
});

test.each<[unknown, boolean]>([
  [0, false],
  ['0', true],
  ['null', false],
  ['', false],
  [undefined, false],
  [false, false],
  ['a', true],
])('tells whether %j is a text', (value, text) => {
  expect(TextUtils.isText(value)).toBe(text);
});
