import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/** MD5 digests in lower-case hexadecimal digits: marks of sameness, no protection. */
export class MD5Util {
  /** The digest of a text's UTF-8 bytes, none for no text. */
  static getMD5(text: string | null | undefined): string | null {
    return text ? bytesToHex(md5(utf8ToBytes(text))) : null;
  }

  /** The digest of bytes, none when they are missing. */
  static getMD5formUint8Array(bytes: Uint8Array): string;
  static getMD5formUint8Array(bytes: Uint8Array | null | undefined): string | null;
  static getMD5formUint8Array(bytes: Uint8Array | null | undefined): string | null {
    return bytes ? bytesToHex(md5(bytes)) : null;
  }
}
