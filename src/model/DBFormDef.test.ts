/*
 * Checks how catalogue entries are loaded, ordered, searched and interpreted. Tests of the whole
 * catalogue send a prepared answer through the real load operation, with only the network call
 * replaced; the others set members directly on a single entry. The application type and the
 * catalogue are static state, so they are set or cleared around each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { LoadCollectionOperation } from '#data/LoadCollectionOperation';
import { BaseService } from '#net/BaseService';
import { Config } from '#settings/Config';
import { BriskoCollections } from './BriskoCollections';
import { DBFormData } from './DBFormData';
import { DBFormDef } from './DBFormDef';

/**
 * The mocked load reads this when it is called, so it has to be assigned before the operation
 * runs.
 */
let answer: object;

beforeEach(() => {
  Config.APP_TYPE = Config.APP_TYPE_ZELVO;
  vi.spyOn(BaseService, 'load').mockImplementation(async () => answer);
});

afterEach(() => {
  Config.APP_TYPE = null;
  DBFormDef.catalogue = null;
});

async function loadCatalogue(...entries: object[]) {
  answer = { version: '1022', defDruki: entries };
  // A new set of collections for each call keeps entries of one test out of the next.
  const { defDruki } = new BriskoCollections();
  await new LoadCollectionOperation(defDruki).asyncExecute();
  return defDruki;
}

/**
 * Object.assign goes through setters, so a value that an entry normalises, such as an empty
 * send_internet, is normalised here too. Members may also replace the id 1.
 */
const entry = (members: object): DBFormDef => Object.assign(new DBFormDef('1'), members);

test('the catalogue leads with the forms of the wizard, outdated ones come last, and is searched without diacritics', async () => {
  const catalogue = await loadCatalogue(
    { id: '1', symbol: 'NIP-7', title: 'NIP-7 Zgłoszenie', rank: 900 },
    { id: '2', symbol: 'PIT-37 (29)', title: 'PIT-37 (29)', rank: 500, creator_link: 'zelvo2022', date_to: '2022-12-31' },
    { id: '3', symbol: 'PIT-37 (30)', title: 'PIT-37 (30) Zeznanie', rank: 10, creator_link: 'zelvo2023', keywords: 'ŻÓŁĆ' },
    { id: '4', symbol: null, title: null, is_online_verified: '2', typ: 'x', getImageSource: 'x' },
  );
  // Entry 3 leads despite its rank of 10 against 900, because it belongs to the wizard. Entry 2
  // belongs to it as well, but its end date puts it last. Entry 4 shows that a null symbol and
  // title do not stop the load.
  expect(catalogue.map(({ id }) => id)).toEqual(['3', '1', '4', '2']);
  expect(catalogue.getItemById('3')).toMatchObject({
    clearTitle: 'Zeznanie',
    searchTitle: 'pit-37 (30) zeznanie zolc 3',
    isArchived: false,
  });
  // Without keywords their separator remains, hence the two spaces before the id.
  expect(catalogue.getItemById('1')!.searchTitle).toBe('nip-7 zgloszenie  1');
  expect(catalogue.findList('ZÓŁĆ')).toEqual([catalogue.getItemById('3')]);
});

test('lists of other forms hold those that the catalogue knows', async () => {
  const { source } = await loadCatalogue(
    { id: '1', attach_form: '2:1|3:2|9', main_attach_form: '3,2:x', actual_form: '3:7' },
    { id: '2', title: 'B', max_attachments: '-1', send_internet: '3' },
    { id: '3', title: 'C', max_attachments: '2' },
  );
  const [form] = source.filter(({ id }) => id === '1');
  // The limit comes from the listed form's own entry, not from the number after the colon: 2:1
  // gives -1. Form 9 is dropped because the catalogue lacks it.
  expect(form.getAttachments()).toMatchObject([
    { formId: '2', label: 'B', max_attachments: -1, send_internet: '3' },
    { formId: '3', label: 'C', max_attachments: 2, send_internet: '0' },
  ]);
  // Commas separate entries here as bars do above, and the listed order is kept.
  expect(form.getMainForms().map(({ formId }) => formId)).toEqual(['3', '2']);
  expect(form.getAttachment('3')?.label).toBe('C');
  expect(form.temp_archActualForm()?.title).toBe('C');
  expect(DBFormDef.isSupportedBriskoDBFormDefById('9')).toBe(false);
});

test.each([
  [{ creator_link: 'kreator-zelvo2021' }, { wizardZelvoRok: '2021', isWizardZelvoOnline: true }],
  [{ creator_link: 'zelvo2015' }, { isWizardZelvo: true, isWizardZelvoOnline: false }],
  [{ creator_link: 'e-faktura' }, { isEfakturaKsef: true, isWizardZelvo: false, isWizardZelvoOnline: false }],
  [{ send_internet: '' }, { send_internet: '0', isJPKformDef: false }],
  [{ send_internet: '9' }, { isJPKformDef: true, isExcludeFormDef: true }],
  [{ id: '33193540' }, { isInvoice: true }],
  [{ symbol: 'PIT-11 (29)' }, { temp_symbolSimple: 'PIT-11' }],
])('an entry with %o is recognised', (members, expected) => {
  expect(entry(members)).toMatchObject(expected);
});

test('validity is told with the days that are known', () => {
  expect(entry({}).temp_dateObInfo()).toBe('');
  const dated = entry({ date_from: '2024-02-10 00:00:00', date_to: '2024-12-31' });
  expect(dated.temp_dateObInfo()).toBe('Obowiązywał od <b>2024-02-10</b> do <b>2024-12-31</b>');
  // The flags are independent: one entry can be archived and new at once.
  expect([dated.getIsArchived(), dated.getIsNewForm(), dated.getInProduction()]).toEqual([true, true, false]);
  const coming = entry({ date_from: '2024-03-01' });
  expect([coming.getInProduction(), coming.getIsNewForm()]).toEqual([true, true]);
  expect(entry({ date_from: '2024-02-01' }).getIsNewForm()).toBe(false);
});

test('a copy of an entry has everything but the definition that was read for the first', () => {
  const first = entry({ send_internet: '1', rank: 5, formData: new DBFormData({}) });
  const copy = first.clone();
  // Form data hold the state of one open form, so a copy that shared them would share its values
  // and changes.
  expect(copy).toMatchObject({ id: '1', send_internet: '1', rank: 5, formData: null });
  expect(first.getImageSource()).toMatch(/\/files\/imagecache\/druk\/brisko\/1\/1\/1\.png\?v=1022$/);
});
