import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { XMLUtil } from '#data/XMLUtil';
import { DBFormData } from '#model/DBFormData';
import { bytesToText } from '#util/conversions';
import { readZip } from '#util/readZip';
import { packages, pagePictures } from './packages';

// Fields ask for the kind of device.
beforeAll(() => vi.stubGlobal('navigator', { platform: '', userAgent: '' }));
afterAll(() => vi.unstubAllGlobals());

/** The package of a form as the application reads it. */
async function load(id: string): Promise<DBFormData> {
  const files = readZip(await (await packages().request(`/?user=1&formid=${id}&ver=1&type=mobile`)).arrayBuffer());
  const data = new DBFormData();
  for (const name of [`${id}.xml`, 'xml.wizard'])
    XMLUtil.deserializeXML(bytesToText(files[name]), ({ doc }) => data.deserializeFromXML(doc));
  data.updateSectionFields();
  return data;
}

test.each([
  ['33270634', 'pW12_5_subfield_1', 'Skala podatkowa: dochód'],
  ['34563769', 'p9', 'Numer KRS'],
  ['2421412', 'upo_id', 'Numer referencyjny'],
  ['90100306', 'p53', 'Kwota podatku do zapłaty'],
  ['17037943', 'suma', 'Razem'],
  ['90101000', 'p1000', 'Razem'],
  ['90003730', 'p_145', 'Do zwrotu'],
])('the package of %s has its fields on the page and by section', async (id, field, label) => {
  const data = await load(id);
  expect(data.getFieldById(field)).toMatchObject({ label, wizard: true });
  for (const { fields, width, height } of data.pages.source)
    expect(fields.source.every((one) => one.x! + one.width! <= width! && one.y! + one.height! <= height!)).toBe(true);
  expect(data.sections.source.flatMap((section) => section.fields.source).some((candidate) => candidate.id === field)).toBe(true);
});

test.each(['', '1', '__proto__', '10781030'])('there is no package of "%s"', async (id) => {
  expect((await packages().request(`/?formid=${id}`)).status).toBe(404);
});

test('pages have pictures', async () => {
  const ask = (path: string) => pagePictures().request(path);
  const picture = await ask('/druk_pdf/brisko/6/90100306/1.png?v=1022');
  expect(picture.headers.get('Content-Type')).toContain('image/svg+xml');
  expect(await picture.text()).toContain('4. Data dokonania czynności');
  expect((await ask('/druk_pdf/brisko/6/90100306/9.png')).status).toBe(404);
  // An attachment that the wizard fills in is in the catalogue, too.
  expect(await (await ask('/druk_pdf/brisko/0/10781030/1.png')).text()).toContain('PIT/BR');
});
