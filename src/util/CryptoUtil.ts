import { cbc, ecb } from '@noble/ciphers/aes.js';
import { sha1 } from '@noble/hashes/legacy.js';
import { pbkdf2 } from '@noble/hashes/pbkdf2.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, hexToBytes } from '@noble/hashes/utils.js';
import { deployment } from '#settings/deployment';
import { base64ToBytes } from './conversions';

type Bytes = Uint8Array<ArrayBuffer>;

const BLOCK = 16;

/** The ciphers of stored and delivered data. Their parameters are part of those data: nothing here can change alone. */
export class CryptoUtil {
  /** The salt of keys that are made from a drive password. */
  static get SALT(): string {
    return deployment.keys.driveSalt;
  }

  /** The key text of a password: 16 bytes in hexadecimal digits. */
  static getPBKDF2Key(password: string, salt: string): string {
    return bytesToHex(pbkdf2(sha1, password, salt, { c: 1000, dkLen: 16 }));
  }

  /** The key text under which the oldest drive records are enciphered. */
  static getPBKDF2KeyOld(password: string, salt: string): string {
    const digest = { 'SHA-1': sha1, 'SHA-256': sha256 }[deployment.keys.oldDriveKeyDigest];
    return bytesToHex(pbkdf2(digest, password, salt, { c: 1000, dkLen: 16 }));
  }

  /** Enciphers bytes, filled up with zeros to whole blocks, under a key text that also serves as the vector. */
  static encryptBytes(bytes: Uint8Array, keyText: string): Bytes;
  static encryptBytes(bytes: Uint8Array, keyText: string, asText: boolean): Bytes | string;
  static encryptBytes(bytes: Uint8Array, keyText: string, asText = false): Bytes | string {
    const padded = new Uint8Array(Math.ceil(bytes.length / BLOCK) * BLOCK);
    padded.set(bytes);
    const result = recordCipher(keyText).encrypt(padded) as Bytes;
    return asText ? CryptoUtil.ArrayBufferToString(result) : result;
  }

  /** Deciphers what `encryptBytes` made; the zeros at the end stay. A wrong key gives other bytes, no error. */
  static decryptBytes(bytes: Uint8Array, keyText: string): Bytes;
  static decryptBytes(bytes: Uint8Array, keyText: string, asText: boolean): Bytes | string;
  static decryptBytes(bytes: Uint8Array, keyText: string, asText = false): Bytes | string {
    const result = recordCipher(keyText).decrypt(bytes) as Bytes;
    return asText ? CryptoUtil.ArrayBufferToString(result) : result;
  }

  /** Whether a form definition is enciphered. */
  static isFormEncrypted(text: string): boolean {
    return text.startsWith('crypt');
  }

  /** The bytes of a form definition, given the Base64 text behind its "crypt"; what filled the last block stays. */
  static decryptForm(base64: string): Bytes {
    const key = characterBytes(deployment.keys.formPackages);
    return ecb(key, { disablePadding: true }).decrypt(base64ToBytes(base64)) as Bytes;
  }

  /** The code of each character in hexadecimal digits, without leading zeros. */
  static convertToHex(text: string): string {
    return Array.from({ length: text.length }, (_, at) => text.charCodeAt(at).toString(16)).join('');
  }

  /** The text with its percent-escapes decoded, unchanged when they are malformed. */
  static BinaryToString(text: string): string {
    try {
      return decodeURIComponent(text);
    } catch (error) {
      if (error instanceof URIError) return text;
      throw error;
    }
  }

  /** The text with one character for each byte, its percent-escapes decoded. */
  static ArrayBufferToString(bytes: Uint8Array): string {
    return CryptoUtil.BinaryToString(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
  }
}

function recordCipher(keyText: string) {
  const key = hexToBytes(keyText);
  return cbc(key, key, { disablePadding: true });
}

function characterBytes(text: string): Uint8Array {
  return hexToBytes(CryptoUtil.convertToHex(text));
}
