import { now } from '#util/clock';
import { safeParseInt } from '#util/conversions';
import { DateUtil } from '#util/DateUtil';
import type { DaneKreatora } from './DaneKreatora';

/** Questions about dates of a return. */
export class KreatorUtil {
  /** The age that a child reaches in the tax year; the date of birth is given as "DD-MM-YYYY". */
  static wiekDziecka(birthDate: string, year: string): number {
    return safeParseInt(year) - safeParseInt(birthDate.slice(6, 10));
  }

  /** Whether it is too late to pass 1.5% of the tax to an organisation: after 1 June of the following year. */
  static juz_maj(year: string): boolean {
    return now() > firstOf(5, year);
  }

  /** Whether the season of filing is over. */
  static czyKoniecWypelniania(year: string): boolean {
    return now() > DateUtil.addDays(lastDay(year), 1);
  }

  /** By which day a return is filed and paid, as texts write it. */
  static lastDayText(year: string): string {
    return `${lastDay(year).toLocaleDateString('pl', { dateStyle: 'long' })}\u00a0r.`;
  }

  /** Whether a business may still choose the scale for 2022: in a return that is filed in time. */
  static canGoOverToScale(): boolean {
    return !KreatorUtil.czyKoniecWypelniania('2022');
  }

  /** Whether an organisation gets nothing of what is sent now: a return has to come in time, its correction within a month. */
  static isLateForOrganisation(dane: DaneKreatora): boolean {
    return dane.isCorrection() ? KreatorUtil.juz_maj(dane.Rok!) : KreatorUtil.czyKoniecWypelniania(dane.Rok!);
  }
}

/** 30 April of the following year, or the next business day. */
function lastDay(year: string): Date {
  return DateUtil.getDueDate(new Date(safeParseInt(year) + 1, 3, 30));
}

/** The first day of a month (from 0) in the year after the tax year. */
function firstOf(month: number, year: string): Date {
  return new Date(safeParseInt(year) + 1, month, 1);
}
