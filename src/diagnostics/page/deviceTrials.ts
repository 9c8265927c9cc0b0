import { type ShellEntry, shell } from '#util/shell';

const FILE = 'testFileName.json';

/** Tries what the phone application does with the files of the device; each trial tells how it went. */
export const deviceTrials: Record<string, () => Promise<string>> = {
  'Zapisz plik testowy': async () => {
    const writer = await (await findFile()).createWriter();
    await writer.write(new Blob(['{"test":true}'], { type: 'text/plain' }));
    return 'zapisano plik';
  },
  'Odczytaj plik testowy': async () => {
    const file = await findFile();
    return `${file.address}: ${await file.readText()}`;
  },
  'Otwórz plik testowy': async () => {
    await shell().files!.open((await findFile()).address, 'text/plain');
    return 'otwarto plik';
  },
};

async function findFile(): Promise<ShellEntry> {
  const { files } = shell();
  if (!files) throw new Error("błąd dostępu do 'file system'");
  return (await files.resolve(files.folders.external)).getFile(FILE);
}
