import { inflateSync, strFromU8 } from 'fflate';
import { CryptoUtil } from '#data/CryptoUtil';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { DriveGetEncryptionKeyOperation } from '../flows/DriveGetEncryptionKeyOperation';
import type { KavelDriveLoginRegisterVO } from '../KavelDriveLoginRegisterVO';
import { unpackText } from '../transfer/transferText';
import { holdKey } from './rememberedKey';

type Key = string | null;

const WRONG = 'Odszyfrowanie danych przy użyciu wprowadzonego hasła nie powiodło się. Spróbuj ponownie.';
const OTHER = 'Część danych jest uszkodzona albo ma inne hasło. Podaj to inne hasło. Jeśli go nie ma, podaj dotychczasowe.';
/** Bytes of a record that show whether a key fits. */
const BEGINNING = 1024;

/** The keys with which one synchronisation opens what it gets, and closes what it sends. */
export class KeyRing {
  /** Keys of the passwords that were typed meanwhile: the oldest records are closed otherwise than the newer ones. */
  private readonly typed: string[] = [];
  /** The beginnings of what the drive has: a password that opens one of them is right. */
  private readonly samples: Uint8Array[] = [];
  /** The user has no other password: what is still closed is damaged. */
  private isComplete = false;

  /** `pause` asks the user; others need not wait for his answer. */
  constructor(private readonly pause = <R>(ask: () => Promise<R>): Promise<R> => ask()) {}

  private get keys(): Key[] {
    // A record may be marked as enciphered and not be so.
    return [null, KavelDriveSettings.TEMP_ENCRYPTION_KEY, ...this.typed];
  }

  /** This is there to try a password on. */
  expect(content: Uint8Array): void {
    this.samples.push(content.slice(0, BEGINNING));
  }

  /** The text of an enciphered record, none when it is damaged. Where no key fits, the user is asked for other passwords. */
  async open(content: Uint8Array): Promise<string | null> {
    const { keys } = this;
    const text = readWith(content, keys);
    if (text !== null || this.isComplete || fits(content, keys)) return text;
    this.expect(content);
    const [key] = await this.askForKeys(KavelDriveSettings.TEMP_ENCRYPTION_KEY ? OTHER : '');
    this.isComplete = keys.includes(key);
    return this.open(content);
  }

  /** Sees to it that the key is held before anything is sent, where there is something to try the password on. */
  async unlock(): Promise<void> {
    const isLocked = !KavelDriveSettings.TEMP_ENCRYPTION_KEY && this.samples.some((sample) => !fits(sample, [null]));
    if (isLocked) await this.askForKeys('');
  }

  /** The key for what is sent, none for an account that is not encrypted. */
  async forSending(): Promise<Key> {
    if (!KavelDriveSettings.isEncrypted()) return null;
    await this.unlock();
    if (!KavelDriveSettings.TEMP_ENCRYPTION_KEY) {
      // Nothing is there on which a password could be tried.
      const { password, rememberPassword } = await this.ask();
      await holdKey(CryptoUtil.getPBKDF2Key(password, CryptoUtil.SALT), rememberPassword);
    }
    return KavelDriveSettings.TEMP_ENCRYPTION_KEY;
  }

  /** The keys of a password that is right. */
  private async askForKeys(message: string): Promise<string[]> {
    const { password, rememberPassword } = await this.ask(message);
    const keys = [CryptoUtil.getPBKDF2Key(password, CryptoUtil.SALT), CryptoUtil.getPBKDF2KeyOld(password, CryptoUtil.SALT)];
    const isRight = this.keys.includes(keys[0]) || this.samples.some((sample) => fits(sample, keys));
    if (!isRight) return this.askForKeys(WRONG);
    this.typed.push(...keys);
    await holdKey(keys[0], rememberPassword);
    return keys;
  }

  private ask(message = ''): Promise<KavelDriveLoginRegisterVO> {
    return this.pause(() => new DriveGetEncryptionKeyOperation(message).asyncExecute());
  }
}

function readWith(content: Uint8Array, keys: Key[]): string | null {
  for (const key of keys) {
    const text = unpackText(content, key);
    if (text !== null) return text;
  }
  return null;
}

/** Whether one of the keys opens the beginning of a record: what cannot be read of it then is damaged. */
function fits(content: Uint8Array, keys: Key[]): boolean {
  const length = Math.min(content.length, BEGINNING);
  const blocks = content.subarray(0, length - (length % 16));
  return keys.some((key) => {
    const out = new Uint8Array(BEGINNING);
    try {
      inflateSync(key ? CryptoUtil.decryptBytes(blocks, key) : blocks, { out });
    } catch {
      // It holds what could be read until then.
    }
    return strFromU8(out, true).includes('<data ');
  });
}
