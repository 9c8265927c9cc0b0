import { now } from './clock';
import { FieldFormats } from './FieldFormats';
import { formatPostCodes } from './formatPostCodes';
import { groszy, kwotaSlownie } from './kwotaSlownie';
import { MathUtil } from './MathUtil';
import { NumberFormatter } from './NumberFormatter';
import { PluralForms } from './PluralForms';

const DAY = 86_400_000;

/** Digits in groups of three, all set apart by the same mark; the second group tells that there are several marks. */
const THOUSANDS = /^-?[1-9]\d{0,2}([.,])\d{3}((?:\1\d{3})+)?$/;

const MONTHS = 'Styczeń Luty Marzec Kwiecień Maj Czerwiec Lipiec Sierpień Wrzesień Październik Listopad Grudzień'.split(' ');

/**
 * Numbers and dates as people type and read them: decimal comma, thousands apart by a blank, "DD-MM-YYYY". Dates are kept
 * as "YYYY-MM-DD". Masks are written with D, M, Y, h, m and s; every other character stands for itself.
 */
export class DataFormatter extends PluralForms {
  static readonly DEFAULT_DATE_FORMAT = 'DD-MM-YYYY';
  static readonly DEFAULT_DATABASE_DATE_FORMAT = 'YYYY-MM-DD';
  static readonly DATE_FORMAT_YYYYMMDD = /^\d{4}-(0[1-9]|1[0-2])-(0[1-9]|[12]\d|3[01])$/;
  static readonly DATE_FORMAT_ISO = /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d(\.\d+)?(Z|[+-][\d:]+)?$/;

  /** An amount in words. */
  static readonly kwotaSlownie = kwotaSlownie;
  /** The word behind the grosze of an amount in words. */
  static readonly groszy = groszy;
  /** The answer of the post-code service summed up. */
  static readonly formatPostCodes = formatPostCodes;

  // Numbers

  /**
   * The number that a value stands for, rounded to the precision (-1 leaves it as it is), or not-a-number. The last mark of
   * a text is the decimal one, unless it sets thousands apart; a single such mark does so only where fewer than three
   * decimals are expected.
   */
  static parseNumber(value: unknown, precision = 2, dotsGroup = true, zeroWhenInvalid = false): number {
    const number = typeof value === 'number' ? value : Number.parseFloat(plainNumber(String(value ?? ''), precision, dotsGroup));
    if (Number.isNaN(number)) return zeroWhenInvalid ? 0 : number;
    return precision < 0 ? number : MathUtil.round(number, precision);
  }

  /** The amount that a value stands for, 0 when it is none. */
  static parseDefaultNumber(value: unknown, dotsGroup = true): number {
    return DataFormatter.parseNumber(value, 2, dotsGroup, true);
  }

  /** Whether a value is 0, empty, unset or no number; null was set on purpose and is none of these. */
  static isNaNorZero(value: unknown): boolean {
    return value !== null && !Number(value);
  }

  /** The number that a value stands for, with a decimal comma and blanks between thousands. */
  static formatNumber(value: unknown, precision = 2, thousands = ' ', decimalMark = ',', ownPrecision = false): string {
    const number = DataFormatter.parseNumber(value, precision);
    return NumberFormatter.formatNumber(number, precision, thousands, decimalMark, ownPrecision);
  }

  /** The number that a value stands for without decimals. */
  static formatInteger(value: unknown): string {
    return DataFormatter.formatNumber(value, 0);
  }

  /** An amount with its currency. */
  static formatCurrencyNumber(value: unknown, currency = 'zł', precision = 2): string {
    return `${DataFormatter.formatNumber(value, precision)} ${currency}`;
  }

  /** The value rounded to grosze, halves upwards. */
  static zaokr(value: number): number {
    return Math.round(100 * value) / 100;
  }

  /** The value rounded to grosze, 0 for a negative one. */
  static zaokrPositive(value: number): number {
    return value < 0 ? 0 : DataFormatter.zaokr(value);
  }

