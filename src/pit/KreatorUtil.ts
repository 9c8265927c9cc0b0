import { now } from '#util/clock';
import { safeParseInt } from '#util/conversions';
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

  /** Whether the season of filing is over: after 1 May of the following year. */
  static czyKoniecWypelniania(year: string): boolean {
    return now() > firstOf(4, year);
  }

  /** Whether a business may still choose the scale for 2022: in a return filed by 2 May 2023. */
  static canGoOverToScale(): boolean {
    return now() < new Date(2023, 4, 3);
  }

  /** Whether an organisation gets nothing of what is sent now: a return has to come in time, its correction within a month. */
  static isLateForOrganisation(dane: DaneKreatora): boolean {
    return dane.isCorrection() ? KreatorUtil.juz_maj(dane.Rok!) : KreatorUtil.czyKoniecWypelniania(dane.Rok!);
  }
}

/** The first day of a month (from 0) in the year after the tax year. */
function firstOf(month: number, year: string): Date {
  return new Date(safeParseInt(year) + 1, month, 1);
}
