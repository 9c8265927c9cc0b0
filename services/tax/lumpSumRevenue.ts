import type { DanePrzychody } from '#pit/DanePrzychody';
import { rentLimit } from '#pit/rentLimit';
import { Stale } from '#pit/Stale';
import { grosze, money, positive, raising, share, total } from './amounts';
import { setAmounts } from './results';
import type { Person, Settlement } from './Settlement';

/** The lump-sum rates in per cent, by the way members spell them. */
const RATES = { 2: 2, 3: 3, 55: 5.5, 85: 8.5, 10: 10, 12: 12, 125: 12.5, 14: 14, 15: 15, 17: 17, 20: 20 } as const;

/** Revenue of one source at one rate; sources are named as members spell them. */
export interface LumpSumRevenue {
  source: 'dzial' | 'dzialSpolki' | 'najem' | 'spozyw';
  /** As members spell it; those of unrecorded revenue have one name. */
  rate: string;
  percent: number;
  amount: number;
}

export const isBusiness = ({ source }: LumpSumRevenue) => source === 'dzial' || source === 'dzialSpolki';
export const sumOf = (revenues: readonly LumpSumRevenue[]) => total(revenues.map(({ amount }) => amount));

/** What was entered under a name, over all entries; of a partnership the person's share. */
function entered({ incomes }: Person, name: string): number {
  return total(incomes.map((income) => raising(income[name as keyof DanePrzychody])));
}

function ofPartnerships({ incomes }: Person, name: string): number {
  return total(incomes.map((income) => share(raising(income[name as keyof DanePrzychody]), income.udzialy, 100)));
}

/** A person's recorded revenue by source and rate. */
export function readLumpSum({ notes, year }: Settlement, person: Person): LumpSumRevenue[] {
  const revenues: LumpSumRevenue[] = [];
  const add = (source: LumpSumRevenue['source'], rate: string, amount: number) => {
    if (amount) revenues.push({ source, rate, percent: RATES[rate as unknown as keyof typeof RATES], amount });
  };
  /** Revenue that is taxed at 8.5% up to a limit, and at 12.5% above it. */
  const addInSteps = (source: LumpSumRevenue['source'], amount: number, limit: number) => {
    const first = Math.min(amount, positive(limit));
    add(source, '85', first);
    add(source, '125', amount - first);
    return limit - first;
  };

  for (const rate of Object.keys(RATES)) {
    add('dzial', rate, entered(person, `dzial_${rate}`) + (rate === '2' ? 0 : entered(person, `dotacja_${rate}`)));
    add('dzialSpolki', rate, ofPartnerships(person, `s_dzial_${rate}`));
  }
  const limit = grosze(Stale.limitNajemRyczalt85(year));
  const [own, shared, rent] = [
    entered(person, 'dzial_85125'),
    ofPartnerships(person, 's_dzial_85125'),
    entered(person, 'najem_85'),
  ];
  addInSteps('dzialSpolki', shared, addInSteps('dzial', own, limit));
  if (rent && own + shared && own + shared + rent > limit) {
    notes.push(
      `Stawkę 8,5% liczymy do ${money(limit)} osobno dla działalności i osobno dla najmu. ` +
        'Ustawa podaje jedną kwotę: jeśli urząd przyjmie ją dla obu razem, podatek będzie wyższy.',
    );
  }
  // Not `grosze`: there are years without a limit.
  addInSteps('najem', rent, Math.round(rentLimit(person.sums, year) * 100));
  add('najem', '85', entered(person, 'dotacja_85_najem'));
  add('najem', '125', entered(person, 'dotacja_125_najem'));
  add('spozyw', '2', entered(person, 'spozyw_2') + entered(person, 'dotacja_2'));
  return revenues;
}

export const isUnrecorded = ({ rate }: LumpSumRevenue) => rate === 'art17';

/** What the members of a rate end in: rent has rates of its own beside those of a business. */
export const nameOfRate = (revenue: LumpSumRevenue) =>
  `${revenue.rate}_28${revenue.source === 'najem' && !isUnrecorded(revenue) ? '_najem' : ''}`;

