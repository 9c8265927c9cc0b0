import type { DaneKreatora } from '#pit/DaneKreatora';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import type { TaxYear } from '#settings/taxYears';

/** A line of an official form. */
export interface Line<Source> {
  /** What the line belongs to, such as a source of income: lines of one stand side by side. */
  of?: string;
  label: string;
  /** The member that holds the amount in złote, or what it follows from; undefined where another line is filled in its place. */
  value: keyof Source | ((source: Source) => number | undefined);
  /** Its number on the form. A line whose number is not certain has none. */
  position?: number | 'toPay' | 'toRefund';
  /** A result, which stands on the form even when it is 0. */
  result?: true;
  /** Lines of one name stand on the form together or not at all. */
  together?: string;
  /** E-declarations hold it in whole złote. */
  whole?: true;
}

export type Sums = SumyPrzychody;

/** A position that holds no amount of the computation, such as a choice, a name or a number of something. */
export interface Detail {
  label: string;
  position: number;
  /** As the e-declaration writes it; nothing leaves the position empty. */
  value: (dane: DaneKreatora) => string | number | false | null | undefined;
}

/** Lines of the whole return, or of its taxpayer. */
export interface Section {
  title: string;
  /** The tax years whose forms certainly have the numbers of its positions. */
  numbered?: readonly TaxYear[];
  ofReturn?: Line<DaneKreatora>[];
  ofTaxpayer?: Line<Sums>[];
  details?: Detail[];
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

/** Forms that have either an amount to pay or one to refund. */
export const toPay = (dane: DaneKreatora) => (dane.suma_do_zaplaty_zwrotu() ? undefined : dane.suma_do_zaplaty_zwrotu(true));
export const toRefund = (dane: DaneKreatora) => dane.suma_do_zaplaty_zwrotu() || undefined;

/** The organisation that gets a part of the tax, in the positions that begin with `first`. */
export function organisation(first: number): Detail[] {
  const isGiven = (dane: DaneKreatora) => dane.przekaz_opp && dane.opp && dane.suma_opp() > 0;
  const purposeOf = ({ opp_cel_staly, opp_cel_szczegolowy }: DaneKreatora) =>
    [opp_cel_szczegolowy, opp_cel_staly].filter(Boolean).join('; ');
  return [
    { label: 'Numer KRS organizacji', position: first, value: (dane) => isGiven(dane) && dane.opp },
    { label: 'Kwota dla organizacji', position: first + 1, value: (dane) => isGiven(dane) && dane.suma_opp().toFixed(1) },
    { label: 'Cel szczegółowy', position: first + 2, value: (dane) => isGiven(dane) && purposeOf(dane) },
    { label: 'Zgoda na przekazanie danych', position: first + 3, value: (dane) => isGiven(dane) && dane.opp_zgoda && 1 },
  ];
}
