import { FORMS_PREFIX } from '#core/edition';
import { StoredValue } from '#data/StoredValue';
import { SettingsModel } from '#settings/SettingsModel';
import { AsyncUtil } from '#util/AsyncUtil';
import { journalOf, MARK } from '#util/Journal';
import { JournalStore } from '#util/JournalStore';
import { LocalStorageProxy } from '#util/LocalStorageProxy';
import { type Choice, chooseDocuments, chooseSettings, type Entries, isShared, TRACE } from './chooseEntries';

/** Milliseconds that the disk has to answer. */
const PATIENCE = 20_000;

/** An entry that the forms edition gets. */
interface Step {
  key: string;
  value: string;
  isMoved: boolean;
}

/**
 * Earlier releases kept what both editions have under the same keys: the forms edition gets its own ones. Wherever this is interrupted
 * every entry is in one place or the other, and the next start goes on.
 */
export async function partEditions(): Promise<void> {
  const stored = readStore('');
  if (!chooseSettings(stored).size && !chooseDocuments(stored).size) return;
  await (navigator.locks ? navigator.locks.request('partEditions', part) : part());
}

async function part(): Promise<void> {
  const together = await readAll('');
  const settings = plan(chooseSettings(together), together, readStore(FORMS_PREFIX));
  // While its traces are there the next start begins anew.
  place(settings.filter(({ key }) => !key.startsWith(TRACE)));
  const hasLogin = settings.some(({ key }) => key === 'settings.KVD_ACCESS_TOKEN');
  if (isShared(together) && hasLogin) put(`${FORMS_PREFIX}settings.${SettingsModel.SHARED_LOGIN}`, 'true');
  // Of a sealed copy nobody could tell what it is.
  if (isShared(together) && SettingsModel.getProperty(SettingsModel.COPY_KEY)) {
    await import('#drive/encryption/guardCopies').then(({ guardCopies }) => guardCopies());
  }
  const documents = plan(chooseDocuments(together), together, await readAll(FORMS_PREFIX));
  if (documents.length) await placeSafely(documents, 1 + Math.max(Date.now(), readMark(together)));
  place(settings.filter(({ key }) => key.startsWith(TRACE)));
}

function plan(choice: Choice, together: Entries, own: Entries): Step[] {
  return [...choice].flatMap(([key, fate]) => {
    const value = together.get(key)!;
    const known = own.get(key);
    const isMoved = fate === 'moved';
    if (known === undefined || known === value) return { key, value, isMoved };
    // A page of the earlier release was still open and has gone on.
    if (isMoved && key.startsWith('temp.')) return { key, value, isMoved };
    if (!key.startsWith('table.forms.')) return { key, value: known, isMoved };
    return isMoved && StoredValue.readVersion(value) > StoredValue.readVersion(known) ? { key, value, isMoved } : [];
  });
}

/** The disk has the entries before they leave their place, also those for which the browser's store has no room. */
async function placeSafely(steps: Step[], time: number): Promise<void> {
  const refused = steps.map(({ key, value }) => ({ key, value, isRefused: true }));
  const gone = steps.flatMap(({ isMoved, key }) => (isMoved ? { key, value: null } : []));
  const isKept = await withJournal(FORMS_PREFIX, (journal) => journal.write(refused, time));
  if (isKept) await withJournal('', (journal) => journal.write(gone, time));
  const placed = place(steps, isKept);
  if (isKept) await withJournal(FORMS_PREFIX, (journal) => journal.write(placed, time));
}

/** Gives those for which the browser's store had room. */
function place(steps: Step[], isKept = false): Step[] {
  return steps.filter(({ isMoved, key, value }) => {
    const isPlaced = put(FORMS_PREFIX + key, value);
    if (!isMoved) return isPlaced;
    localStorage.removeItem(key);
    // There may have been no room for both.
    if (isPlaced || put(FORMS_PREFIX + key, value)) return true;
    if (!isKept) put(key, value);
    return false;
  });
}

function put(key: string, value: string): boolean {
  try {
    localStorage.setItem(key, value);
    return true;
  } catch {
    return false;
  }
}

/** What the browser's store has, and what it has missed. */
async function readAll(prefix: string): Promise<Map<string, string>> {
  const entries = readStore(prefix);
  if (!(await inTime(() => hasJournal(prefix)))) return entries;
  await withJournal(prefix, async (journal) => {
    const missed = await journal.readSince(readMark(entries));
    for (const { key, value } of missed.entries) {
      if (value !== null) entries.set(key, value);
      else if (entries.delete(key)) localStorage.removeItem(prefix + key);
    }
  });
  return entries;
}

/** Opening a journal would make one. Older browsers do not tell what there is. */
async function hasJournal(prefix: string): Promise<boolean> {
  const databases = await indexedDB.databases?.();
  return !databases || databases.some(({ name }) => name === journalOf(prefix));
}

function withJournal(prefix: string, step: (journal: JournalStore) => Promise<void>): Promise<boolean> {
  return inTime(async () => {
    const journal = await JournalStore.open(journalOf(prefix));
    await step(journal).finally(() => journal.close());
    return true;
  });
}

/** False where the browser has no journals, or its disk does not answer: then its store does alone. */
async function inTime(work: () => Promise<boolean>): Promise<boolean> {
  const failed = (error: unknown) => {
    console.warn('partEditions', error);
    return false;
  };
  return Promise.race([work().catch(failed), AsyncUtil.asyncSetTimeout(PATIENCE).then(() => false)]);
}

function readStore(prefix: string): Map<string, string> {
  const names = Object.keys(localStorage).map((key) => [LocalStorageProxy.nameOf(key, prefix), localStorage[key]]);
  return new Map(names.filter((entry): entry is [string, string] => Boolean(entry[0])));
}

const readMark = (entries: Entries) => Number(entries.get(MARK)) || 0;
