import { EDEK_XML_FIELDS } from '#pit/checkDeclaration';
import type { DaneKreatora } from '#pit/DaneKreatora';
import type { IncomeForm } from '#pit/incomeKinds';
import { zaokr } from '#pit/rounding';
import { TAX_YEARS, type TaxYear } from '#settings/taxYears';
import { catalogue, yearlyForms } from '../secure/catalogue';
import { capitalLines } from './lines/capital';
import { type Line, RESULT, type Section } from './lines/Line';
import { realEstateLines } from './lines/realEstate';

/** The lines whose numbers are known; the others stand in the sheet of the computation. */
const SECTIONS: Record<IncomeForm, Section[]> = {
  PIT28: [RESULT],
  PIT36: [RESULT],
  PIT36L: [RESULT],
  PIT37: [RESULT],
  PIT38: capitalLines,
  PIT39: realEstateLines,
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
  return Object.hasOwn(SECTIONS, arrAktywneDeklaracje?.[0] ?? '');
}

/** The form that a computed return becomes. */
export function formOf({ arrAktywneDeklaracje: [code], Rok }: DaneKreatora): OfficialForm {
  const { name, variants } = yearlyForms[code as IncomeForm];
  const variant = variants[Rok as TaxYear];
  const symbol = `${name} (${variant})`;
  const { id } = catalogue.find((entry) => entry.symbol === symbol)!;
  return { id, name, variant, symbol, sections: SECTIONS[code as IncomeForm] };
}

/** A line's whole meaning: "Praca: przychód". */
export function labelOf({ of, label }: Pick<Line<unknown>, 'of' | 'label'>): string {
  return of ? `${of}: ${label}` : label;
}

/** Whether the forms of a tax year are numbered as the lines say. */
const ARE_NUMBERED: Record<TaxYear, boolean> = {
  2016: false,
  2017: false,
  2018: false,
  2019: false,
  2020: false,
  2021: false,
  2022: true,
  2023: true,
};

/** The number of a line on a form, where it is certain. */
function positionOf({ position }: Pick<Line<unknown>, 'position'>, symbol: string): number | undefined {
  const [toPay, toRefund] = EDEK_XML_FIELDS[symbol] ?? [];
  if (typeof position !== 'number') return position === 'toPay' ? toPay : position && toRefund;
  return isNumbered(symbol) ? position : undefined;
}

function isNumbered(symbol: string): boolean {
  return Object.values(yearlyForms).some(({ name, variants }) =>
    TAX_YEARS.some((year) => ARE_NUMBERED[year] && symbol === `${name} (${variants[year]})`),
  );
}

/** What the positions of a form mean, by section; of a form that is not computed here the results alone. */
export function meaningsOf(symbol: string): { title: string; lines: { position: number; label: string }[] }[] {
  const code = (Object.keys(SECTIONS) as IncomeForm[]).find((known) => symbol.startsWith(`${yearlyForms[known].name} (`));
  return (code ? SECTIONS[code] : [RESULT]).map(({ title, ofReturn = [], ofTaxpayer = [] }) => ({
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
    .map(({ title, ofReturn = [], ofTaxpayer = [] }) => ({
      title,
      lines: [...fill(ofReturn, dane), ...fill(ofTaxpayer, dane.sumyPodatnik)],
    }))
    .filter(({ lines }) => lines.length);
}
