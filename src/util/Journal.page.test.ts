import { expect, onTestFinished, test, vi } from 'vitest';
import { Journal } from './Journal';
import { LocalStorageProxy } from './LocalStorageProxy';

const KEY = 'table.forms.p.a';

/** The browser is killed before it has written its store: the next start finds it as it was. */
async function kill(stored: object = {}): Promise<void> {
  localStorage.clear();
  LocalStorageProxy.refused.clear();
  for (const [key, value] of Object.entries(stored)) localStorage.setItem(key, value);
  await Journal.start();
}

/** However long a busy disk takes: the journal itself waits no longer than people do. */
async function kept(): Promise<void> {
  do await Journal.kept();
  while (Object.keys(localStorage).some((key) => key.startsWith('journal.')));
}

test('a start gives the store what it has missed, removals too, and nothing that it has had', async () => {
  await Journal.start();
  LocalStorageProxy.setItem(KEY, 'first');
  await kept();
  const before = { ...localStorage };
  LocalStorageProxy.setItem(KEY, 'second');
  LocalStorageProxy.setItem('temp.formXML.a', 'typed');
  LocalStorageProxy.removeItem('temp.formXML.a');
  await kept();
  await kill({ ...before, 'temp.formXML.a': 'typed' });
  expect([LocalStorageProxy.getItem(KEY), LocalStorageProxy.getItem('temp.formXML.a')]).toEqual(['second', null]);

  // The browser was killed before the journal had noted it.
  await kill({ ...localStorage, [KEY]: 'third' });
  expect(LocalStorageProxy.getItem(KEY)).toBe('third');

  LocalStorageProxy.setItem('temp.formXML.b', 'typed by somebody else');
  LocalStorageProxy.removeItem(KEY);
  await kept();
  // What somebody has removed does not come back.
  await kill({ [KEY]: 'third' });
  expect(LocalStorageProxy.getKeys().filter((key) => key !== 'journal')).toEqual(['temp.formXML.b']);
});

test('what a page was writing to the disk when it ended is written by the next one', async () => {
  const ended = 'temp.formXML.ended';
  await kill({ [ended]: 'typed', 'journal.ended': ended });
  await kept();
  await kill();
  expect(LocalStorageProxy.getItem(ended)).toBe('typed');
});

test('what finds no room in the store is kept all the same, and sealed where the store is', async () => {
  await kill();
  const guard = { seal: (_key: string, text: string) => `sealed:${btoa(text)}`, open: (text: string) => atob(text.slice(7)) };
  LocalStorageProxy.guard = guard;
  onTestFinished(() => void (LocalStorageProxy.guard = null));
  const { setItem } = Storage.prototype;
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (this: Storage, key, value) {
    if (key === KEY) throw new DOMException('full', 'QuotaExceededError');
    setItem.call(this, key, value);
  });
  LocalStorageProxy.setItem(KEY, 'Kowalska');
  await kept();
  LocalStorageProxy.guard = null;
  // The page ended while it was written, and the one after it is killed as well.
  await kill({ ...localStorage, 'journal.ended': KEY });
  await kept();
  await kill({ ...localStorage });
  expect(LocalStorageProxy.getItem(KEY)).toBe(null);
  LocalStorageProxy.guard = guard;
  expect(LocalStorageProxy.getItem(KEY)).toBe('Kowalska');
});

test('every window reads what was written last, also when the store has refused it', async () => {
  await kill({ [KEY]: 'first' });
  const other = new BroadcastChannel('journal');
  onTestFinished(() => other.close());
  const told: unknown[] = [];
  other.onmessage = ({ data }) => told.push(data);
  other.postMessage([KEY, 'second']);
  await expect.poll(() => LocalStorageProxy.getItem(KEY)).toBe('second');
  localStorage.setItem(KEY, 'third');
  other.postMessage([KEY, null]);
  await expect.poll(() => LocalStorageProxy.getItem(KEY)).toBe('third');

  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });
  LocalStorageProxy.setItem(KEY, 'fourth');
  full.mockRestore();
  LocalStorageProxy.setItem(KEY, 'fifth');
  await expect
    .poll(() => told)
    .toEqual([
      [KEY, 'fourth'],
      [KEY, null],
    ]);
});

test('a connection that the browser has ended is followed by another', async () => {
  await kill();
  const transaction = vi.spyOn(IDBDatabase.prototype, 'transaction');
  LocalStorageProxy.setItem(KEY, 'first');
  await kept();
  (transaction.mock.contexts[0] as IDBDatabase).close();
  LocalStorageProxy.setItem(KEY, 'second');
  await kept();
  await kill();
  expect(LocalStorageProxy.getItem(KEY)).toBe('second');
});

test('where the browser refuses the database, the store does alone', async () => {
  vi.spyOn(IDBDatabase.prototype, 'transaction').mockImplementation(() => {
    throw new DOMException('', 'InvalidStateError');
  });
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });
  LocalStorageProxy.setItem(KEY, 'new');
  await kept();
  expect(LocalStorageProxy.getItem(KEY)).toBe(null);
  full.mockRestore();
  LocalStorageProxy.setItem(KEY, 'new');
  expect(LocalStorageProxy.getItem(KEY)).toBe('new');
});
