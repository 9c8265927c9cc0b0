/*
 * Checks the settings FieldTypesUtil puts into a field definition and how it aligns a field. The
 * table of types compares only the settings a row names, so other members of a definition can
 * change unnoticed. In the caching test the order of calls matters, as later lines reuse the
 * definitions made by earlier ones.
 */
import { expect, test } from 'vitest';
import { ValidationUtil } from '#checks/ValidationUtil';
import { FieldTypes } from './FieldTypes';
import { FieldTypesUtil } from './FieldTypesUtil';

// In the second row the format brings the limit down from 4 to 2, while the key check for digits
// stays.
test.each<[string, string, object]>([
  [FieldTypes.ROK, '', { maxChars: 4 }],
  [FieldTypes.ROK, '2_cyfry', { maxChars: 2, keyValidator: ValidationUtil.checkNumberKey }],
  [FieldTypes.DATA, 'rrrr-mm-dd', { prompt: 'RRRR-MM-DD', format: 'rrrr-mm-dd', validator: ValidationUtil.validateDate }],
  [FieldTypes.DATA_URODZENIA, '', { prompt: 'DD-MM-RRRR', format: 'DD-MM-YYYY', maxChars: 10 }],
  [FieldTypes.PESEL, '', { inputType: 'text', maxChars: 11, label: 'PESEL' }],
  [FieldTypes.KWOTA, '', { type: FieldTypes.KWOTA, style: expect.objectContaining({ textAlign: 'right' }) }],
  ['inny', '', { type: 'inny', style: expect.objectContaining({ textAlign: 'left' }) }],
])('knows the settings of %s with the format "%s"', (type, format, settings) => {
  expect(FieldTypesUtil.getFieldDefByType(type, true, format)).toMatchObject(settings);
});

test('gives a new definition, a shared one or the one it is given', () => {
  const shared = FieldTypesUtil.getFieldDefByType('nip', false);
  expect(FieldTypesUtil.getFieldDefByType('nip', false)).toBe(shared);
  expect(FieldTypesUtil.getFieldDefByType('nip', false, 'nip_polski')).not.toBe(shared);
  const fresh = FieldTypesUtil.getFieldDefByType('nip');
  expect(fresh).not.toBe(shared);
  // The given definition wins over fresh = false and is changed in place, so the check it held for
  // 'nip' becomes null.
  expect(FieldTypesUtil.getFieldDefByType('nrprawojazdy', false, '', fresh)).toBe(fresh);
  expect(fresh).toMatchObject({ type: 'nrprawojazdy', validator: null });
  expect(FieldTypesUtil.getFieldDefByType(null)).toBeNull();
});

// An alignment passed as the fourth argument beats the type: 'k' alone goes right, with 'left' it
// goes left.
test.each<[Parameters<typeof FieldTypesUtil.determineTextAlign>, string]>([
  [['k', '', '', 'left'], 'left'],
  [['k'], 'right'],
  [['text', '', 'do_prawej'], 'right'],
  [['multi', 'fun'], 'left'],
  [['multi', 'multi_pesel_data'], 'center'],
  [['text', '', '', '', 'justify'], 'justify'],
])('aligns %j', (field, align) => {
  expect(FieldTypesUtil.determineTextAlign(...field)).toBe(align);
});
