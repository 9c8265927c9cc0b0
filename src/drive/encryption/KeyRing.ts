import { CryptoUtil } from '#data/CryptoUtil';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { SettingsModel } from '#settings/SettingsModel';
import { DriveGetEncryptionKeyOperation } from '../flows/DriveGetEncryptionKeyOperation';
import type { KavelDriveLoginRegisterVO } from '../KavelDriveLoginRegisterVO';
import { unpackText } from '../transfer/transferText';
import { holdKey } from './rememberedKey';

const WRONG = 'Odszyfrowanie danych przy użyciu wprowadzonego hasła nie powiodło się. Spróbuj ponownie.';

/** The keys with which one synchronisation opens what it gets, and closes what it sends. */
export class KeyRing {
  /** Keys of the passwords that were typed meanwhile: the oldest records are closed otherwise than the newer ones. */
  private readonly typed: string[] = [];
  private sample: Uint8Array | null = null;

  /** `pause` asks the user; others need not wait for his answer. */
  constructor(private readonly pause = <R>(ask: () => Promise<R>): Promise<R> => ask()) {}

  /** The account is encrypted, as another device may have done it: this is there to try the password on. */
  expect(sample: Uint8Array): void {
    this.sample = sample;
    SettingsModel.setProperty('KVD_ENCRYPTED', true);
  }

  /** The text of an enciphered record. Where no key fits, the user is asked until one does or he gives up. */
  async open(content: Uint8Array): Promise<string> {
    const { TEMP_ENCRYPTION_KEY } = KavelDriveSettings;
    // A record may be marked as enciphered and not be so.
    const known = readWith(content, [null, TEMP_ENCRYPTION_KEY, ...this.typed]);
    if (known !== null) return known;
    for (let message = TEMP_ENCRYPTION_KEY ? WRONG : ''; ; message = WRONG) {
      const { password, rememberPassword } = await this.ask(message);
      const keys = [CryptoUtil.getPBKDF2Key(password, CryptoUtil.SALT), CryptoUtil.getPBKDF2KeyOld(password, CryptoUtil.SALT)];
      const text = readWith(content, keys);
      if (text === null) continue;
      this.typed.push(...keys);
      await holdKey(keys[0], rememberPassword);
      return text;
    }
  }

  /** The key for what is sent, none for an account that is not encrypted. */
  async forSending(): Promise<string | null> {
    if (!KavelDriveSettings.isEncrypted()) return null;
    if (!KavelDriveSettings.TEMP_ENCRYPTION_KEY && this.sample) await this.open(this.sample);
    if (!KavelDriveSettings.TEMP_ENCRYPTION_KEY) {
      // Nothing is there on which a password could be tried.
      const { password, rememberPassword } = await this.ask();
      await holdKey(CryptoUtil.getPBKDF2Key(password, CryptoUtil.SALT), rememberPassword);
    }
    return KavelDriveSettings.TEMP_ENCRYPTION_KEY;
  }

  private ask(message = ''): Promise<KavelDriveLoginRegisterVO> {
    return this.pause(() => new DriveGetEncryptionKeyOperation(message).asyncExecute());
  }
}

function readWith(content: Uint8Array, keys: (string | null)[]): string | null {
  for (const key of keys) {
    const text = unpackText(content, key);
    if (text !== null) return text;
  }
  return null;
}
