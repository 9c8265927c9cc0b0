/**
 * Whether a value stands for "yes": everything but a missing value, an empty text, false and zero. With `loose` off only
 * numbers and "true" do.
 */
export function parseBoolean(value: unknown, loose = true): boolean {
  if (!value || value === '0' || value === 'false') return false;
  if (loose || value === true) return true;
  const text = String(value).trim();
  return text.toLowerCase() === 'true' || (text !== '' && !Number.isNaN(Number(text)));
}

/** The whole number at the start of a value's text, 0 when there is none. */
export function safeParseInt(value: unknown): number {
  return Number.parseInt(String(value), 10) || 0;
}

/** The text with its URI escapes decoded; malformed ones are read the old way, a byte each. */
export function safeDecodeURI(text: string): string {
  try {
    return decodeURI(text);
  } catch {
    return unescape(text);
  }
}

/** The Base64 text of bytes. */
export function bytesToBase64(bytes: Uint8Array): string {
  const parts: string[] = [];
  // One call takes only so many arguments.
  for (let at = 0; at < bytes.length; at += 0x8000) parts.push(String.fromCharCode(...bytes.subarray(at, at + 0x8000)));
  return btoa(parts.join(''));
}

/** The bytes of a Base64 text. */
export function base64ToBytes(text: string): Uint8Array<ArrayBuffer> {
  const binary = atob(text);
  const bytes = new Uint8Array(binary.length);
  for (let at = 0; at < binary.length; at++) bytes[at] = binary.charCodeAt(at);
  return bytes;
}

/** The text of UTF-8 bytes, to the character. */
export function bytesToText(bytes: Uint8Array): string {
  return new TextDecoder('utf-8', { ignoreBOM: true }).decode(bytes);
}

/** The Base64 text of a text's UTF-8 bytes. */
export function base64encode(text: string): string {
  return bytesToBase64(new TextEncoder().encode(text));
}

/** The text that `base64encode` was given. */
export function base64decode(text: string): string {
  return bytesToText(base64ToBytes(text));
}

/** The time stamp of a date's local day at the given UTC time. */
export function localDateToUTC(date: Date, hours = 0, minutes = 0, seconds = 0): number {
  return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate(), hours, minutes, seconds);
}

/** The local date on a date's UTC day at the given local time. */
export function localDateFromUTC(date: Date, hours = 0, minutes = 0, seconds = 0): Date {
  return new Date(date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate(), hours, minutes, seconds);
}

/** The matches of a pattern, or the empty text when there are none. */
export function safeMatch(text: string, pattern: string | RegExp): RegExpMatchArray | '' {
  return text.match(pattern) ?? '';
}
