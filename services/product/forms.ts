import type { DaneKreatora } from '#pit/DaneKreatora';
import type { IncomeForm } from '#pit/incomeKinds';
import { zaokr } from '#pit/rounding';
import type { TaxYear } from '#settings/taxYears';
import { catalogue, yearlyForms } from '../secure/catalogue';
import { capitalLines } from './lines/capital';
import { type Detail, type Line, RESULT, type Section } from './lines/Line';
import { lumpSumLines } from './lines/lumpSum';
import { hasNumbers, resultPositions } from './lines/numbered';
import { realEstateLines } from './lines/realEstate';
import { linearLines, payersLines, scaleLines } from './lines/scale';

/** The lines whose numbers are known; the others stand in the sheet of the computation. */
const SECTIONS: Record<IncomeForm, Section[]> = {
  PIT28: lumpSumLines,
  PIT36: scaleLines,
  PIT36L: linearLines,
  PIT37: payersLines,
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

/** The number of a line on a form, where it is certain. */
function positionOf({ position }: Pick<Line<unknown>, 'position'>, symbol: string, section: Section): number | undefined {
  const [toPay, toRefund] = resultPositions(symbol);
  if (typeof position !== 'number') return position === 'toPay' ? toPay : position && toRefund;
  return isOn(symbol, section) ? position : undefined;
}

/** Whether the numbers of a section are those of a form. */
function isOn(symbol: string, { numbered }: Section): boolean {
  return Boolean(numbered && hasNumbers(symbol, numbered));
}

/** What the positions of a form mean, by section; of a form that is not computed here the results alone. */
export function meaningsOf(symbol: string): { title: string; lines: { position: number; label: string; isAmount: boolean }[] }[] {
  const code = (Object.keys(SECTIONS) as IncomeForm[]).find((known) => symbol.startsWith(`${yearlyForms[known].name} (`));
  return (code ? SECTIONS[code] : [RESULT]).map((section) => {
    const { title, ofReturn = [], ofTaxpayer = [], details = [] } = section;
    return {
      title,
      lines: [...ofReturn, ...ofTaxpayer, ...details].flatMap((line) => {
        const position = positionOf(line, symbol, section);
        return position ? [{ position, label: labelOf(line), isAmount: !details.includes(line as Detail) }] : [];
      }),
    };
  });
}

/** A line with its amount in złote. */
export interface FilledLine extends Pick<Line<unknown>, 'of' | 'label' | 'result' | 'together' | 'whole'> {
  position?: number;
  amount: number;
}

/** A form with the amounts of a return: the results, and all others that are not 0 or, on request, all. */
export function fillForm(dane: DaneKreatora, withZeros = false): { title: string; lines: FilledLine[] }[] {
  const { symbol, sections } = formOf(dane);
  return sections
    .map((section) => {
      const fill = <Source>(lines: Line<Source>[] = [], source: Source): FilledLine[] =>
        lines.map(({ value, result, ...line }) => {
          const amount = typeof value === 'function' ? value(source) : Number(source[value] ?? 0);
          const position = positionOf(line, symbol, section);
          return { ...line, position, amount: zaokr(amount ?? 0), result: amount === undefined ? undefined : result };
        });
      const lines = [...fill(section.ofReturn, dane), ...fill(section.ofTaxpayer, dane.sumyPodatnik)];
      const standing = lines.flatMap(({ amount, together }) => (amount && together) || []);
      return {
        title: section.title,
        lines: lines.filter(({ amount, result, together }) => amount || result || withZeros || standing.includes(together!)),
      };
    })
    .filter(({ lines }) => lines.length);
}

/** All that the form of a return certainly has a number for, as an e-declaration writes it, in the order of the numbers. */
export function listPositions(dane: DaneKreatora): [position: number, text: string][] {
  const { symbol, sections } = formOf(dane);
  const amounts = fillForm(dane)
    .flatMap(({ lines }) => lines)
    .flatMap(({ position, amount, whole }): [number, string][] => {
      const isWhole = whole === 'usually' ? Number.isInteger(amount) : whole;
      return position ? [[position, amount.toFixed(isWhole ? 0 : 2)]] : [];
    });
  const details = sections
    .filter((section) => isOn(symbol, section))
    .flatMap((section) => section.details ?? [])
    .flatMap(({ position, value }): [number, string][] => (value(dane) ? [[position, String(value(dane))]] : []));
  return [...amounts, ...details].sort(([a], [b]) => a - b);
}
