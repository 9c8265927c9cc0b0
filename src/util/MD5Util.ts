/** The rotations of the four rounds, and the sines that each step adds. */
const SHIFTS = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21];
const SINES = Int32Array.from({ length: 64 }, (_, step) => Math.floor(Math.abs(Math.sin(step + 1)) * 2 ** 32));

/**
 * MD5 digests in lower-case hexadecimal digits: marks of sameness, no protection. The first page needs no other digest, and the
 * library's are ten times as long.
 */
export class MD5Util {
  /** The digest of a text's UTF-8 bytes, none for no text. */
  static getMD5(text: string | null | undefined): string | null {
    return text ? digest(new TextEncoder().encode(text)) : null;
  }

  /** The digest of bytes, none when they are missing. */
  static getMD5formUint8Array(bytes: Uint8Array): string;
  static getMD5formUint8Array(bytes: Uint8Array | null | undefined): string | null;
  static getMD5formUint8Array(bytes: Uint8Array | null | undefined): string | null {
    return bytes ? digest(bytes) : null;
  }
}

function digest(bytes: Uint8Array): string {
  // The end is marked by a bit, and the last eight bytes say the length in bits.
  const padded = new Uint8Array(((bytes.length + 72) >> 6) << 6);
  padded.set(bytes);
  padded[bytes.length] = 0x80;
  const view = new DataView(padded.buffer);
  view.setUint32(padded.length - 8, bytes.length << 3, true);
  view.setUint32(padded.length - 4, bytes.length / 2 ** 29, true);

  const words = new Int32Array(16);
  let [a0, b0, c0, d0] = [0x67452301, 0xefcdab89 | 0, 0x98badcfe | 0, 0x10325476];
  for (let start = 0; start < padded.length; start += 64) {
    for (let index = 0; index < 16; index++) words[index] = view.getInt32(start + index * 4, true);
    let a = a0;
    let b = b0;
    let c = c0;
    let d = d0;
    for (let step = 0; step < 64; step++) {
      const round = step >> 4;
      let mixed: number;
      let word: number;
      if (round === 0) {
        mixed = (b & c) | (~b & d);
        word = step;
      } else if (round === 1) {
        mixed = (d & b) | (~d & c);
        word = 5 * step + 1;
      } else if (round === 2) {
        mixed = b ^ c ^ d;
        word = 3 * step + 5;
      } else {
        mixed = c ^ (b | ~d);
        word = 7 * step;
      }
      const sum = (a + mixed + SINES[step] + words[word & 15]) | 0;
      const shift = SHIFTS[round * 4 + (step & 3)];
      a = d;
      d = c;
      c = b;
      b = (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0;
    }
    a0 = (a0 + a) | 0;
    b0 = (b0 + b) | 0;
    c0 = (c0 + c) | 0;
    d0 = (d0 + d) | 0;
  }
  [a0, b0, c0, d0].forEach((part, index) => void view.setInt32(index * 4, part, true));
  return Array.from(padded.subarray(0, 16), (byte) => byte.toString(16).padStart(2, '0')).join('');
}
