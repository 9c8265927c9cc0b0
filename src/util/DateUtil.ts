import { now, nowTime } from './clock';
import { DataFormatter } from './DataFormatter';
import { StringUtil } from './StringUtil';

/** Payments to the state that are due on a fixed day of each month. */
export type PayKind = 'VAT' | 'ZUS' | 'PIT';

interface Choice {
  id: number;
  title: string;
}

const DUE_DAYS: Record<PayKind, number> = { VAT: 25, ZUS: 20, PIT: 20 };

/** Public holidays on fixed days, each as month * 100 + day. */
const EPIPHANY = 106;
const HOLIDAYS = [101, EPIPHANY, 501, 503, 815, 1101, 1111, 1225, 1226];

/** Movable holidays, in days after Easter Sunday. */
const EASTER_MONDAY = 1;
const CORPUS_CHRISTI = 60;

const MONTHS = [
  'styczeń',
  'luty',
  'marzec',
  'kwiecień',
  'maj',
  'czerwiec',
  'lipiec',
  'sierpień',
  'wrzesień',
  'październik',
  'listopad',
  'grudzień',
];

const ENGLISH_MONTHS = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
];

/** Calendar days, Polish holidays and the days on which taxes are due. */
export class DateUtil {
  static readonly WEEK_MILLISECONDS = 604_800_000;
  static readonly DAY_MILLISECONDS = 86_400_000;
  static readonly HOUR_MILLISECONDS = 3_600_000;
  static readonly MINUTE_MILLISECONDS = 60_000;
  static readonly SECOND_MILLISECONDS = 1_000;

  /** The months to choose from, with ids from 0. */
  static readonly MONTHS_ARRAY: readonly Choice[] = MONTHS.map((title, id) => ({ id, title }));

  static get currentTime(): number {
    return nowTime();
  }

  static getDate(): Date {
    return now();
  }

  /** Today at midnight. */
  static getTodayDate(): Date {
    return midnight(now());
  }

  static areEqualDays(a: Date | null | undefined, b: Date | null | undefined): boolean {
    return !!a && !!b && midnight(a).getTime() === midnight(b).getTime();
  }

  /** The same time of day that many calendar days later, or earlier. */
  static addDays(date: Date, days: number): Date {
    const result = new Date(date);
    result.setDate(result.getDate() + days);
    return result;
  }

  static getEasterSunday(year: number): Date {
    const century = Math.floor(year / 100);
    const golden = year % 19;
    const solar = century - Math.floor(century / 4);
    const lunar = Math.floor((century + 1 - Math.floor((century + 8) / 25)) / 3);
    const epact = (15 + 19 * golden + solar - lunar) % 30;
    const moon = epact - Math.floor((golden + 11 * epact) / 319);
    const weekday = (140_004 - ((year + Math.floor(year / 4)) % 7) + solar - moon) % 7;
    return new Date(year, 2, 22 + moon + weekday);
  }

  /**
   * Counts the days from one date to another: all of them, or those that people work. `inclusive` counts the first day, too.
   * The count is negative when the second date is the earlier one.
   */
  static getTimePeriod(
    from: Date | null | undefined,
    to: Date | null | undefined,
    businessDays = false,
    inclusive = true,
  ): number {
    if (!from || !to) return 0;
    try {
      const [start, end] = [midnight(from), midnight(to)];
      const backwards = start > end;
      if (businessDays) {
        const count = backwards ? countBusinessDays(end, start, inclusive) : countBusinessDays(start, end, inclusive);
        return backwards ? 0 - count : count;
      }
      // Two days of a year last 23 and 25 hours.
      const days = Math.round((end.getTime() - start.getTime()) / DateUtil.DAY_MILLISECONDS);
      return inclusive ? days + (backwards ? -1 : 1) : days;
    } catch (error) {
      console.error('DateUtil.getTimePeriod', error);
      return 0;
    }
  }

  /** The last business day before the date, or with `exclude` off up to it, as it is stored. */
  static findLastBuissnesDay(date: unknown, exclude = true): string {
    let day = DataFormatter.parseDate(date);
    if (!day) return '';
    if (exclude) day = DateUtil.addDays(day, -1);
    while (isFreeDay(day)) day = DateUtil.addDays(day, -1);
    return DataFormatter.formatDate(day);
  }

