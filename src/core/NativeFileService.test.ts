/*
 * Tests the file service against a phone shell that lives in memory. Entries made by entryAt read
 * and write the shared record of files, and each of their steps first asks whether it is the one
 * that has to fail. The hook builds files, shell and spies anew for each test, and the tests then
 * choose the platform through the Config flags.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Config } from '#settings/Config';
import { Dialogs } from '#ui/Dialogs';
import { type PhoneShell, type ShellEntry, type ShellFiles, shell } from '#util/shell';
import { NativeFileService } from './NativeFileService';

/** The device's files by their addresses, and the step that fails with a code. */
let stored: Record<string, string>;
let failing: { step: string; code?: number };
let notify: ReturnType<typeof vi.fn>;

/**
 * Looks at the failing step when it is called, so a test can change it halfway and the entries
 * already made follow.
 */
const fail = (step: string) => (failing.step === step ? Promise.reject({ code: failing.code }) : Promise.resolve());

function entryAt(path: string): ShellEntry {
  // The address is encoded while the record keeps the plain path, so "sd/a b.xml" is stored as
  // such but addressed as "sd/a%20b.xml".
  return {
    address: encodeURI(path),
    getFolder: (name) => fail('folder').then(() => entryAt(`${path}/${name}`)),
    // One slash at the end is dropped first: "sd/Download/" and "sd/Download" lead to the same
    // file path.
    getFile: (name) => fail('file').then(() => entryAt(`${path.replace(/\/$/, '')}/${name}`)),
    createWriter: async () => {
      await fail('writer');
      const write = async (content: Blob) => {
        await fail('write');
        // The type is kept in front of the content, so that a test can check both in one string.
        stored[path] = `${content.type}: ${await content.text()}`;
      };
      return { write };
    },
    readText: () => fail('read').then(() => stored[path]),
  };
}

beforeEach(() => {
  stored = { 'app/www/data/a.json': '{"a":1}', 'app/www/data/b.json': '{' };
  failing = { step: '' };
  const files: ShellFiles = {
    folders: { application: 'app', data: 'data', external: 'sd/', synced: 'cloud' },
    resolve: (address) => fail('resolve').then(() => entryAt(address)),
    share: vi.fn(() => fail('share')),
    open: vi.fn(() => fail('open')),
    reportError: vi.fn(),
  };
  notify = vi.spyOn(Dialogs, 'showNotify').mockImplementation(() => {}) as never;
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // Takes over the rest of the default shell and replaces its files alone.
  const phoneShell: PhoneShell = { ...shell(), files };
  Object.assign(globalThis, { phoneShell });
  // Vitest runs a function returned from beforeEach after the test. It takes the shell away and
  // clears both platform flags, on which the next test relies.
  return () => {
    delete (globalThis as { phoneShell?: unknown }).phoneShell;
    Object.assign(Config, { IS_ANDROID: false, IS_IOS: false });
  };
});

/**
 * Success and failure both resolve the promise, with the path or the message. A test has to set a
 * platform flag first: without one neither callback is called and the promise stays pending.
 */
const saveFile = (internal?: boolean) =>
  new Promise<string>((resolve) => NativeFileService.saveBinaryData('mój PIT.pdf', 'abc', resolve, resolve, internal));

test('a file is saved where the device keeps those of its user', async () => {
  Config.IS_ANDROID = true;
  expect([await saveFile(), await saveFile(true)]).toEqual(['sd/Download/mój PIT.pdf', 'data/mój PIT.pdf']);
  Object.assign(Config, { IS_ANDROID: false, IS_IOS: true });
  expect(await saveFile()).toBe('cloud/zelvo/mój PIT.pdf');
  // Three saves went to three different paths; the two JSON files from the hook do not match the
  // filter.
  expect(Object.values(stored).filter((content) => content === 'text/plain: abc')).toHaveLength(3);
});

// Each row breaks one step of the save and expects the message to name that step. Code 3 is not
// among the known ones, so its message carries the raw error instead.
test.each([
  ['resolve', 1, /^Błąd podczas dostępu do katalogu root: A required file .* code:1$/],
  ['folder', 2, /^Błąd podczas tworzenia katalogu Download: Access .* code:2$/],
  ['file', 12, /^Błąd podczas tworzenia pliku mój PIT.pdf: The file .* code:12$/],
  ['writer', 3, /^Błąd podczas tworzenia FileWriter: Nieznany błąd: {"code":3}$/],
  ['write', 10, /^Błąd podczas zapisu pliku mój PIT.pdf: Either .* code:10$/],
])('what fails when it is saved is told (%s)', async (step, code, message) => {
  failing = { step, code };
  // The folder step is taken on iOS alone, so this platform reaches all five rows.
  Config.IS_IOS = true;
  expect(await saveFile()).toMatch(message);
});

test('a file is opened, XML on iOS shared; without a viewer the user learns that it was saved', async () => {
  const { open, share } = shell().files!;
  // No platform is set yet, so even XML goes to the viewer.
  await NativeFileService.openExternalFile('sd/a b.xml', 'application/xml', 'a b.xml');
  expect(open).toHaveBeenCalledExactlyOnceWith('sd/a%20b.xml', 'application/xml');
  failing = { step: 'open' };
  await NativeFileService.openExternalFile('sd/a.pdf', 'application/pdf', 'a.pdf');
  Config.IS_IOS = true;
  // Opening is still set to fail, but sharing is another step and succeeds, which gives the second
  // notice.
  await NativeFileService.openExternalFile('sd/a.xml', 'application/xml', 'a.xml');
  expect(share).toHaveBeenCalledExactlyOnceWith('sd/a.xml');
  expect(notify.mock.calls.map(([text]) => text)).toEqual([
    'Zapisano na urządzeniu plik: a.pdf',
    'Poprawnie udostępniono plik a.xml',
  ]);
});

test('a file of the application is read, or one end tells why not', async () => {
  const alert = vi.spyOn(window, 'alert').mockImplementation(() => {});
  const read = async (path: string, type = 'json') => {
    const ends: unknown[] = [];
    // Both callbacks fill one list, so a single element proves that exactly one of them was
    // called.
    const end = (value: unknown) => ends.push(value);
    await NativeFileService.loadFileContents(path, type, end, end);
    return ends;
  };
  expect([await read('data/a.json'), await read('data/b.json', 'text')]).toEqual([[{ a: 1 }], ['{']]);
  // The text "{" has one character, which is the 1 at the end of the message.
  expect(await read('data/b.json')).toEqual([expect.stringMatching(/^Błąd parsowania JSON .*, 1$/)]);
  expect(alert).toHaveBeenCalledOnce();
  failing = { step: 'read' };
  expect(await read('data/a.json')).toEqual(['Load file Error']);
});
