import { deflateSync, inflateSync, strFromU8, strToU8, unzlibSync, zlibSync } from 'fflate';

/** Compresses texts for storage and for the drive. */
export class CompressUtil {
  /** The text in the zlib format, a character for each byte. */
  static deflateString(text: string): string {
    return strFromU8(zlibSync(strToU8(text)), true);
  }

  /** The text that `deflateString` compressed; damaged data throws. */
  static inflateString(data: string): string {
    const bytes = strToU8(data, true);
    // Left alone, the library takes a large buffer for each text, however small: lists have hundreds of small ones.
    const out = new Uint8Array(bytes.length * 20);
    const fitting = unzlibSync(bytes, { out });
    const content = fitting.length < out.length ? fitting : unzlibSync(bytes);
    const checksum = new DataView(bytes.buffer, bytes.byteOffset).getUint32(bytes.length - 4);
    if (adler32(content) !== checksum) throw new Error('Damaged data');
    return strFromU8(content);
  }

  /** Compresses text or bytes without a frame. */
  static deflateRaw(data: string | Uint8Array): Uint8Array {
    return deflateSync(typeof data === 'string' ? strToU8(data) : data);
  }

  /** The text, or with another `to` the bytes, that `deflateRaw` compressed; what follows the end is ignored. */
  static inflateRaw(data: Uint8Array): string;
  static inflateRaw(data: Uint8Array, to: string): string | Uint8Array;
  static inflateRaw(data: Uint8Array, to = 'string'): string | Uint8Array {
    const content = inflateSync(data);
    return to === 'string' ? strFromU8(content) : content;
  }
}

/** The checksum at the end of the zlib format. */
function adler32(bytes: Uint8Array): number {
  let [a, b] = [1, 0];
  // So many bytes can be added before the sums outgrow what a remainder is taken of in one go.
  for (let start = 0; start < bytes.length; start += 3800) {
    const end = Math.min(start + 3800, bytes.length);
    for (let index = start; index < end; index++) b += a += bytes[index];
    a %= 65521;
    b %= 65521;
  }
  return b * 65536 + a;
}
