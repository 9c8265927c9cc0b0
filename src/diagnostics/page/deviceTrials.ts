/*
 * Holds the trials that the debug panel turns into buttons, each key being a label. They reach the
 * device through shell(), whose files and mail may be missing. A trial resolves to the text to be
 * shown; a rejection is left to the caller, which prints it. Three trials share one test file, so
 * the one that saves it should be run before those that read or open it.
 */
import { type ShellEntry, shell } from '#util/shell';

const FILE = 'testFileName.json';
const PDF = 'application/pdf';

/** Tries what the phone application does with files and messages; each trial takes what was typed and tells how it went. */
export const deviceTrials: Record<string, (typed: string) => Promise<string>> = {
  'Zapisz plik testowy': async () => {
    const writer = await (await findFile(FILE)).createWriter();
    await writer.write(new Blob(['{"test":true}'], { type: 'text/plain' }));
    return 'zapisano plik';
  },
  'Odczytaj plik testowy': async () => {
    const file = await findFile(FILE);
    return `${file.address}: ${await file.readText()}`;
  },
  'Otwórz plik testowy': async () => {
    await filesOfDevice().open((await findFile(FILE)).address, 'text/plain');
    return 'otwarto plik';
  },
  'Otwórz PDF z aplikacji': async (path) => {
    // The page has the application's own files by their paths.
    const content = await (await fetch(path)).blob();
    // The type of the blob comes from the response headers. A path answered with an HTML page
    // stops here, before anything is written to the device.
    if (content.type !== PDF) throw new Error(`${path} nie jest plikiem PDF`);
    const copy = await findFile('file.pdf');
    await (await copy.createWriter()).write(content);
    // The viewer is given the address of the copy on the device and not the path in the
    // application. The write is awaited first, so that opening does not overtake it.
    await filesOfDevice().open(copy.address, PDF);
    return 'otwarto plik';
  },
  'Pokaż zawartość folderu': async (address) => {
    const files = filesOfDevice();
    // With nothing typed, the external folder is listed. An entry that has no list method yields
    // undefined and ends, like an empty folder, in the fallback text.
    const names = await (await files.resolve(address || files.folders.external)).list?.();
    return names?.join(', ') || 'folder jest pusty';
  },
  'Wyślij mail': async () => {
    const { mail } = shell();
    // Missing mail is told as an outcome, unlike missing files, which throw.
    if (!mail) return 'social fault';
    const to = ['anna@example.com', 'jan@example.com'];
    await mail({ subject: 'Subject', text: 'Message', to, cc: ['ewa@example.com'], files: ['images/logo_zelvo.svg'] });
    return 'social success';
  },
  'Policz bajty tekstu': async (text) => `UTF-8: ${new TextEncoder().encode(text).length}`,
};

/**
 * Checks on each call, so that callers can use the result without testing it. The error becomes
 * the rejection of the async trial that called.
 */
function filesOfDevice() {
  const { files } = shell();
  if (!files) throw new Error("błąd dostępu do 'file system'");
  return files;
}

async function findFile(name: string): Promise<ShellEntry> {
  const files = filesOfDevice();
  return (await files.resolve(files.folders.external)).getFile(name);
}
