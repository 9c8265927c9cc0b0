import { askAboutAdvance } from '#kreator/content/askAboutAdvance';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { FieldName } from '#kreator/content/FieldName';
import type { ContentRow, FieldRow, LineRow, Remark } from '#kreator/content/PageContent';
import { countsAny, type Kind, kindsWith } from '#pit/incomeKinds';
import { MONTHS } from '#pit/months';
import { PaidAdvances } from '#pit/PaidAdvances';
import { earnedBy } from '#pit/revenueOf';
import type { SumyPrzychody } from '#pit/SumyPrzychody';

export type SumsPage = ContentContext<SumyPrzychody>;

export const FARM = kindsWith('farm');
export const BUSINESS = kindsWith('business');

const LABELS = [
  'Styczeń',
  'Luty',
  'Marzec/I kw.',
  'Kwiecień',
  'Maj',
  'Czerwiec/II kw.',
  'Lipiec',
  'Sierpień',
  'Wrzesień/III kw.',
  'Październik',
  'Listopad',
  'Grudzień/IV kw.',
];

/** Whoever pays by the quarter pays nothing in between. */
export const endsQuarter = (month: number) => month % 3 === 0;

/**
 * What a choice has replaced is back with the next one, unless something was typed in between: an amount that a tick computes, or
 * months that are paid otherwise. Tells whether it is.
 */
export function takeBack<R extends object>(
  { replaced }: SumsPage,
  record: R,
  members: readonly (keyof R)[],
  choices: readonly string[],
  [changed, value]: [name: string, value: unknown],
): boolean {
  const isChoice = choices.includes(changed);
  // Other ticks enter nothing.
  if (!isChoice && typeof value === 'boolean') return false;
  const [key] = choices;
  const before = isChoice && replaced.get(key);
  if (before) Object.assign(record, before);
  replaced.delete(key);
  if (isChoice) replaced.set(key, Object.fromEntries(members.map((name) => [name, record[name]])));
  return Boolean(before);
}

const PAID = new WeakMap<SumsPage, PaidAdvances>();

/** The paid advances as a page has found them: what was paid as due then follows what is due. */
export function paidOn(page: SumsPage, on: 'business' | 'rent'): PaidAdvances {
  const paid = PAID.get(page) ?? new PaidAdvances(page.data, on);
  PAID.set(page, paid);
  return paid;
}

/** A line for each quarter. */
export function byQuarter<R>(months: FieldRow<R>[]): LineRow<R>[] {
  return [0, 3, 6, 9].map((first) => ({ columns: months.slice(first, first + 3), short: true }));
}

type Prefix = 'samodzielne_zaliczki_mies' | `dzialGosp.${'' | 'zap_' | 'naj_' | 'naj_zap_'}mies`;

/** Whole złote for each month, in the twelve members that begin with the prefix. */
export function monthRows(prefix: Prefix, isEnabled?: (page: SumsPage, month: number) => boolean): LineRow<SumyPrzychody>[] {
  const months = MONTHS.map(
    (month): FieldRow<SumyPrzychody> => ({
      name: `${prefix}${month}`,
      label: LABELS[month - 1],
      enabled: isEnabled && ((page) => isEnabled(page, month)),
      props: { integer: true },
    }),
  );
  return byQuarter(months);
}

export const whose = ({ isPodatnik }: SumsPage) => (isPodatnik ? 'podatnika' : 'małżonka');

/** What the advances of the months are paid on. Until 2018 those on a farm stand with its income, so a business comes alone. */
export function activityOf({ data, rok }: SumsPage): string {
  const hasBusiness = countsAny(data, BUSINESS);
  const kinds = [
    hasBusiness && 'działalności gospodarczej',
    countsAny(data, FARM) && (rok > '2018' || !hasBusiness) && 'działów specjalnych produkcji rolnej',
  ].filter(Boolean);
  return kinds.join(' i ') || 'działalności gospodarczej';
}

/** The sum that a page shows, once there is one. */
export function sumRow(name: '_sumaZaliczek' | '_sumaZaliczekZapl' | '_sumaZaliczekNajem' | '_sumaZaliczekNajemZapl') {
  return {
    name: `dzialGosp.${name}`,
    label: 'Suma zaliczek',
    enabled: false,
    props: { integer: true },
    when: ({ data }) => data.dzialGosp[name] > 0,
  } satisfies ContentRow<SumyPrzychody>;
}

export const DUE_INFO =
  'Wpisujemy zaliczki należne (nie muszą być wpłacone - wystarczy, że są należne) za poszczególne miesiące. Ich suma pozwoli ustalić wartość należnego podatku za dany rok. Pamiętaj, że jeśli zapłaciłeś mniej, niż powinieneś, to tu wpisać należy kwotę, która powinna być wpłacona, a zatem to wszystko, co powinieneś zapłacić do urzędu skarbowego. Ile zapłaciłeś, podasz w następnym kroku.';

/** Months add up, whichever tells the sum. */
export const SUM_OF_YEAR = 'Znasz tylko sumę za cały rok? Wpisz ją przy grudniu.';

/** Income from rights of intellectual property is no part of the business's own page, and comes later. */
const mayHaveRights = ({ dane, data, rok }: SumsPage) => rok >= '2019' && !dane.czyPIT28() && countsAny(data, BUSINESS);

/** Asks about the largest of the amounts, where together they come to more than the person earned with those incomes. */
export function askAboutPayments(
  page: SumsPage,
  names: readonly FieldName<SumyPrzychody>[],
  kinds?: readonly Kind[],
): Remark<SumyPrzychody>[] {
  const { dane, data, type } = page;
  const amountOf = (path: string) => {
    const [member, inner] = path.split('.');
    return Number(inner ? (data as any)[member][inner] : (data as any)[member]) || 0;
  };
  const largest = names.reduce((one, other) => (amountOf(other) > amountOf(one) ? other : one));
  return askAboutAdvance(
    largest,
    names.reduce((sum, name) => sum + amountOf(name), 0),
    earnedBy(dane, type, kinds),
    mayHaveRights(page) ? ', chyba że resztę przychodu podasz dalej w IP Box' : '',
  );
}

export const monthNames = (prefix: Prefix) => MONTHS.map((month) => `${prefix}${month}` as const);
