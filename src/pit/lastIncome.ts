import { EdeklaracjeUtil } from '#data/EdeklaracjeUtil';
import type { DaneKreatora } from './DaneKreatora';

/** The income by which the return is authorised if it is sent today. One sent or corrected later asks for that of another year. */
export function lastIncomeOf({ kwotaPoprzedniRok, kwotaPoprzedniRokZa }: DaneKreatora): number {
  return kwotaPoprzedniRokZa === EdeklaracjeUtil.getPrzychodRok() ? kwotaPoprzedniRok : 0;
}

export function noteLastIncome(dane: DaneKreatora, income: number, year = EdeklaracjeUtil.getPrzychodRok()): void {
  Object.assign(dane, { kwotaPoprzedniRok: income, kwotaPoprzedniRokZa: year });
}
