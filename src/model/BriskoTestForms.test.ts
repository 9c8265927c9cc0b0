import { expect, test } from 'vitest';
import { BriskoTestForms } from './BriskoTestForms';
import { DBFormDef } from './DBFormDef';

test('the forms to test leave out those of wizards and records, by their exact symbols', () => {
  const make = (symbol: string, wizard_published = '0') =>
    Object.assign(new DBFormDef(symbol), { symbol, wizard_published, is_online_verified: '1' });
  const defs = [make('PCC-3 (6)', '1'), make('PIT-37 (30)'), make('FVAT(br) '), make('FVAT(br)'), make('EF')];
  const list = (wanted = {}) => JSON.parse(BriskoTestForms.logDrukList4Autotest(defs, wanted)).map(({ id }: DBFormDef) => id);
  expect(list()).toEqual(['PCC-3 (6)', 'FVAT(br)']);
  expect(list({ onlineVerified: true, withWizard: true })).toEqual(['PCC-3 (6)']);
});