/** Adds an amount to a member that may not be there yet. */
function add({ sums }: Person, name: string, amount: number): void {
  if (amount) setAmounts(sums, { [name]: grosze(sums[name as keyof typeof sums]) + amount });
}

/** Writes what each revenue bears of something, by rate, into members that begin with `prefix`. */
export function writeByRate(
  person: Person,
  prefix: string,
  revenues: readonly LumpSumRevenue[],
  parts: readonly number[],
  suffix = '',
): void {
  for (const [index, revenue] of revenues.entries()) add(person, `${prefix}_${nameOfRate(revenue)}${suffix}`, parts[index]);
}

/** Writes the revenue by source and rate, with each rate's share of the whole, which unrecorded revenue is a part of. */
export function writeLumpSum(person: Person, revenues: readonly LumpSumRevenue[], unrecorded: number): void {
  const { sums } = person;
  for (const revenue of revenues) {
    add(person, `${revenue.source}_${revenue.rate}_28`, revenue.amount);
    add(person, `sum_${nameOfRate(revenue)}`, revenue.amount);
  }
  for (const name of new Set(revenues.map(nameOfRate))) {
    const ofRate = grosze(sums[`sum_${name}` as keyof typeof sums]);
    setAmounts(sums, { [`udzial1_${name}`]: share(10_000, ofRate, sumOf(revenues) + unrecorded) });
  }
  const ofSource = (source: LumpSumRevenue['source']) => sumOf(revenues.filter((revenue) => revenue.source === source));
  setAmounts(sums, {
    sumDzial_28: ofSource('dzial'),
    sumDzialSpolki_28: ofSource('dzialSpolki'),
    sumNajem_28: ofSource('najem'),
    sumSum_28: sumOf(revenues),
  });
}

/** Revenue that the tax office found unrecorded (art. 17). It bears five times the rate, at most 75%. */
export function readUnrecorded(person: Person): LumpSumRevenue[] {
  const [rents, others] = [true, false].map((isRent) => ({
    ...person,
    incomes: person.incomes.filter(({ typ }) => (typ === 'DNajemPIT28') === isRent),
  }));
  const revenues = Object.entries(RATES).flatMap(([rate, percent]) => {
    const amounts: [LumpSumRevenue['source'], number][] = [
      [rate === '2' ? 'spozyw' : 'dzial', entered(others, `art17_${rate}`)],
      ['dzialSpolki', ofPartnerships(person, `s_art17_${rate}`)],
      ['najem', entered(rents, `art17_${rate}`)],
    ];
    add(person, `art17_${rate}_28`, total(amounts.map(([, amount]) => amount)));
    return amounts.map(([source, amount]) => ({ source, rate: 'art17', percent: Math.min(5 * percent, 75), amount }));
  });
  setAmounts(person.sums, { sumArt17_28: sumOf(revenues) });
  return revenues.filter(({ amount }) => amount);
}

/** What remains of the revenues when a part of the business revenue is exempt: first that with the highest rate. */
export function exemptHighest(revenues: readonly LumpSumRevenue[], exempt: number): LumpSumRevenue[] {
  let left = exempt;
  for (const revenue of revenues.filter(isBusiness).sort((a, b) => b.percent - a.percent)) {
    const free = Math.min(revenue.amount, left);
    revenue.amount -= free;
    left -= free;
  }
  return revenues.filter(({ amount }) => amount);
}

/** Takes a deduction off revenues in proportion to their `weights`, and gives the parts. What one cannot bear is lost. */
export function takeOff(
  revenues: readonly LumpSumRevenue[],
  deduction: number,
  weights = revenues.map(({ amount }) => amount),
): number[] {
  let [left, whole] = [deduction, total(weights)];
  return revenues.map((revenue, index) => {
    const part = share(left, weights[index], whole);
    whole -= weights[index];
    left -= part;
    const borne = Math.min(part, revenue.amount);
    revenue.amount -= borne;
    return borne;
  });
}