  /** The day by which a tax is to be paid in a month (0-11): the day set by law or the next business day. */
  static getPayDate(year: number, month: number, kind: PayKind): Date {
    if (!Object.hasOwn(DUE_DAYS, kind)) {
      console.error('Dateutil.getPayDate - nieprawidłowy typ');
      return new Date(Number.NaN);
    }
    return DateUtil.getDueDate(new Date(year, month, DUE_DAYS[kind]));
  }

  /** When something is due that the law expects on the day: then, or on the next business day. */
  static getDueDate(day: Date): Date {
    return isFreeDay(day) ? DateUtil.getDueDate(DateUtil.addDays(day, 1)) : day;
  }

  /** The same day that many months before, or the last day of a month that is too short for it. */
  static getPreviousMonth(date: Date, months = 1): Date {
    const result = new Date(date);
    result.setDate(1);
    result.setMonth(result.getMonth() - months);
    const lastDay = new Date(result.getFullYear(), result.getMonth() + 1, 0).getDate();
    result.setDate(Math.min(date.getDate(), lastDay));
    return result;
  }

  /** The year of a date, 0 when it is none. */
  static extractYearFromDate(date: unknown): number {
    return Number(storedDate(date).slice(0, 4));
  }

  /** The month (1-12) of a date, 0 when it is none. */
  static extractMonthFromDate(date: unknown): number {
    return Number(storedDate(date).slice(5, 7));
  }

  /** The first day of the quarter in which the date lies. */
  static getQuarterStartDate(date: Date): Date {
    return new Date(date.getFullYear(), date.getMonth() - (date.getMonth() % 3), 1);
  }

  /** The quarter of a month (1-12). */
  static getQuarterNumberFromNumber(month: number): number {
    if (!(month >= 1 && month <= 12)) throw new Error('Podana liczba nie mieści się w zakresie 1-12');
    return Math.ceil(month / 3);
  }

  static getQuarterNumberFromDate(date = now()): number {
    return DateUtil.getQuarterNumberFromNumber(date.getMonth() + 1);
  }

  /** The first and last month of a quarter in words. */
  static getQuarterCompartment(quarter: number): string {
    if (![1, 2, 3, 4].includes(quarter)) throw new Error('Wystąpił błąd podczas generowania przedziału');
    return `${MONTHS[quarter * 3 - 3]} - ${MONTHS[quarter * 3 - 1]}`;
  }

  static isLastMonthOfQuarter(month: number): boolean {
    return [3, 6, 9, 12].includes(month);
  }

  /** The name of a month (0-11). */
  static getMonthString(id: number): string {
    return MONTHS[id];
  }

  /** The years from the first one to the present one, to choose from. */
  static getYearsProvider(firstYear = 2020): Choice[] {
    const years = Math.max(now().getFullYear() - firstYear + 1, 0);
    return Array.from({ length: years }, (_, at) => ({ id: firstYear + at, title: String(firstYear + at) }));
  }

  /** Reads a date with a Polish month name, in any of its forms or shortened, and writes it in English. */
  static translateDateString(text: string): string {
    const english = text.replace(/\p{L}{3,}\.?/gu, (word) => {
      const start = StringUtil.clearDiactricts(word.slice(0, 3)).toLowerCase();
      return ENGLISH_MONTHS[MONTHS.findIndex((month) => StringUtil.clearDiactricts(month).startsWith(start))] ?? word;
    });
    return new Date(english).toDateString();
  }
}

function midnight(date: Date): Date {
  return new Date(date.getFullYear(), date.getMonth(), date.getDate());
}

function storedDate(date: unknown): string {
  const text = DataFormatter.formatDate(date);
  return DataFormatter.parseDate(text) ? text : '';
}

/** Whether the day belongs to a weekend or is a holiday; 6 January is one from the given year on. */
function isFreeDay(day: Date, epiphanySince = 0): boolean {
  if (day.getDay() === 0 || day.getDay() === 6) return true;
  const monthAndDay = (day.getMonth() + 1) * 100 + day.getDate();
  if (HOLIDAYS.includes(monthAndDay)) return monthAndDay !== EPIPHANY || day.getFullYear() >= epiphanySince;
  const easter = DateUtil.getEasterSunday(day.getFullYear());
  return [EASTER_MONDAY, CORPUS_CHRISTI].some((days) => DateUtil.areEqualDays(day, DateUtil.addDays(easter, days)));
}

function countBusinessDays(from: Date, to: Date, inclusive: boolean): number {
  let count = 0;
  for (let day = inclusive ? from : DateUtil.addDays(from, 1); day <= to; day = DateUtil.addDays(day, 1)) {
    if (!isFreeDay(day, 2011)) count++;
  }
  return count;
}
