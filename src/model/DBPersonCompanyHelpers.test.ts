/*
 * Checks the way of taxpayer data in both directions: from the fields of a form into a person's
 * record, and from a register's answer into the fields. A small form made anew by formOfPerson
 * serves the tests of the record. Plain objects with a getter and a setter stand in for fields
 * when an answer is shown. The last test covers the naming of address members.
 */
import { expect, test, vi } from 'vitest';
import { DBPersonCompany } from '#data/DBPersonCompany';
import type { BaseForm } from '#fields/BaseForm';
import { FormFieldDef } from '#fields/FormFieldDef';
import { DBForm } from './DBForm';
import { DBFormData } from './DBFormData';
import { DBPersonCompanyHelpers } from './DBPersonCompanyHelpers';
import { FormFields } from './FormFields';
import { TableGroupVO } from './TableGroupVO';

/** Fields of one person: two of them show the surname, one names an operation. */
function formOfPerson(): [DBFormData, FormFields] {
  const formData = new DBFormData();
  // The order of these keys becomes the order of the table's fields, so p2 counts over p1. p7
  // names no member and is left out by findFields.
  const members = { p1: 'nazwisko', p2: 'nazwisko', p3: 'PESEL', p4: 'RodzajPodatnika', p5: 'NIP', p6: 'serialize', p7: '' };
  for (const [id, field] of Object.entries(members)) {
    formData.addField(Object.assign(FormFieldDef.createDef(id), { field }));
  }
  formData.addTableGroup(Object.assign(new TableGroupVO('osoba1'), { fields: Object.keys(members) }));
  const values = { p1: 'Żak', p2: 'Żak-Nowak', p3: '', p4: '2', p5: '1234563218', p6: 'x', p7: 'x' };
  return [formData, Object.assign(new FormFields('37'), values)];
}

test('a person is filled in from the fields of a form, and keeps what the form does not tell', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const [formData, subform] = formOfPerson();
  const known = Object.assign(new DBPersonCompany(), { PESEL: '80010112340', nazwisko: 'Dąb', pierwszeImie: 'Jan' });
  const person = DBPersonCompanyHelpers.fillPersonCompanyData(formData, subform, known, 'osoba1', ['p5']);
  expect(person).toBe(known);
  // The empty p3 is filtered out, so the known PESEL stays; p5 is excluded, so NIP stays null; the
  // text '2' arrives as the number 2.
  expect(person).toMatchObject({
    nazwisko: 'Żak-Nowak',
    pierwszeImie: 'Jan',
    PESEL: '80010112340',
    NIP: null,
    RodzajPodatnika: 2,
  });
  // p6 offers 'x' for a member called serialize, and the record must keep its method.
  expect(person!.serialize).toBe(DBPersonCompany.prototype.serialize);
  expect(DBPersonCompanyHelpers.getFormFieldValue(new DBForm(), formData, subform, 'osoba1', 'nazwisko')).toBe('Żak-Nowak');
});

test('an unknown table of data gives nothing', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const [formData, subform] = formOfPerson();
  // Without a group the given person comes back unchanged, here null, and no record is created.
  expect(DBPersonCompanyHelpers.fillPersonCompanyData(formData, subform, null, 'osoba2')).toBeNull();
  expect(DBPersonCompanyHelpers.getFormFieldValue(new DBForm(), formData, subform, 'osoba2', 'NIP')).toBeUndefined();
});

test('fields show what a register knows, but never less than before', () => {
  const shown = (fields: Record<string, any>, excluded: string[] = [], onlyEmpty = false) => {
    const components = Object.entries(fields).map(([id, value]) => ({
      fieldDef: { id },
      value,
      getValue() {
        return this.value;
      },
      setValue(next: any) {
        this.value = next;
      },
    }));
    // REGON has a value, yet its field stays empty because getAllowedDanePodatnikaResult passes on
    // only names from PODATNIK_FIELDS.
    const answer = { Ulica: 'Nowa', Gmina: '', NrDomu: 0, REGON: '1', NIP: '1234563218' };
    const allowed = DBPersonCompanyHelpers.getAllowedDanePodatnikaResult(answer);
    // Spreading the array gives the keys '0', '1' and so on, which is enough because ids are read
    // from fieldDef.
    const form = { fieldsDict: { ...components } } as unknown as BaseForm;
    DBPersonCompanyHelpers.fillDanePodatnikaFormData(form, allowed, excluded, onlyEmpty);
    return components.map(({ value }) => value);
  };
  const fields = { Ulica: 'Stara', Gmina: 'Łódź', NrDomu: '7', REGON: '', NIP: 0 };
  expect(shown(fields)).toEqual(['Nowa', 'Łódź', '7', '', '1234563218']);
  // 'Stara' stays because it is not empty, NIP because it is excluded.
  expect(shown(fields, ['NIP'], true)).toEqual(['Stara', 'Łódź', '7', '', 0]);
});

// Other parts are joined with the kind, but the country is looked up, as its names follow no
// single pattern.
test.each([
  ['KodKraju', '', 'KodKraju'],
  ['KodKraju', 'Zameldowanie', 'krajZameldowanie'],
  ['KodKraju', 'Kor', 'KrajKor'],
  ['KodPocztowy', 'Dzial', 'KodPocztowyDzial'],
  ['Ulica', 'Meld', null],
  ['', 'Kor', null],
])('the part %j of the address %j is the member %s', (part, kind, member) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(DBPersonCompanyHelpers.getAdressFieldName(part, kind)).toBe(member);
});
