import { cbc, ecb } from '@noble/ciphers/aes.js';
import { md5, sha1 } from '@noble/hashes/legacy.js';
import { pbkdf2 } from '@noble/hashes/pbkdf2.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, concatBytes, hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js';
import { features } from '#settings/features';
import { base64ToBytes, bytesToBase64, bytesToText } from '#util/conversions';

type Bytes = Uint8Array<ArrayBuffer>;

const BLOCK = 16;
/** OpenSSL's mark in front of the salt. */
const SALTED = utf8ToBytes('Salted__');

/** The ciphers of stored and delivered data. Their parameters are part of those data: nothing here can change alone. */
export class CryptoUtil {
  /** The salt of keys that are made from a drive password. */
  static get SALT(): string {
    return features.keys.driveSalt;
  }

  /** The key text of a password: 16 bytes in hexadecimal digits. */
  static getPBKDF2Key(password: string, salt: string): string {
    return bytesToHex(pbkdf2(sha1, password, salt, { c: 1000, dkLen: 16 }));
  }

  /** The key text under which the oldest drive records are enciphered. */
  static getPBKDF2KeyOld(password: string, salt: string): string {
    const digest = { 'SHA-1': sha1, 'SHA-256': sha256 }[features.keys.oldDriveKeyDigest];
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

  /** `encryptBytes` under the key of a password. */
  static encryptBytesWithPassword(bytes: Uint8Array, password: string): Bytes {
    return CryptoUtil.encryptBytes(bytes, CryptoUtil.getPBKDF2Key(password, CryptoUtil.SALT));
  }

  /** `decryptBytes` under the key of a password. */
  static decryptBytesWithPassword(bytes: Uint8Array, password: string): Bytes {
    return CryptoUtil.decryptBytes(bytes, CryptoUtil.getPBKDF2Key(password, CryptoUtil.SALT));
  }

  /** Enciphers bytes with the characters of two texts as key (32 of them) and vector (16). */
  static encryptBytesAES256(bytes: Uint8Array, key: string, iv: string): Bytes {
    return cbc(characterBytes(key), characterBytes(iv)).encrypt(bytes) as Bytes;
  }

  /** Deciphers what `encryptBytesAES256` made; given as Base64 text it gives the deciphered text. */
  static decryptBytesAES256(data: Uint8Array, key: string, iv: string): Bytes;
  static decryptBytesAES256(data: string, key: string, iv: string, base64: true): string;
  static decryptBytesAES256(data: Uint8Array | string, key: string, iv: string, base64 = false): Bytes | string {
    const bytes = base64 ? base64ToBytes(data as string) : (data as Uint8Array);
    const result = cbc(characterBytes(key), characterBytes(iv)).decrypt(bytes) as Bytes;
    return base64 ? bytesToText(result) : result;
  }

  /** Enciphers a text under a pass phrase in OpenSSL's salted form, as Base64. */
  static encryptString(text: string, passPhrase: string): string {
    const salt = crypto.getRandomValues(new Uint8Array(8));
    return bytesToBase64(concatBytes(SALTED, salt, phraseCipher(passPhrase, salt).encrypt(utf8ToBytes(text))));
  }

  /** The text that `encryptString` was given. */
  static decryptString(base64: string, passPhrase: string): string {
    const bytes = base64ToBytes(base64);
    return bytesToText(phraseCipher(passPhrase, bytes.subarray(8, 16)).decrypt(bytes.subarray(16)));
  }

  /** The SHA-256 digest of a text in hexadecimal digits. */
  static getSHA256(text: string): string {
    return bytesToHex(sha256(utf8ToBytes(text)));
  }

  /** Whether a form definition is enciphered. */
  static isFormEncrypted(text: string): boolean {
    return text.startsWith('crypt');
  }

  /** The bytes of a form definition, given the Base64 text behind its "crypt"; what filled the last block stays. */
  static decryptForm(base64: string): Bytes {
    const key = characterBytes(features.keys.formPackages);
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

/** OpenSSL's derivation: digests chained until they make 32 bytes of key and 16 of vector. */
function phraseCipher(passPhrase: string, salt: Uint8Array) {
  const phrase = utf8ToBytes(passPhrase);
  const first = md5(concatBytes(phrase, salt));
  const second = md5(concatBytes(first, phrase, salt));
  const third = md5(concatBytes(second, phrase, salt));
  return cbc(concatBytes(first, second), third);
}

function characterBytes(text: string): Uint8Array {
  return hexToBytes(CryptoUtil.convertToHex(text));
}
