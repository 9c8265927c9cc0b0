import { expect, test } from 'vitest';
import {
  base64decode,
  base64encode,
  localDateFromUTC,
  localDateToUTC,
  parseBoolean,
  safeDecodeURI,
  safeMatch,
  safeParseInt,
} from './conversions';

test.each<[unknown, boolean, boolean]>([
  ['yes', true, false],
  ['TRUE', true, true],
  ['12', true, true],
  [12, true, true],
  [true, true, true],
  ['0', false, false],
  [0, false, false],
  ['false', false, false],
  ['', false, false],
  [null, false, false],
])('takes %j for %j, strictly for %j', (value, loose, strict) => {
  expect([parseBoolean(value), parseBoolean(value, false)]).toEqual([loose, strict]);
});

test('reads numbers and addresses as far as they go', () => {
  expect([safeParseInt('12px'), safeParseInt('px'), safeParseInt(null)]).toEqual([12, 0, 0]);
  expect([safeDecodeURI('a%20%C4%85'), safeDecodeURI('50%'), safeDecodeURI('%B1%20')]).toEqual(['a ą', '50%', '± ']);
});

test('gives back any text from Base64', () => {
  expect(base64encode('ąę')).toBe('xIXEmQ==');
  const text = `\uFEFF<?xml?>\0😀${'ż'.repeat(100_000)}`;
  expect(base64decode(base64encode(text))).toBe(text);
});

test('leads from local days to UTC and back', () => {
  const date = new Date(2024, 0, 1, 0, 30);
  expect(localDateToUTC(date, 12)).toBe(Date.UTC(2024, 0, 1, 12));
  expect(localDateFromUTC(date, 1, 2, 3)).toEqual(new Date(2023, 11, 31, 1, 2, 3));
  expect([safeMatch('a1b2', /\d/g), safeMatch('a', /\d/)]).toEqual([['1', '2'], '']);
});
