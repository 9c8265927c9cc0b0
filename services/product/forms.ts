import { EDEK_XML_FIELDS } from '#pit/checkDeclaration';
import type { DaneKreatora } from '#pit/DaneKreatora';
import type { IncomeForm } from '#pit/incomeKinds';
import { zaokr } from '#pit/rounding';
import { catalogue } from '../secure/catalogue';
import type { YEARS } from '../tax/computeReturn';
import { Settlement } from '../tax/Settlement';
import { capitalLines } from './lines/capital';
import { type Line, RESULT, type Section } from './lines/Line';
import { linearLines } from './lines/linear';
import { lumpSumLines } from './lines/lumpSum';
import { realEstateLines } from './lines/realEstate';
import { scaleLines } from './lines/scale';

/** The forms by code: the name, the variant of each tax year and the lines. */
const FORMS: Record<IncomeForm, { name: string; variants: Record<(typeof YEARS)[number], number>; sections: Section[] }> = {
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
  /** "PIT-37 (30)". */
  symbol: string;
  sections: Section[];
}

/** Whether a return has become one of these forms. */
export function isComputed({ arrAktywneDeklaracje }: DaneKreatora): boolean {
  return Object.hasOwn(FORMS, arrAktywneDeklaracje?.[0] ?? '');
}

/** The form that a computed return becomes. */
export function formOf({ arrAktywneDeklaracje: [code], Rok }: DaneKreatora): OfficialForm {
  const { name, variants, sections } = FORMS[code as IncomeForm];
  const variant = variants[Rok as keyof typeof variants];
  const symbol = `${name} (${variant})`;
  const { id } = catalogue.find((entry) => entry.symbol === symbol)!;
  return { id, name, variant, symbol, sections };
}

/** A line's whole meaning: "Praca: przychód". */
export function labelOf({ of, label }: Pick<Line<unknown>, 'of' | 'label'>): string {
  return of ? `${of}: ${label}` : label;
}

/** The number of a line on a form, where it is certain. */
function positionOf({ position }: Pick<Line<unknown>, 'position'>, symbol: string): number | undefined {
  const [toPay, toRefund] = EDEK_XML_FIELDS[symbol] ?? [];
  return position === 'toPay' ? toPay : position === 'toRefund' ? toRefund : position;
}

/** What the positions of a form mean, by section; of a form that is not computed here the results alone. */
export function meaningsOf(symbol: string): { title: string; lines: { position: number; label: string }[] }[] {
  const isVariant = ({ name, variants }: (typeof FORMS)[IncomeForm]) =>
    Object.values(variants).some((variant) => symbol === `${name} (${variant})`);
  const { sections } = Object.values(FORMS).find(isVariant) ?? { sections: [RESULT] };
  return sections.map(({ title, ofReturn = [], ofTaxpayer = [] }) => ({
    title,
    lines: [...ofReturn, ...ofTaxpayer].flatMap((line) => {
      const position = positionOf(line, symbol);
      return position ? [{ position, label: labelOf(line) }] : [];
    }),
  }));
}

/** A line with its amount in złote. */
export interface FilledLine extends Pick<Line<unknown>, 'of' | 'label' | 'result' | 'whole'> {
  position?: number;
  amount: number;
}

/** A form with the amounts of a return: the results, and all others that are not 0 or, on request, all. */
export function fillForm(dane: DaneKreatora, withZeros = false): { title: string; lines: FilledLine[] }[] {
  const { symbol, sections } = formOf(dane);
  const fill = <Source>(lines: Line<Source>[], source: Source): FilledLine[] =>
    lines
      .map(({ value, ...line }) => ({
        ...line,
        position: positionOf(line, symbol),
        amount: zaokr(typeof value === 'function' ? value(source) : Number(source[value] ?? 0)),
      }))
      .filter(({ amount, result }) => amount || result || withZeros);

  return sections
    .flatMap(({ title, ofReturn = [], ofTaxpayer = [], ofPersons = [] }) => [
      { title, lines: [...fill(ofReturn, dane), ...fill(ofTaxpayer, dane.sumyPodatnik)] },
      ...new Settlement(dane).persons.map(({ sums, whose }) => ({ title: title + whose, lines: fill(ofPersons, sums) })),
    ])
    .filter(({ lines }) => lines.length);
}
