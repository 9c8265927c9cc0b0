import { EDEK_XML_FIELDS } from '#pit/checkDeclaration';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { zaokr } from '#pit/rounding';
import { catalogue } from '../secure/catalogue';
import type { FormCode } from '../tax/computeReturn';
import { Settlement } from '../tax/Settlement';
import { capitalLines } from './lines/capital';
import type { Line, Section } from './lines/Line';
import { linearLines } from './lines/linear';
import { lumpSumLines } from './lines/lumpSum';
import { realEstateLines } from './lines/realEstate';
import { scaleLines } from './lines/scale';

/** The forms by code: the name, the variant of each tax year and the lines. */
const FORMS: Record<FormCode, { name: string; variants: Record<string, number>; sections: Section[] }> = {
  PIT28: { name: 'PIT-28', variants: { 2022: 25, 2023: 26 }, sections: lumpSumLines },
  PIT36: { name: 'PIT-36', variants: { 2022: 30, 2023: 31 }, sections: scaleLines },
  PIT36L: { name: 'PIT-36L', variants: { 2022: 19, 2023: 20 }, sections: linearLines },
  PIT37: { name: 'PIT-37', variants: { 2022: 29, 2023: 30 }, sections: scaleLines },
  PIT38: { name: 'PIT-38', variants: { 2022: 16, 2023: 16 }, sections: capitalLines },
  PIT39: { name: 'PIT-39', variants: { 2022: 12, 2023: 12 }, sections: realEstateLines },
};

/** An official form in the variant of a tax year. */
export interface OfficialForm {
  /** Its id in the forms catalogue. */
  id: string;
  /** "PIT-37". */
  name: string;
  variant: number;
  sections: Section[];
}

/** The form that a computed return becomes. */
export function formOf({ arrAktywneDeklaracje: [code], Rok }: DaneKreatora): OfficialForm {
  const { name, variants, sections } = FORMS[code as FormCode];
  const variant = variants[Rok!];
  const { id } = catalogue.find(({ symbol }) => symbol === `${name} (${variant})`)!;
  return { id, name, variant, sections };
}

/** A line with its amount in złote. */
export interface FilledLine extends Pick<Line<unknown>, 'label' | 'result'> {
  position?: number;
  amount: number;
}

/** A form with the amounts of a return: the results, and all others that are not 0. */
export function fillForm(dane: DaneKreatora): { title: string; lines: FilledLine[] }[] {
  const { name, variant, sections } = formOf(dane);
  const [toPay, toRefund] = EDEK_XML_FIELDS[`${name} (${variant})`];
  const fill = <Source>(lines: Line<Source>[], source: Source): FilledLine[] =>
    lines
      .map(({ value, position, ...line }) => ({
        ...line,
        position: position === 'toPay' ? toPay : position === 'toRefund' ? toRefund : position,
        amount: zaokr(typeof value === 'function' ? value(source) : Number(source[value] ?? 0)),
      }))
      .filter(({ amount, result }) => amount || result);

  return sections
    .flatMap(({ title, ofReturn = [], ofTaxpayer = [], ofPersons = [] }) => [
      { title, lines: [...fill(ofReturn, dane), ...fill(ofTaxpayer, dane.sumyPodatnik)] },
      ...new Settlement(dane).persons.map(({ sums, whose }) => ({ title: title + whose, lines: fill(ofPersons, sums) })),
    ])
    .filter(({ lines }) => lines.length);
}
