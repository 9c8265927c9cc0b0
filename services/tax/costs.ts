import type { DanePrzychody } from '#pit/DanePrzychody';
import { Stale } from '#pit/Stale';
import { grosze, positive, total } from './amounts';
import { lawOf } from './law';
import type { Revenue } from './revenue';
import type { Person, Settlement } from './Settlement';

/** Cuts the costs of employment and of creators to their limits. */
export function limitCosts(settlement: Settlement, person: Person, revenues: readonly Revenue[], exempt: number): void {
  // Exempt revenue takes up a part of their limit.
  const creations = revenues.filter(({ half }) => half);
  limit(settlement, `Koszty 50%${person.whose}`, creations, positive(grosze(lawOf(settlement.year).creatorsCosts) - exempt));

  const jobs = revenues.filter(({ source, half }) => source === 'StosunekPracy' && !half);
  if (!jobs.length) return;
  const { koszty_faktyczne } = person.sums;
  const proven = total(person.incomes.map(({ bilety_imienne }) => grosze(bilety_imienne)));
  if (!koszty_faktyczne) {
    const most = limitOfJobs(settlement.year, person.incomes);
    // An employer knows of no other job: only the taxpayer can tell of several at once.
    const canBeRaised = most < grosze(Stale.limitStosPracyKilkaDojezdza(settlement.year));
    const hint = canBeRaised ? '. Jeśli miałeś kilka umów naraz lub dojeżdżałeś, zaznacz to w kroku „Zmniejsz swój podatek”' : '';
    limit(settlement, `Koszty pracownicze${person.whose}`, jobs, most, hint);
  }
  const lumpSum = total(jobs.map(({ cost }) => cost));
  const allowed = koszty_faktyczne ? proven : Math.max(proven, lumpSum);
  setCosts(jobs, Math.min(allowed, total(jobs.map(({ revenue }) => revenue))));
}

function limit(settlement: Settlement, what: string, revenues: readonly Revenue[], most: number, hint = ''): void {
  const entered = total(revenues.map(({ cost }) => cost));
  if (entered <= most) return;
  settlement.noteCapped(what, entered, most, `bo tyle wynosi roczny limit${hint}`);
  setCosts(revenues, most);
}

/** Gives each revenue its own costs as far as the whole reaches; the first one takes what exceeds them. */
function setCosts(revenues: readonly Revenue[], whole: number): void {
  let left = whole;
  for (const revenue of revenues) {
    revenue.cost = Math.min(revenue.cost, left);
    left -= revenue.cost;
  }
  if (left) revenues[0].cost += left;
}

/** The year's lump-sum costs: more for several jobs at once and for those who commute, unless they are paid for living apart. */
function limitOfJobs(year: string, incomes: readonly DanePrzychody[]): number {
  const kinds = incomes.map(({ stosunek_pracy }) => String(stosunek_pracy ?? '')).filter(Boolean);
  const several = !kinds.length || kinds.some((kind) => kind === '2' || kind === '4');
  const commutes = !kinds.length || kinds.some((kind) => kind === '3' || kind === '4');
  if (commutes && !incomes.some(({ dodatek_za_rozlake }) => dodatek_za_rozlake)) {
    return grosze(several ? Stale.limitStosPracyKilkaDojezdza(year) : Stale.limitStosPracyJedenDojezdza(year));
  }
  return grosze(several ? Stale.limitStosPracyKilka(year) : Stale.limitStosPracyJeden(year));
}
