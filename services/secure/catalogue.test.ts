import { expect, test } from 'vitest';
import { EDEK_XML_FIELDS } from '#pit/checkDeclaration';
import { CURRENT_YEAR } from '#settings/taxYears';
import { yearlyForms } from './catalogue';

test.each(Object.values(yearlyForms))('it is known where the newest $name tells what is to be paid', ({ name, variants }) => {
  // Without it a declaration would be sent whose result nobody has checked.
  expect(Object.keys(EDEK_XML_FIELDS)).toContain(`${name} (${variants[CURRENT_YEAR]})`);
});