  /** The value rounded to whole units, 0 for none. */
  static zaokrDecimal(value: unknown): number {
    return value === null || value === undefined ? 0 : DataFormatter.parseNumber(value, 0);
  }

  /** Every "." as ",". */
  static dotToComa(text: unknown): string {
    return String(text ?? '').replaceAll('.', ',');
  }

  /** Every "," as ".". */
  static comaToDot(text: unknown): string {
    return String(text ?? '').replaceAll(',', '.');
  }

  /** The text without white space. */
  static removeSpaces(text: unknown): string {
    return String(text ?? '').replace(/\s/g, '');
  }

  // Reading dates

  /** The date that a value stands for, in the years 1801 to 2100: a text is read in the field's format, then in all others. */
  static parseDate(value: unknown, fieldFormat?: string | null): Date | null {
    if (value === null || value === undefined || value === '') return null;
    const date = readDate(value, fieldFormat);
    if (!isDate(date)) return null;
    if (date.getFullYear() > 1800 && date.getFullYear() <= 2100) return date;
    console.log('Data nie jest z przedziału 1800 - 2100');
    return null;
  }

  /** The local midnight of the day that a text names in the form of the mask, or none. */
  static stringToDate(value: string, mask: string, warn = true): Date | null {
    const text = /\s/.test(mask) ? value : DataFormatter.removeSpaces(value);
    if (!text || text.length !== mask.length) return null;
    const digits: Record<string, string> = { D: '', M: '', Y: '' };
    for (let at = 0; at < text.length; at++) {
      const isDigit = text[at] >= '0' && text[at] <= '9';
      if (isDigit ? !/[DMYhms]/.test(mask[at]) : text[at] !== mask[at] || mask[at] in digits) {
        if (warn) console.warn(`DataFormatter.stringToDate data nie pasuje do wzorca valueString: ${value}, ${mask}`);
        return null;
      }
      if (mask[at] in digits) digits[mask[at]] += text[at];
    }
    const century = digits.Y.length !== 2 ? 0 : +digits.Y < 70 ? 2000 : 1900;
    return localDay(digits.Y ? century + +digits.Y : now().getFullYear(), +digits.M, +(digits.D || 1));
  }

  /** The date of a text in ISO form with a time, or in the stored form, each as far as allowed. */
  static parseStringDate(text: unknown, iso = true, stored = false): Date | null {
    if (typeof text !== 'string') return null;
    if (iso && DataFormatter.DATE_FORMAT_ISO.test(text)) return new Date(text);
    if (stored && DataFormatter.DATE_FORMAT_YYYYMMDD.test(text)) {
      return DataFormatter.stringToDate(text, DataFormatter.DEFAULT_DATABASE_DATE_FORMAT);
    }
    return null;
  }

  /** The mask of a field format. */
  static dateFormat(fieldFormat?: string | null): string {
    if (!fieldFormat) return DataFormatter.DEFAULT_DATE_FORMAT;
    if (fieldFormat === FieldFormats.FORMAT_DATE_ZUS) return 'DDMMYYYY';
    return fieldFormat.replace('rrrr', 'YYYY').replace('rr', 'YY').replace('dd', 'DD').replace('mm', 'MM').replace('mi', 'mm');
  }

  /** All masks in which dates are read. */
  static dateFormats(): string[] {
    const masks = FieldFormats.DATE_FORMATS;
    for (const format of FieldFormats.DEFAULT_DATE_FORMATS) {
      const mask = DataFormatter.dateFormat(format);
      if (!masks.includes(mask)) masks.push(mask);
    }
    return masks;
  }

  /** The date of birth that a PESEL tells, in the stored form, or none. */
  static dateFromPESEL(pesel: string | null | undefined): string | null {
    const parts = /^(\d\d)(\d\d)(\d\d)/.exec(pesel ?? '');
    if (!parts) return null;
    const [year, month, day] = parts.slice(1).map(Number);
    const century = [1900, 2000, 2100, 2200, 1800][Math.floor(month / 20)];
    const date = localDay(century + year, month % 20, day);
    return date && DataFormatter.getDefaultDateOnlyView(date);
  }

