import { ActionCommands } from '#actions/ActionCommands';
import { CompressUtil } from '#data/CompressUtil';
import { Dialogs } from '#ui/Dialogs';
import { CryptoUtil } from '#util/CryptoUtil';

/** Files for tests have nothing to do with those of an account. */
const SALT = '12345';

/** What a developer needs to look into files of the drive. */
export class KavelDriveTester {
  static saveDeflate(text: string): void {
    save('deflate.bin', CompressUtil.deflateRaw(text));
  }

  /** What such a file holds may be a return: it does not go to the console, which is the log. */
  static loadInflate(bytes: Uint8Array): void {
    save('inflate.txt', CompressUtil.inflateRaw(bytes));
  }

  static async encryptBytes({ name }: File, bytes: Uint8Array): Promise<void> {
    const key = await askForKey('Szyfrowanie pliku');
    if (key) save(`enc_${name}`, CryptoUtil.encryptBytes(bytes, key));
  }

  static async decryptBytes({ name }: File, bytes: Uint8Array): Promise<void> {
    const key = await askForKey('Odszyfrowanie pliku');
    if (key) save(`dec_${name}`, CryptoUtil.decryptBytes(bytes, key));
  }
}

async function askForKey(title: string): Promise<string | null> {
  const password = await Dialogs.prompt('Podaj hasło:', { title, cancelable: false });
  return password ? CryptoUtil.getPBKDF2KeyOld(password, SALT) : null;
}

function save(name: string, content: Uint8Array | string): void {
  ActionCommands.downloadFile(content, name, 'application/octet-stream').catch(ActionCommands.handleServiceFault);
}
