import { TextUtils } from './TextUtils';

const DIACRITICS: Record<string, string> = {
  ą: 'a',
  ć: 'c',
  ę: 'e',
  ł: 'l',
  ń: 'n',
  ó: 'o',
  ś: 's',
  ż: 'z',
  ź: 'z',
  Ą: 'A',
  Ć: 'C',
  Ę: 'E',
  Ł: 'L',
  Ń: 'N',
  Ó: 'O',
  Ś: 'S',
  Ż: 'Z',
  Ź: 'Z',
};

/** What a proposed password is made of; letters and digits that look alike are left out. */
const SPECIAL = [...'!@#$%^&*'];
const CAPITALS = [...'ABCDEFGHJKLPRSZ'];
const DIGITS = [...'123456789'];
const LOWER_CASE = [...'abcdefghijkmnopqrstuvwxyz'];

const STRONG_PASSWORD =
  /^(?=.*[a-z])(?=.*[A-Z])(?=.*\d)(?=.*[!@#$%^&*()\-=_+[\]{};':\\,.<>/?"])[a-zA-Z\d!@#$%^&*()\-=_+[\]{};':\\,.<>/?"]{8,}$/;

export class StringUtil {
  /** The first `limit` characters and the suffix; a text shorter than the limit stays whole. */
  static cutChars(text: string | null | undefined, limit = 100, suffix = '...'): string {
    if (!text) return '';
    return text.length < limit ? text : text.slice(0, limit) + suffix;
  }

  /** How many times a part occurs. */
  static countChars(text: string, part: string): number {
    return text.split(part).length - 1;
  }

  /** The lengths of the pieces between separators. */
  static countCharsAroundSeparator(text: string, separator: string): number[] {
    return text.split(separator).map((piece) => piece.length);
  }

  /** The text with Polish letters replaced by their plain ones. */
  static clearDiactricts(text: string | null | undefined): string {
    return (text ?? '').replace(/[ąćęłńóśżź]/gi, (letter) => DIACRITICS[letter]);
  }

  /** The lines of a text, each trimmed, joined. */
  static stripLines(text: string): string {
    return text
      .split('\n')
      .map((line) => StringUtil.trim(line))
      .join('');
  }

  /** The text of a value without spaces, line ends, tabs and the extra characters at both ends. */
  static trim(value: unknown, extra = ''): string {
    const text = String(value ?? '');
    const trimmed = ` \r\n\t${extra}`;
    let [start, end] = [0, text.length];
    while (start < end && trimmed.includes(text[start])) start++;
    while (end > start && trimmed.includes(text[end - 1])) end--;
    return text.slice(start, end);
  }

  /** The text with its first character in lower case. */
  static toLowerFirst(text: string): string {
    return text.charAt(0).toLowerCase() + text.slice(1);
  }

  /** The text with its first character in upper case. */
  static toUpperFirst(text: string): string {
    return text.charAt(0).toUpperCase() + text.slice(1);
  }

  /** Every space as "-". */
  static clearSpaces(text: string): string {
    return text.replaceAll(' ', '-');
  }

  /** Every comma as "-". */
  static clearCommas(text: string): string {
    return text.replaceAll(',', '-');
  }

  /** The text without line breaks, or with a space in their places. */
  static clearLineBreaks(text: string, withSpaces = false): string {
    return StringUtil.replaceLineBreaks(text, withSpaces ? ' ' : '');
  }

  /** Every line break replaced. */
  static replaceLineBreaks(text: string, replacement = '<br>'): string {
    return text.replace(/\r\n|\n|\r/g, () => replacement);
  }

  /** Every occurrence of a part replaced. */
  static replace(text: string | null | undefined, part: string, replacement: string): string {
    return (text ?? '').replaceAll(part, () => replacement);
  }

  /** The text of a value with leading zeros up to the width. */
  static leadZero(value: unknown, width = 2): string {
    return String(value).padStart(width, '0');
  }

  /** The text of a value with a leading zero when it has one character. */
  static addZeros(value: unknown): string {
    const text = String(value);
    return text.length === 1 ? `0${text}` : text;
  }

  /** The text without dashes and spaces. */
  static trimSpaceDash(text: string): string {
    return text.replace(/[- ]/g, '');
  }

  /** The text without slashes and commas. */
  static trimSlashCollon(text: string): string {
    return text.replace(/[/,]/g, '');
  }

  /** A name that every file system takes, "plik" for nothing. */
  static getSafeFileName(text: string | null | undefined, underscores = false, noParentheses = false): string {
    let name = StringUtil.clearDiactricts(text)
      .replace(/[^\w\-.()[\]\s]+/g, '_')
      .replace(/[\r\n\t\u00a0]/g, '');
    if (underscores) name = name.replaceAll(' ', '_');
    if (noParentheses) name = name.replace(/[()]/g, '');
    return name || 'plik';
  }

  /** A text as one segment of a path; the servers take slashes encoded three times. */
  static encodeURIComponent(text: string): string {
    return encodeURIComponent(text.replace(/\/|%2F/g, '%252F'));
  }

  /** A password with the given counts of characters, filled up with lower-case letters to the length. */
  static randomPassword(length: number, special = 1, capitals = 1, digits = 1): string {
    const pick = StringUtil.getRandChars;
    const rest = Math.max(0, length - special - capitals - digits);
    const characters = [pick(SPECIAL, special), pick(CAPITALS, capitals), pick(DIGITS, digits), pick(LOWER_CASE, rest)].flat();
    // Sorted by secret numbers: whoever knows ordinary random numbers could tell the places.
    const places = crypto.getRandomValues(new Uint32Array(characters.length));
    return [...characters.keys()]
      .sort((a, b) => places[a] - places[b])
      .map((index) => characters[index])
      .join('');
  }

  /** So many characters of a list, each picked at random, fit for a password. */
  static getRandChars(characters: readonly string[], count: number): string[] {
    return Array.from(crypto.getRandomValues(new Uint32Array(count)), (value) => characters[value % characters.length]);
  }

  /** Whether a password is strong: 8 characters with a small and a capital letter, a digit and a special character. */
  static validateGiodoPassword(text: string): boolean {
    return STRONG_PASSWORD.test(text);
  }

  /** The address in one line; the town is left out beside a post office of the same name. */
  static formatAddress(street: any, house: any, flat: any, town: any, postOffice?: any, postCode?: any): string {
    const { isText } = TextUtils;
    let address = '';
    if (isText(town) && !isText(street)) address = `${town} `;
    else if (isText(town) && town !== postOffice) address = `${town}, `;
    if (isText(street)) address += `${street} `;
    address += house ?? '';
    if (isText(flat)) address += `/${flat}`;
    if (postCode) address += `, ${postCode} ${postOffice ?? ''}`;
    return StringUtil.trim(address);
  }

  /** The text with the first "{0}" replaced by the first value, the first "{1}" by the second, and so on. */
  static replaceArgs(text: string, values: readonly unknown[]): string {
    return values.reduce<string>((filled, value, index) => filled.replace(`{${index}}`, () => String(value)), text);
  }
}
