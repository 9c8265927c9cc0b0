/*
 * Exercises the path from a definition's XML to a form ready to check: pages and their fields are
 * read first, wizard sections then alter those fields, and validation runs over the result. Each
 * test builds its own form data from a small inline document, so no state passes between them.
 */
import { expect, test, vi } from 'vitest';
import { XMLReader } from '#util/XMLReader';
import { DBFormData } from './DBFormData';
import { type FieldError, FormFields } from './FormFields';
import { TableGroupVO } from './TableGroupVO';

function read(content: string): DBFormData {
  // The constructor only stores the document; pages and sections stay empty until
  // deserializeFromXML runs.
  const formData = new DBFormData(XMLReader.read(`<doc>${content}</doc>`).doc);
  formData.deserializeFromXML(formData.doc);
  return formData;
}

test('pages bring their fields, sizes and ids for fields without one', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const formData = read(`
    <page width="1240" height="x" format="A4">
      <field type="t"/><field type="k"/><field id="p3" type="t"/><field type="t"/><field>no field</field>
    </page>
    <page><field type="t" x="5"><help>Pomoc</help><validation>p3</validation></field></page>`);
  const [first, second] = formData.pages.source;
  expect(first).toMatchObject({ id: 1, width: 1240, height: 0, format: 'A4' });
  // The last number counts only fields that lack an id: p3 uses none up, so the field after it is
  // t_1_2, not t_1_3. The element that holds only text yields no field.
  expect(first.fields.map(({ id }) => id)).toEqual(['t_1_0', 'k_1_1', 'p3', 't_1_2']);
  expect(second.fields.source).toMatchObject([{ id: 't_2_0', x: 5, help: 'Pomoc', validation: 'p3' }]);
  expect(formData.getFieldById('p3')?._owner).toBe(first);
});

test('the options of a radio group share a hidden field', () => {
  const formData = read(`<page>
    <field id="p7_1" type="radio"/><field id="p7_2" type="radio"/><field id="f" type="funk" group_id="g" default_value="1"/>
  </page>`);
  expect(formData.getFieldGroupById('p7_')?.map(({ id }) => id)).toEqual(['p7_1', 'p7_2']);
  expect(formData.getFieldById('p7_')).toMatchObject({ type: 'radio_group', visible: false });
  // The second option finds the group already made, so p7_ is registered once.
  expect(formData.fields.source.filter(({ id }) => id === 'p7_')).toHaveLength(1);
  expect(formData.pages.source[0].fields.map(({ id }) => id)).toContain('p7_');
  // A field of type funk keeps its group_id but opens no radio group.
  expect(formData.getFieldGroupById('g')).toBeNull();
});

test('wizard sections open with the first one and change the fields of the pages', () => {
  const formData = read(`
    <page><field id="p1" type="t" visible="0" align="right" label="A"/></page>
    <section label="Dane podatnika (1)"><field id="p1" type="t" label="B" deletePoz="1"/><field id="x" type="t"/></section>
    <section url="dalej"/><section collapsed="false"/>`);
  // Only a section that says nothing gets the default, open for the first and collapsed after it;
  // the third stays open because it says so.
  expect(formData.sections.map(({ collapsed }) => collapsed)).toEqual([false, true, false]);
  expect(formData.sections.map((section) => section.getURL())).toEqual(['dane_podatnika_1', 'dalej', 'plik']);
  formData.updateSectionFields();
  // The section's XML is read over the page's own field, so label B replaces A, while align is set
  // to left afterwards.
  expect(formData.getFieldById('p1')).toMatchObject({ visible: true, label: 'B', wizard: true, align: 'left', deletePoz: true });
  expect(formData.fields.map(({ id }) => id)).toEqual(['p1', 'x']);
});

test('a check of the whole form lists the first message of each field, by place and group of data', () => {
  const formData = read(`<page>
    <field id="p12" type="t" required="1"/>
    <field id="p3" type="t" required="1" table="osoba" table_number="1"/>
    <field id="p4_a" type="t" required="1" table="osoba" table_number="1"/>
    <field id="p1" type="t" required="1"/><field id="nazwa" type="t" required="1" label="Nazwa firmy"/>
  </page>`);
  formData.addTableGroup(new TableGroupVO('osoba1', 'Podatnik'));
  const values = new FormFields('1');
  values.setValue('p1', 'x');
  const errors: FieldError[] = [];
  formData.validateFields(values, errors);
  // Errors come in the order of the fields, whereas errorFields below is sorted by place. The
  // place moves on before a field is checked, so p1, though filled in, passes its place to nazwa,
  // which thus leads. The group takes the place of its first failing field, p3, ahead of p12.
  expect(errors.map(({ id }) => id)).toEqual(['p12', 'p3', 'p4_a', 'nazwa']);
  // What has no number stands where the form has it.
  expect(values.errorFields).toMatchObject([
    { label: 'Nazwa firmy' },
    { id: 'group_osoba1', group: true, label: 'Podatnik', errorFields: [{ label: '3' }, { label: '4 a' }] },
    { id: 'p12', label: '12', error: 'Wypełnienie tego pola jest wymagane' },
  ]);
});
