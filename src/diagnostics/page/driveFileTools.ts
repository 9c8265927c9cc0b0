import { ActionCommands } from '#actions/ActionCommands';
import { CryptoUtil } from '#data/CryptoUtil';
import { Dialogs } from '#ui/Dialogs';
import { CompressUtil } from '#util/CompressUtil';

/** Files for tests have nothing to do with those of an account. */
const SALT = '12345';

/**
 * What a developer needs to look into files of the drive. What such a file holds may be a return: it does not go to the
 * console, which is the log.
 */
export const driveFileTools: Record<string, (file: File) => Promise<void>> = {
  'Skompresuj (deflate):': async (file) => save('deflate.bin', CompressUtil.deflateRaw(await file.text())),
  'Dekompresuj (inflate):': async (file) => save('inflate.txt', CompressUtil.inflateRaw(await readBytes(file))),
  'Zaszyfruj:': async (file) => {
    const key = await askForKey('Szyfrowanie pliku');
    if (key) save(`enc_${file.name}`, CryptoUtil.encryptBytes(await readBytes(file), key));
  },
  'Odszyfruj:': async (file) => {
    const key = await askForKey('Odszyfrowanie pliku');
    if (key) save(`dec_${file.name}`, CryptoUtil.decryptBytes(await readBytes(file), key));
  },
};

async function readBytes(file: File): Promise<Uint8Array> {
  return new Uint8Array(await file.arrayBuffer());
}

async function askForKey(title: string): Promise<string | null> {
  const password = await Dialogs.prompt('Podaj hasło:', { title, cancelable: false });
  return password ? CryptoUtil.getPBKDF2KeyOld(password, SALT) : null;
}

function save(name: string, content: Uint8Array | string): void {
  ActionCommands.downloadFile(content, name, 'application/octet-stream').catch(ActionCommands.handleServiceFault);
}
