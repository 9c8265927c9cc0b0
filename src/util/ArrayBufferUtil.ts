import { bytesToHex, hexToBytes } from '@noble/hashes/utils.js';
import { bytesToBase64 } from './conversions';

/** Bytes as text and back. */
export class ArrayBufferUtil {
  /** Two hexadecimal digits for each byte. */
  static arrayBufferToHex(bytes: Uint8Array): string {
    return bytesToHex(bytes);
  }

  /** The bytes that hexadecimal digits stand for. */
  static hexToArrayBuffer(hex: string): Uint8Array<ArrayBuffer> {
    return hexToBytes(hex);
  }

  /** The Base64 text of bytes. */
  static arrayBufferToBase64(bytes: Uint8Array): string {
    return bytesToBase64(bytes);
  }
}
