import type { DaneKreatora } from '#pit/DaneKreatora';
import { DataFormatter } from '#util/DataFormatter';
import countries from '../../../public/data/defKraje.json';
import type { Person } from '../../tax/Settlement';

/** What a return holds beside the amounts of its computation: a text or a number with its label, an empty one is left out. */
export type Row = readonly [label: string, value: unknown];

/** A section of the print. One without rows does not appear. */
export interface Entered {
  title: string;
  rows: readonly Row[];
}

/** The return with one of the persons that it settles. */
export interface Asked extends Person {
  dane: DaneKreatora;
  /** The members of the return that hold the spouse's part begin with it. */
  prefix: '' | 'malzonek_';
}

/** The texts that are there, as one. */
export const join = (...parts: unknown[]): string => parts.filter(Boolean).join(', ');

/** An amount that no line breaks, or nothing. */
export const zlote = (amount: unknown): string =>
  Number(amount) ? DataFormatter.formatCurrencyNumber(amount).replaceAll(' ', '\u00a0') : '';

/** An amount with what it is. */
export const sum = (label: string, amount: unknown): string => (Number(amount) ? `${label} ${zlote(amount)}` : '');

/** The name of a country; Poland needs none. */
export function countryOf(code: string | null | undefined): string {
  return code === 'PL' ? '' : (countries.data.find(({ id }) => id === code)?.title ?? code ?? '');
}

/** The rows for members of a record, in złote. */
export const amounts = <T>(record: T, labels: Partial<Record<keyof T & string, string>>): Row[] =>
  Object.entries(labels).map(([name, label]) => [label as string, zlote((record as any)[name])]);

/** The rows for members of a record that are texts and plain numbers. */
export const facts = <T>(record: T, labels: Partial<Record<keyof T & string, string>>): Row[] =>
  Object.entries(labels).map(([name, label]) => [label as string, (record as any)[name]]);
