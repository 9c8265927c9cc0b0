import { expect, test } from 'vitest';
import { EDEK_XML_FIELDS } from '#pit/checkDeclaration';
import { CURRENT_YEAR } from '#settings/taxYears';
import { catalogue, yearlyForms } from './catalogue';

test.each(Object.values(yearlyForms))('it is known where the newest $name tells what is to be paid', ({ name, variants }) => {
  // Without it a declaration would be sent whose result nobody has checked.
  const where = 'its result positions in EDEK_XML_FIELDS of pit/checkDeclaration';
  expect(Object.keys(EDEK_XML_FIELDS), where).toContain(`${name} (${variants[CURRENT_YEAR]})`);
});

test.each([
  ['PCC-3 (6)', 'pcc3'],
  ['PCC-3/A', 'pcc 3a'],
  ['PIT-36L (20)', 'pit36l'],
  ['ZUS DRA', 'zusdra'],
])('%s is found by "%s", as people type it', (symbol, typed) => {
  const { keywords } = catalogue.find((entry) => entry.symbol === symbol)!;
  expect(keywords!.toLowerCase()).toContain(typed);
});
