import { expect, test } from 'vitest';
import { base64encode } from '#util/conversions';
import { restoreStorage } from './restoreStorage';

const fileOf = (values: Record<string, string>) =>
  JSON.stringify(Object.fromEntries(Object.entries(values).map(([key, value]) => [key, base64encode(value)])));

test('the values of a service-data file take the place of all others, but for the drive of their user', () => {
  localStorage.setItem('settings.userEmail', 'ja@example.com');
  const values = {
    'settings.menuOpen': 'żółw',
    forms: '1',
    'settings.KVD_ENABLED': 'true',
    'settings.KAVEL_DRIVE_USER_MAIL': 'x',
  };
  restoreStorage(fileOf({ ...values, other: 'x' }));
  expect({ ...localStorage }).toEqual({ 'settings.menuOpen': 'żółw', forms: '1' });
});

test.each([
  ['is none', '<html>'],
  ['is damaged', '{"settings.menuOpen":"%%%"}'],
  ['does not fit', fileOf({ 'table.forms.1': 'x'.repeat(6_000_000) })],
])('a file that %s changes nothing', (_name, text) => {
  localStorage.setItem('table.forms.1', 'return');
  expect(() => restoreStorage(text)).toThrow();
  expect({ ...localStorage }).toEqual({ 'table.forms.1': 'return' });
});
