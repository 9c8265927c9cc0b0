import { ActionCommands } from '#actions/ActionCommands';
import { CompressUtil } from '#data/CompressUtil';
import { Dialogs } from '#ui/Dialogs';
import { CryptoUtil } from '#util/CryptoUtil';

const BINARY = 'application/octet-stream';
/** Files of these tools open with them alone. */
const SALT = '73915';

async function readBytes(file: File): Promise<Uint8Array<ArrayBuffer>> {
  return new Uint8Array(await file.arrayBuffer());
}

/** Packs a file as the drive does. */
export async function saveDeflate(file: File): Promise<void> {
  await ActionCommands.downloadFile(CompressUtil.deflateRaw(await readBytes(file)), 'deflate.bin', BINARY);
}

/** The text of a file that the drive has packed: offered as a file, since the log would keep what it holds. */
export async function saveInflate(file: File): Promise<void> {
  await ActionCommands.downloadFile(CompressUtil.inflateRaw(await readBytes(file)), 'inflate.txt', 'text/plain');
}

export async function encryptFile(file: File): Promise<void> {
  const key = await askForKey('Szyfrowanie pliku');
  if (key) await ActionCommands.downloadFile(CryptoUtil.encryptBytes(await readBytes(file), key), `enc_${file.name}`, BINARY);
}

export async function decryptFile(file: File): Promise<void> {
  const key = await askForKey('Odszyfrowanie pliku');
  if (key) await ActionCommands.downloadFile(CryptoUtil.decryptBytes(await readBytes(file), key), `dec_${file.name}`, BINARY);
}

async function askForKey(title: string): Promise<string | null> {
  const password = await Dialogs.prompt('Podaj hasło:', { title, ok: 'OK', cancelable: false });
  return password && CryptoUtil.getPBKDF2KeyOld(password, SALT);
}
