import { expect, onTestFinished, test, vi } from 'vitest';
import { DBProfile } from '#data/DBProfile';
import { StoredValue } from '#data/StoredValue';
import { guardCopies } from '#drive/encryption/guardCopies';
import { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { DaneKreatora } from '#pit/DaneKreatora';
import { journalOf, MARK } from '#util/Journal';
import { JournalStore } from '#util/JournalStore';
import { LocalStorageProxy } from '#util/LocalStorageProxy';
import { ownWindow } from '#util/ownWindow';
import { partEditions } from './partEditions';

const profile = (year: number) => StoredValue.write(Object.assign(new DBProfile(), { title: 'domyślny', year }));
const form = (members: object) => Object.assign(new DBForm(), members);
// Titles say nothing.
const PCC = StoredValue.write(form({ title: 'PIT-37' }));
const yearly = () => ({ title: 'PCC-3', extraData: new DaneKreatora('2023', 1, true) });
const RETURN = StoredValue.write(form(yearly()));
const DAMAGED = PCC.slice(0, -20);

/** What an earlier release has left of both editions. The profile "f" was made in the forms edition. */
const TOGETHER: Record<string, string> = {
  'settings.LAST_PROFILE_ID': 'r',
  'settings.LAST_PROFILE_ID-local': 'f',
  'settings.userEmail': 'jan@example.pl',
  'settings.KVD_ACCESS_TOKEN': 'token',
  'table.profiles.r': profile(2023),
  'table.profiles.f': profile(0),
  'table.forms.r.return': RETURN,
  'table.forms.r.damaged': DAMAGED,
  'table.forms.r.either': PCC,
  'table.forms.f.return2': RETURN,
  'table.forms.f.damaged2': DAMAGED,
  'table.forms.f.onDrive': PCC,
  'table.drive_notes.onDrive': '{"account":"jan@example.pl"}',
  'temp.formDelivery.sent': '{"service":"drive"}',
  'temp.formDelivery.return': '{"service":"local"}',
};
const [OF_FORMS, OF_RETURNS] = ['brisko/', ''];

async function withJournal<R>(prefix: string, step: (journal: JournalStore) => Promise<R>): Promise<R> {
  const journal = await JournalStore.open(journalOf(prefix));
  return step(journal).finally(() => journal.close());
}

async function begin(entries: Record<string, string>): Promise<void> {
  localStorage.clear();
  Object.assign(localStorage, entries);
  for (const prefix of [OF_FORMS, OF_RETURNS]) await withJournal(prefix, (journal) => journal['database'].clear('changes'));
}

/** What an edition finds when it has started: what its store has, and what that has missed. */
async function find(prefix: string): Promise<Record<string, string>> {
  const own = Object.entries<string>(localStorage).map(([key, value]) => [LocalStorageProxy.nameOf(key, prefix), value]);
  const { [MARK]: mark = 0, ...entries } = Object.fromEntries(own.filter(([name]) => name));
  const missed = await withJournal(prefix, (journal) => journal.readSince(Number(mark)));
  for (const { key, value } of missed.entries) {
    if (value === null) delete entries[key];
    else entries[key] = value;
  }
  return entries;
}

const findBoth = async () => ({ forms: await find(OF_FORMS), returns: await find(OF_RETURNS) });
test('each edition has what was made in it, and what may be of either one', async () => {
  await begin(TOGETHER);
  // An encrypted account has them sealed, in both editions.
  await guardCopies();
  const typed = { return: 'r', new: 'r', other: 'd' };
  for (const [id, profile_id] of Object.entries(typed)) DBHelpers.saveTempEditForm(form({ ...yearly(), id, profile_id }));
  LocalStorageProxy.guard = null;
  onTestFinished(() => void (LocalStorageProxy.guard = null));
  await partEditions();
  const { forms, returns } = await findBoth();
  const copies = (id: string) => ['formJSON', 'formXML'].map((part) => `temp.${part}.${id}.${ownWindow()}`);
  const inBoth = ['settings.userEmail', 'settings.KVD_COPY_KEY', 'temp.lastTempFormID', 'table.profiles.r', 'table.profiles.f'];
  inBoth.push('table.forms.r.either', 'table.forms.f.onDrive');
  const ofReturns = ['settings.LAST_PROFILE_ID', 'settings.KVD_ACCESS_TOKEN', 'table.drive_notes.onDrive'];
  ofReturns.push('table.forms.r.return', 'table.forms.r.damaged', 'temp.formDelivery.return');
  const ofForms = ['settings.LAST_PROFILE_ID-local', 'table.forms.f.return2', 'table.forms.f.damaged2', 'temp.formDelivery.sent'];
  expect(Object.keys(returns).sort()).toEqual([...inBoth, ...ofReturns, ...copies('return'), ...copies('new')].sort());
  expect(Object.keys(forms).sort()).toEqual([...inBoth, ...ofForms, ...copies('other')].sort());
});

test('where the forms edition was alone it takes everything along', async () => {
  const { 'settings.LAST_PROFILE_ID': _, ...alone } = TOGETHER;
  await begin({ ...alone, 'kavel-cookie-28': '1' });
  await partEditions();
  expect(await findBoth()).toEqual({ forms: alone, returns: { 'kavel-cookie-28': '1' } });
});

test('where the forms edition was never used nothing is its own, also what is typed for a profile that is gone', async () => {
  await begin({ 'settings.LAST_PROFILE_ID': 'r', 'table.profiles.r': profile(2023) });
  DBHelpers.saveTempEditForm(form({ ...yearly(), id: 'new', profile_id: 'gone' }));
  const before = { ...localStorage };
  await partEditions();
  expect({ ...localStorage }).toEqual(before);
});

test('a browser without databases parts them, too', async () => {
  await begin(TOGETHER);
  await partEditions();
  const expected = await findBoth();
  await begin(TOGETHER);
  vi.stubGlobal('indexedDB', undefined);
  onTestFinished(() => void vi.unstubAllGlobals());
  await partEditions();
  vi.unstubAllGlobals();
  expect(await findBoth()).toEqual(expected);
});

/** Lets the browser write only so often: what comes then is lost. */
function killAfter(writes: number): { left: number } {
  const life = { left: writes };
  for (const [owner, name] of [
    [Storage.prototype, 'setItem'],
    [Storage.prototype, 'removeItem'],
    [JournalStore.prototype, 'write'],
  ] as [any, string][]) {
    const write = owner[name];
    vi.spyOn(owner, name).mockImplementation(function (this: any, ...args) {
      return life.left-- > 0 ? write.apply(this, args) : undefined;
    });
  }
  return life;
}

test.each(['together', 'alone'])('killed at any moment it loses nothing, and nothing is there twice (%s)', async (where) => {
  const { 'settings.LAST_PROFILE_ID': trace, ...alone } = TOGETHER;
  const entries = where === 'alone' ? alone : TOGETHER;
  await begin(entries);
  await partEditions();
  const expected = await findBoth();
  for (let writes = 0; ; writes++) {
    await begin(entries);
    const life = killAfter(writes);
    await partEditions();
    vi.restoreAllMocks();
    if (life.left >= 0) break;
    await partEditions();
    expect(await findBoth(), `after ${writes} writes`).toEqual(expected);
  }
});

test('a browser that has lost its last minute gets nothing back that has left', async () => {
  await begin(TOGETHER);
  await partEditions();
  const expected = await findBoth();
  await withJournal(OF_FORMS, (journal) =>
    journal.write([{ key: 'table.forms.f.return2', value: 'changed since' }], Date.now() + 1),
  );
  localStorage.clear();
  Object.assign(localStorage, TOGETHER);
  await partEditions();
  expect(await findBoth()).toEqual({
    ...expected,
    forms: { ...expected.forms, 'table.forms.f.return2': 'changed since' },
  });
});

test('a full store keeps everything', async () => {
  const value = 'x'.repeat(1_200_000);
  await begin({
    'settings.LAST_PROFILE_ID-local': 'f',
    'table.forms.f.a': value,
    'table.forms.f.b': value,
    'table.forms.f.c': value,
  });
  // The browser's store had no room for the last one.
  await withJournal(OF_RETURNS, (journal) =>
    journal.write([{ key: 'table.forms.f.d', value: value + value, isRefused: true }], 1),
  );
  await partEditions();
  const { forms, returns } = await findBoth();
  expect(returns).toEqual({});
  const lengths = Object.fromEntries(Object.entries(forms).map(([key, { length }]) => [key, length]));
  expect(lengths).toEqual({
    'settings.LAST_PROFILE_ID-local': 1,
    ...Object.fromEntries(['a', 'b', 'c'].map((id) => [`table.forms.f.${id}`, value.length])),
    'table.forms.f.d': 2 * value.length,
  });
});