  // Writing dates

  /** A date in a mask; a text or time stamp is read first. Empty for what is no date. */
  static formatDate(value: unknown, mask: string = DataFormatter.DEFAULT_DATABASE_DATE_FORMAT): string {
    const date = value ? anyDate(value) : null;
    return isDate(date) ? writeDate(date, mask) : '';
  }

  /** The same as `formatDate`. */
  static getFormattedDate(value: unknown, mask?: string): string {
    return DataFormatter.formatDate(value, mask);
  }

  /** A date with its time. */
  static formatDateTime(value: unknown, mask = 'YYYY-MM-DD hh:mm'): string {
    return DataFormatter.formatDate(value, mask);
  }

  /** A date of birth as people read it. */
  static formatDateBirth(value: unknown): string {
    return DataFormatter.formatDate(value, DataFormatter.DEFAULT_DATE_FORMAT);
  }

  /** The stored form of a date; a text is taken only when it has that form, an empty value gives an empty text. */
  static toDatabaseDate(value: unknown): string | null {
    if (value === null || value === undefined || value === '') return '';
    if (typeof value === 'string') {
      if (DataFormatter.DATE_FORMAT_YYYYMMDD.test(value)) return value;
      console.error('DateUtil.createStringDate', 'Invalid date:');
      return null;
    }
    const date = DataFormatter.parseDate(value);
    return date ? DataFormatter.getDefaultDateOnlyView(date) : '';
  }

  /** The date of a stored text. */
  static fromDatabaseDate(value: unknown): Date | null {
    return DataFormatter.parseDate(value, DataFormatter.DEFAULT_DATABASE_DATE_FORMAT);
  }

  /** A stored date as people read it. */
  static toUserDate(value: unknown): string {
    return DataFormatter.formatDate(DataFormatter.fromDatabaseDate(value), DataFormatter.DEFAULT_DATE_FORMAT);
  }

  /** The date that a value stands for in the format of its field, or an empty text. */
  static formatInputValue(value: unknown, fieldFormat?: string | null): string {
    return DataFormatter.formatDate(DataFormatter.parseDate(value, fieldFormat), DataFormatter.dateFormat(fieldFormat));
  }

  /** A date in the stored form. */
  static getDefaultDateOnlyView(date: Date): string {
    return writeDate(date, DataFormatter.DEFAULT_DATABASE_DATE_FORMAT);
  }

  /** A date in the stored form with its time; the fallback for what is no date. */
  static getDefaultDateView(date: unknown, fallback = '', withSeconds = false): string {
    return writeOr(fallback, date, withSeconds ? 'YYYY-MM-DD hh:mm:ss' : 'YYYY-MM-DD hh:mm');
  }

  /** The time and the date as people read it, with a blank behind; the fallback for what is no date. */
  static getDefaultTimeView(date: unknown, fallback = ''): string {
    return writeOr(fallback, date, 'hh:mm DD-MM-YYYY ');
  }

  /** The whole days, hours, minutes and seconds from one date to a later one. */
  static getTimeToDate(
    from: Date | null | undefined,
    to: Date | null | undefined,
  ): { days: number; hours: number; minutes: number; seconds: number } | null {
    if (!from || !to || from > to) return null;
    const time = to.getTime() - from.getTime();
    return {
      days: Math.floor(time / DAY),
      hours: Math.floor((time % DAY) / 3_600_000),
      minutes: Math.floor((time % 3_600_000) / 60_000),
      seconds: Math.floor((time % 60_000) / 1000),
    };
  }

  /** The names of the months. */
  static getMonthNames(): string[] {
    return [...MONTHS];
  }

