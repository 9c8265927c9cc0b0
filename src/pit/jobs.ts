import { ObjectUtil } from '#util/ObjectUtil';
import type { DaneKreatora } from './DaneKreatora';
import type { DanePrzychody } from './DanePrzychody';
import type { Kind } from './incomeKinds';
import type { Osoba } from './OsobaRozliczenia';
import { Stale } from './Stale';
import type { SumyPrzychody } from './SumyPrzychody';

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

/** One that is being entered for the first time tells nothing yet. */
function jobsOf(dane: DaneKreatora, person: Osoba): DanePrzychody[] {
  return dane.przychodyOsoby(person).source.filter(({ _temporary, typ }) => !_temporary && KINDS.includes(typ));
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

/** The codes of employment that tell of several jobs at once, and of work away from home. */
const [SEVERAL, AWAY] = [
  ['2', '4'],
  ['3', '4'],
];
const codeOf = (several: unknown, away: unknown) => (several ? (away ? '4' : '2') : away ? '3' : '1');

/** The page of the costs begins with the person's answers, else with what the income forms tell, and notes that in them. */
export function beginAnswers(dane: DaneKreatora, person: Osoba): void {
  if (holdsAnswers(dane, person)) {
    showAnswers(dane, person);
    return;
  }
  const jobs = jobsOf(dane, person);
  restoreForms(jobs);
  const { allowance, away, hasTickets, several, sum } = answersOf(person);
  dane[several] = hadSeveralJobs(jobs, dane.Rok!);
  dane[allowance] = jobs.some(({ dodatek_za_rozlake }) => dodatek_za_rozlake);
  dane[away] = dane[allowance] || hasJobCode(jobs, ...AWAY);
  dane[sum] = ObjectUtil.summary3(jobs.map(({ bilety_imienne }) => bilety_imienne));
  dane[hasTickets] = !dane.sumyOsoby(person).koszty_faktyczne && dane[sum] > 0;
  // No form alone tells of jobs with several employers.
  if (dane[several] && !hasJobCode(jobs, ...SEVERAL)) writeAnswers(dane, person);
}

/** Somebody has entered another code in a form than answers had put there. */
const isCorrected = (job: DanePrzychody) => job.stosunek_pracy_nadany && !hasJobCode([job], job.stosunek_pracy_nadany);

/** The forms hold what was entered in them. */
function restoreForms(jobs: readonly DanePrzychody[]): void {
  for (const job of jobs) {
    const entered = job.stosunek_pracy_wpisany;
    if (entered && !isCorrected(job)) job.stosunek_pracy = entered === WITHOUT_CODE ? undefined : entered;
    job.stosunek_pracy_wpisany = job.stosunek_pracy_nadany = undefined;
  }
}

/** Writes the answers into the income forms; the first one holds the whole sum. */
function writeAnswers(dane: DaneKreatora, person: Osoba): void {
  const { allowance, away, several, sum } = answersOf(person);
  for (const [index, job] of jobsOf(dane, person).entries()) {
    job.stosunek_pracy_wpisany ||= job.stosunek_pracy || WITHOUT_CODE;
    job.stosunek_pracy = job.stosunek_pracy_nadany = codeOf(dane[several], dane[away]);
    job.dodatek_za_rozlake = dane[allowance];
    job.bilety_imienne = index ? 0 : (dane[sum] ?? 0);
  }
}

/** The code that the person's answers put into the forms. */
const codeOfAnswers = ({ praca_dojazd, praca_kilka }: SumyPrzychody) => codeOf(praca_kilka, praca_dojazd);
/** What the forms tell together. */
const codeOfForms = (jobs: readonly DanePrzychody[]) => codeOf(hasJobCode(jobs, ...SEVERAL), hasJobCode(jobs, ...AWAY));

/** The person has answered. That holds for as many jobs as he has now, whichever forms tell of them. */
export function takeAnswers(dane: DaneKreatora, person: Osoba): void {
  const { allowance, away, several, sum } = answersOf(person);
  const sums = dane.sumyOsoby(person);
  const jobs = jobsOf(dane, person);
  restoreForms(jobs);
  sums.praca_wpisano = codeOfForms(jobs);
  sums.praca_umowy = countJobs(dane, person);
  sums.praca_kilka = Boolean(dane[several]);
  sums.praca_dojazd = Boolean(dane[away]);
  sums.praca_rozlaka = Boolean(dane[allowance]);
  sums.praca_koszty = dane[sum] ?? 0;
  sums.praca_faktyczne = Boolean(sums.koszty_faktyczne);
  writeAnswers(dane, person);
}

function showAnswers(dane: DaneKreatora, person: Osoba): void {
  const { allowance, away, hasTickets, several, sum } = answersOf(person);
  const sums = dane.sumyOsoby(person);
  dane[several] = sums.praca_kilka;
  dane[away] = sums.praca_dojazd;
  dane[allowance] = sums.praca_rozlaka;
  dane[sum] = sums.praca_koszty;
  dane[hasTickets] = !sums.praca_faktyczne && sums.praca_koszty > 0;
}

function hasWages(job: DanePrzychody): boolean {
  return ObjectUtil.summary(job, 'przychStosPracy', 'przychStosPracyDo26Roku', 'przychStosPracyEmeryt') > 0;
}

function countJobs(dane: DaneKreatora, person: Osoba): number {
  return jobsOf(dane, person).filter(hasWages).length;
}

function holdsAnswers(dane: DaneKreatora, person: Osoba): boolean {
  const { praca_umowy } = dane.sumyOsoby(person);
  return praca_umowy > 0 && praca_umowy === countJobs(dane, person);
}

/** The person has answered for more jobs, or for fewer. */
export function mustAnswerAgain(dane: DaneKreatora, person: Osoba): boolean {
  return dane.sumyOsoby(person).praca_umowy > 0 && !holdsAnswers(dane, person);
}

/**
 * The income forms have changed. Whoever has as many jobs as before has corrected a form, and keeps his answers; else those count no
 * more until he answers again. Tells whether the page of the costs has something to say again.
 */
export function followJobs(dane: DaneKreatora, person: Osoba): boolean {
  const sums = dane.sumyOsoby(person);
  const jobs = jobsOf(dane, person);
  const isHeld = holdsAnswers(dane, person);
  const isAnswered = (job: DanePrzychody) => job.stosunek_pracy_wpisany && hasJobCode([job], codeOfAnswers(sums));
  const hadAnswers = Boolean(sums.praca_umowy && (sums.koszty_faktyczne || jobs.some(isAnswered)));
  const hadCodes = jobs.some(({ stosunek_pracy_nadany }) => stosunek_pracy_nadany);
  const corrected = jobs.filter(isCorrected);
  if (sums.praca_umowy) {
    jobs.forEach(takeAnswersOut);
    sums.koszty_faktyczne = isHeld && sums.praca_faktyczne;
  }
  if (!isHeld) {
    // Without answers that page finds what no form alone tells. What it has found before is found anew.
    if (hadCodes) beginAnswers(dane, person);
    return hadAnswers || corrected.length > 0 || (hadSeveralJobs(jobs, dane.Rok!) && !hasJobCode(jobs, ...SEVERAL));
  }
  // Where the forms say something else by now, that is the person's last word. What one of several lacks may be true of the others.
  const told = codeOfForms(jobs);
  const hasNews = corrected.length > 0 && sums.praca_umowy === 1;
  const isNew = (codes: string[]) =>
    hasNews || hasJobCode(corrected, ...codes) || codes.includes(told) !== codes.includes(sums.praca_wpisano);
  const answered = codeOfAnswers(sums);
  if (isNew(SEVERAL)) sums.praca_kilka = hadSeveralJobs(jobs, dane.Rok!);
  if (isNew(AWAY)) sums.praca_dojazd = AWAY.includes(told);
  // What he has said himself outlasts a form that says the same for a while.
  if (codeOfAnswers(sums) !== answered) sums.praca_wpisano = told;
  showAnswers(dane, person);
  writeAnswers(dane, person);
  return false;
}

/** An income form tells of itself alone, and of no answers. */
export function takeAnswersOut(job: DanePrzychody): void {
  restoreForms([job]);
  Object.assign(job, { bilety_imienne: 0, dodatek_za_rozlake: undefined });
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
