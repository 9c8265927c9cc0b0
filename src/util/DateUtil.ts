import { DataFormatter } from '#util/DataFormatter';

/** Public holidays on fixed days, each as month * 100 + day. */
const EPIPHANY = 106;
const HOLIDAYS = [101, EPIPHANY, 501, 503, 815, 1101, 1111, 1225, 1226];

/** Movable holidays, in days after Easter Sunday. */
const EASTER_MONDAY = 1;
const CORPUS_CHRISTI = 60;

/** Calendar days, Polish holidays and the days on which taxes are due. */
export class DateUtil {
  static readonly DAY_MILLISECONDS = 86_400_000;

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

  /** The same day that many months before, or the last day of a month that is too short for it. */
  static getPreviousMonth(date: Date, months = 1): Date {
    const result = new Date(date);
    result.setDate(1);
    result.setMonth(result.getMonth() - months);
    const lastDay = new Date(result.getFullYear(), result.getMonth() + 1, 0).getDate();
    result.setDate(Math.min(date.getDate(), lastDay));
    return result;
  }
}

function midnight(date: Date): Date {
  return new Date(date.getFullYear(), date.getMonth(), date.getDate());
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
