import type { DaneKreatora } from '#pit/DaneKreatora';
import type { DanePrzychody } from '#pit/DanePrzychody';
import type { Kind } from '#pit/incomeKinds';
import type { Osoba } from '#pit/OsobaRozliczenia';
import { Stale } from '#pit/Stale';
import { ObjectUtil } from '#util/ObjectUtil';

/** The incomes that can hold wages. */
const KINDS: readonly string[] = ['DPit11', 'DZagranicznePIT36', 'DPit11PracaZdalna'] satisfies Kind[];

/** The part of the year's costs that is more than those of one month, also when they rose in 2019, and less than those of two. */
const ONE_MONTH = 0.15;

/** The members of the return that hold a person's answers on his jobs. */
export function answersOf(person: Osoba) {
  const end = person === 'podatnik' ? '' : 'M';
  return {
    /** More than one job at once. */
    several: `_stosunkiBox${end}`,
    /** Works away from home. */
    away: `_miastoBox${end}`,
    /** Is paid for living apart from the family. */
    allowance: `_rozlaka_checkbox${end}`,
    hasTickets: `_bilety_checkbox${end}`,
    /** The value of season tickets, or the actual costs. */
    sum: `_bilety_imienne${end}`,
  } as const;
}

function jobsOf(dane: DaneKreatora, person: Osoba): DanePrzychody[] {
  return dane.przychodyOsoby(person).source.filter(({ typ }) => KINDS.includes(typ));
}

/** The lump-sum costs that an employer has deducted. */
function jobCosts(income: DanePrzychody): number {
  return ObjectUtil.summary(income, 'kosztStosPracy', 'kosztStosPracyDo26Roku', 'kosztStosPracyEmeryt');
}

/** Whether one of the incomes bears one of the codes of employment. */
function hasJobCode(incomes: readonly DanePrzychody[], ...codes: string[]): boolean {
  return incomes.some(({ stosunek_pracy }) => codes.includes(String(stosunek_pracy)));
}

/**
 * Whether somebody had several jobs at once. An employer tells of his own job alone, so the costs tell it, too: together they
 * are for more months than a year has. Whoever changes his job may have had both in one month. Costs of work for a foreign
 * employer tell nothing: the person has typed them himself, and may have taken those of a whole year.
 */
function hadSeveralJobs(incomes: readonly DanePrzychody[], rok: string): boolean {
  if (hasJobCode(incomes, '2', '4')) return true;
  const ofYear = (job: DanePrzychody) =>
    hasJobCode([job], '3') ? Stale.limitStosPracyJedenDojezdza(rok) : Stale.limitStosPracyJeden(rok);
  const years = incomes
    .filter(({ typ }) => typ === 'DPit11')
    .map((job) => jobCosts(job) / ofYear(job))
    .filter(Boolean);
  return years.length > 1 && ObjectUtil.summary3(years) > (Math.max(...years) < 1 ? 1 + ONE_MONTH : 1);
}

/** The lump-sum costs as employers have entered them. */
export function enteredCosts(dane: DaneKreatora, person: Osoba): number {
  return ObjectUtil.summary3(jobsOf(dane, person).map(jobCosts));
}

/** Wages from abroad need no code: they are without one again, too. */
const WITHOUT_CODE = '-';

/** Finds the answers in the income forms. What was found before holds only as long as the jobs are the same. */
export function readAnswers(dane: DaneKreatora, person: Osoba): void {
  const jobs = jobsOf(dane, person);
  for (const job of jobs) {
    const entered = job.stosunek_pracy_wpisany;
    if (entered && hasJobCode([job], '2', '4')) job.stosunek_pracy = entered === WITHOUT_CODE ? undefined : entered;
    job.stosunek_pracy_wpisany = undefined;
  }
  const { allowance, away, hasTickets, several, sum } = answersOf(person);
  dane[several] = hadSeveralJobs(jobs, dane.Rok!);
  dane[allowance] = jobs.some(({ dodatek_za_rozlake }) => dodatek_za_rozlake);
  dane[away] = dane[allowance] || hasJobCode(jobs, '3', '4');
  dane[sum] = ObjectUtil.summary3(jobs.map(({ bilety_imienne }) => bilety_imienne));
  dane[hasTickets] = !dane.sumyOsoby(person).koszty_faktyczne && dane[sum] > 0;
  // No form alone tells of jobs with several employers.
  if (!dane[several] || hasJobCode(jobs, '2', '4')) return;
  const entered = jobs.map(({ stosunek_pracy }) => stosunek_pracy || WITHOUT_CODE);
  writeAnswers(dane, person);
  for (const [index, job] of jobs.entries()) job.stosunek_pracy_wpisany = entered[index];
}

/** Writes the answers into the income forms; the first one holds the whole sum. */
export function writeAnswers(dane: DaneKreatora, person: Osoba): void {
  const { allowance, away, several, sum } = answersOf(person);
  const code = dane[several] ? (dane[away] ? '4' : '2') : dane[away] ? '3' : '1';
  for (const [index, job] of jobsOf(dane, person).entries()) {
    job.stosunek_pracy = code;
    job.stosunek_pracy_wpisany = undefined;
    job.dodatek_za_rozlake = dane[allowance];
    job.bilety_imienne = index ? 0 : (dane[sum] ?? 0);
  }
}

/** The most that the law allows a person without a proof, by his answers. */
export function costLimit(dane: DaneKreatora, person: Osoba): number {
  const { allowance, away, several } = answersOf(person);
  const rok = dane.Rok!;
  // Who is paid for living apart has no costs of commuting.
  if (dane[away] && !dane[allowance]) {
    return dane[several] ? Stale.limitStosPracyKilkaDojezdza(rok) : Stale.limitStosPracyJedenDojezdza(rok);
  }
  return dane[several] ? Stale.limitStosPracyKilka(rok) : Stale.limitStosPracyJeden(rok);
}

/** The employers' costs stay below what the person may have. */
export function canHaveMore(dane: DaneKreatora, person: Osoba): boolean {
  const { away, several } = answersOf(person);
  const rok = dane.Rok!;
  const costs = enteredCosts(dane, person);
  return Boolean(
    (dane[several] && costs < Stale.limitStosPracyKilka(rok)) ||
      (dane[away] && costs < Stale.limitStosPracyJedenDojezdza(rok)) ||
      (dane[several] && dane[away] && costs < Stale.limitStosPracyKilkaDojezdza(rok)),
  );
}
