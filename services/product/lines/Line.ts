import type { DaneKreatora } from '#pit/DaneKreatora';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import type { OnForms } from '../../tax/results';

/** A line of an official form. */
export interface Line<Source> {
  /** What the line belongs to, such as a source of income: lines of one stand side by side. */
  of?: string;
  label: string;
  /** The member that holds the amount in złote, or what it follows from. */
  value: keyof Source | ((source: Source) => number);
  /** Its number on the form. A line whose number is not certain has none. */
  position?: number | 'toPay' | 'toRefund';
  /** A result, which stands on the form even when it is 0. */
  result?: true;
  /** E-declarations hold it in whole złote. */
  whole?: true;
}

export type Sums = SumyPrzychody & OnForms;

/** Lines of the whole return, or of its taxpayer. */
export interface Section {
  title: string;
  ofReturn?: Line<DaneKreatora>[];
  ofTaxpayer?: Line<Sums>[];
}

/** What every form ends in. */
export const RESULT: Section = {
  title: 'Rozliczenie',
  ofReturn: [
    { label: 'Podatek należny', value: (dane) => dane.suma_podatek(), result: true },
    { label: 'Do zapłaty', value: (dane) => dane.suma_do_zaplaty_zwrotu(true), position: 'toPay', result: true, whole: true },
    { label: 'Do zwrotu', value: (dane) => dane.suma_do_zaplaty_zwrotu(), position: 'toRefund', result: true, whole: true },
  ],
};