  /** The months to choose from, January being 1, with `withEmpty` an empty entry first. */
  static getMonthsDataProvider(withEmpty = false, first = 0): { id: number | null; title: string }[] {
    const months = MONTHS.map((title, index) => ({ id: index + 1, title })).slice(first);
    return withEmpty ? [{ id: null, title: '' }, ...months] : months;
  }

  // Other texts

  /** A date or number as people read it, any other value as its text. */
  static formatValue(value: unknown, precision = 2): string {
    if (value instanceof Date) return DataFormatter.formatDate(value);
    return typeof value === 'number' ? DataFormatter.formatNumber(value, precision) : String(value ?? '');
  }

  /** A text that does not break at its hyphens; any other value unchanged. */
  static nonBreakingHyphen<T>(text: T): T | string {
    return typeof text === 'string' ? text.replaceAll('-', '\u2011') : text;
  }

  /** An address without its scheme and without a lone slash at its end. */
  static clearURL(address: string): string {
    return address
      .replace('http://', '')
      .replace('https://', '')
      .replace(/^([^/]*)\/$/, '$1');
  }

  /** The markup with a block of the class "br" in place of each line break. */
  static clearBR(markup: string): string {
    return markup.replace(/<br\s*\/?>/gi, '<div class="br"></div>');
  }
}

/** The text of a number as the platform reads it. */
function plainNumber(value: string, precision: number, dotsGroup: boolean): string {
  // The full stop of "zł." or of a sentence is no decimal mark.
  const text = /^-?[\d.,]*\d/.exec(value.replace(/\p{L}\.|[^\d.,-]/gu, ''))?.[0] ?? '';
  const groups = THOUSANDS.exec(text);
  if (groups && (groups[2] || (dotsGroup && precision >= 0 && precision < 3))) return text.replace(/[.,]/g, '');
  return text.replace(/[.,](?=.*[.,])/g, '').replace(',', '.');
}

function readDate(value: unknown, fieldFormat?: string | null): Date | null {
  if (value instanceof Date) return value;
  if (typeof value === 'number') {
    const date = new Date(value);
    date.setHours(6);
    return date;
  }
  if (typeof value !== 'string') {
    console.error('DataFormatter.parseDate', 'Błąd parsowania daty');
    return null;
  }
  for (const mask of [DataFormatter.dateFormat(fieldFormat), ...DataFormatter.dateFormats()]) {
    const date = DataFormatter.stringToDate(value, mask, false);
    if (date) return date;
  }
  return null;
}

/** The platform takes "05.01.2020" for the first of May and the stored form for a moment in UTC, so it is asked last. */
function anyDate(value: unknown): Date | null {
  if (value instanceof Date) return value;
  if (typeof value === 'number') return new Date(value);
  return DataFormatter.parseStringDate(value) ?? DataFormatter.parseDate(value) ?? new Date(String(value));
}

/** The local midnight of a day, or none when there is no such day. */
function localDay(year: number, month: number, day: number): Date | null {
  const date = new Date(2000, 0, 1);
  date.setFullYear(year, month - 1, day);
  return date.getMonth() === month - 1 && date.getDate() === day ? date : null;
}

function isDate(value: unknown): value is Date {
  return value instanceof Date && !Number.isNaN(value.getTime());
}

function writeDate(date: Date, mask: string): string {
  const two = (value: number) => String(value).padStart(2, '0');
  const year = String(date.getFullYear()).padStart(4, '0');
  const parts: Record<string, string> = {
    YYYY: year,
    YY: year.slice(-2),
    MM: two(date.getMonth() + 1),
    DD: two(date.getDate()),
    hh: two(date.getHours()),
    mm: two(date.getMinutes()),
    ss: two(date.getSeconds()),
  };
  return mask.replace(/YYYY|YY|MM|DD|hh|mm|ss/g, (letters) => parts[letters]);
}

function writeOr(fallback: string, date: unknown, mask: string): string {
  if (isDate(date)) return writeDate(date, mask);
  if (date) console.error('DataFormatter.getDefaultDateView', 'Invalid date:', date);
  return fallback;
}
