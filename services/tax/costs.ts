import type { DanePrzychody } from '#pit/DanePrzychody';
import { lawOf } from '#pit/law';
import { Stale } from '#pit/Stale';
import { grosze, positive, share, total } from './amounts';
import type { Revenue } from './revenue';
import type { Person, Settlement } from './Settlement';

/** Whether the costs stay whole when a part of the revenue is exempt, like the lump sum of an employee. */
export function keepsCosts({ source, half }: Revenue): boolean {
  return source === 'DzialGosp' || isJob({ source, half });
}

function isJob({ source, half }: Pick<Revenue, 'source' | 'half'>): boolean {
  return source === 'StosunekPracy' && !half;
}

/** Cuts the costs of creators to their limit; exempt wages take up a part of it. */
export function limitCreatorsCosts(settlement: Settlement, person: Person, revenues: readonly Revenue[], wages: number): void {
  const creations = revenues.filter(({ half }) => half);
  limit(settlement, `Koszty 50%${person.whose}`, creations, positive(grosze(lawOf(settlement.year).creatorsCosts) - wages));
}

/** Sets the costs of employment: a lump sum, or what the tickets or other proofs come to. */
export function setJobCosts(settlement: Settlement, person: Person, revenues: readonly Revenue[]): void {
  const jobs = revenues.filter(isJob);
  if (!jobs.length) return;
  const { koszty_faktyczne } = person.sums;
  const proven = total(person.incomes.map(({ bilety_imienne }) => grosze(bilety_imienne)));
  if (!koszty_faktyczne) {
    const most = limitOfJobs(settlement.year, person.incomes, jobs);
    // What no form tells, only the taxpayer can.
    const unsaid =
      most < grosze(Stale.limitStosPracyKilka(settlement.year)) ? 'miałeś kilka umów naraz lub dojeżdżałeś' : 'dojeżdżałeś';
    const canBeRaised = most < grosze(Stale.limitStosPracyKilkaDojezdza(settlement.year));
    const hint = canBeRaised ? `. Jeśli ${unsaid}, zaznacz to w kroku „Zmniejsz swój podatek”` : '';
    limit(settlement, `Koszty pracownicze${person.whose}`, jobs, most, hint);
  }
  setCosts(jobs, koszty_faktyczne ? proven : Math.max(proven, costsOf(jobs)));
  fitJobCosts(revenues);
}

/** The costs of employment end where its revenue ends. */
export function fitJobCosts(revenues: readonly Revenue[]): void {
  const jobs = revenues.filter(isJob);
  if (jobs.length) setCosts(jobs, Math.min(costsOf(jobs), total(jobs.map(({ revenue }) => revenue))));
}

/** What an employee has at least, as far as no form tells it. */
export function basicJobCosts(year: string, revenues: readonly Revenue[]): number {
  return positive(grosze(Stale.limitStosPracyJeden(year)) - costsOf(revenues.filter(isJob)));
}

const costsOf = (revenues: readonly Revenue[]) => total(revenues.map(({ cost }) => cost));

function limit(settlement: Settlement, what: string, revenues: readonly Revenue[], most: number, hint = ''): void {
  const entered = costsOf(revenues);
  if (entered <= most) return;
  const reason = most ? `bo tyle wynosi roczny limit${hint}` : 'bo roczny limit wykorzystały już przychody zwolnione z podatku';
  settlement.noteCapped(what, entered, most, reason);
  setCosts(revenues, most);
}

/** Spreads costs over revenues in proportion to their own, or to the revenues where none has any. */
function setCosts(revenues: readonly Revenue[], whole: number): void {
  const weights = revenues.map(costsOf(revenues) ? ({ cost }) => cost : ({ revenue }) => revenue);
  let [left, weight] = [whole, total(weights)];
  for (const [index, revenue] of revenues.entries()) {
    revenue.cost = share(left, weights[index], weight);
    left -= revenue.cost;
    weight -= weights[index];
  }
}

/** The year's lump-sum costs: more for several jobs at once and for those who commute, unless they are paid for living apart. */
function limitOfJobs(year: string, incomes: readonly DanePrzychody[], jobs: readonly Revenue[]): number {
  const kinds = incomes.map(({ stosunek_pracy }) => String(stosunek_pracy ?? '')).filter(Boolean);
  const several = !kinds.length || kinds.some((kind) => kind === '2' || kind === '4');
  // An employer who deducts more than the usual sum tells of commuting, too.
  const hasMore = jobs.some(({ cost }) => cost > grosze(Stale.limitStosPracyJeden(year)));
  const commutes = kinds.length ? kinds.some((kind) => kind === '3' || kind === '4') : hasMore;
  if (commutes && !incomes.some(({ dodatek_za_rozlake }) => dodatek_za_rozlake)) {
    return grosze(several ? Stale.limitStosPracyKilkaDojezdza(year) : Stale.limitStosPracyJedenDojezdza(year));
  }
  return grosze(several ? Stale.limitStosPracyKilka(year) : Stale.limitStosPracyJeden(year));
}
