import { expect, test } from 'vitest';
import { DaneKreatora } from './DaneKreatora';
import { DanePrzychody } from './DanePrzychody';
import { beginAnswers, followJobs, mustAnswerAgain, takeAnswers } from './jobs';

const job = (stosunek_pracy = '1') =>
  Object.assign(new DanePrzychody('DPit11'), { stosunek_pracy, przychStosPracy: 60_000, kosztStosPracy: 3000 });

/** A return with as many jobs, whose holder has chosen the highest costs of those who commute. */
function answered(jobs: number): DaneKreatora {
  const dane = new DaneKreatora('2023', 1, true);
  for (let index = 0; index < jobs; index++) dane.przychodyPodatnik.push(job());
  beginAnswers(dane, 'podatnik');
  Object.assign(dane, { _miastoBox: true, _bilety_imienne: jobs > 1 ? 5400 : 3600 });
  dane.sumyPodatnik.koszty_faktyczne = true;
  takeAnswers(dane, 'podatnik');
  return dane;
}

/** What the computation counts by. */
const costsOf = ({ przychodyPodatnik, sumyPodatnik }: DaneKreatora) => [
  Boolean(sumyPodatnik.koszty_faktyczne),
  ...przychodyPodatnik.source.map(({ bilety_imienne, stosunek_pracy }) => `${stosunek_pracy}: ${bilety_imienne}`),
];

test.each([1, 2])('whoever corrects one of %d forms keeps the costs that he has chosen', (jobs) => {
  const dane = answered(jobs);
  const chosen = costsOf(dane);
  const { source } = dane.przychodyPodatnik;
  dane.przychodyPodatnik.removeItem(source[0]);
  expect(followJobs(dane, 'podatnik')).toBe(true);
  expect(costsOf(dane)).toEqual([false, '1: 0'].slice(0, jobs));
  dane.przychodyPodatnik.push(job());
  expect([followJobs(dane, 'podatnik'), mustAnswerAgain(dane, 'podatnik')]).toEqual([false, false]);
  expect(costsOf(dane)).toEqual(chosen);
});

test('for another number of jobs the costs are asked for again, once', () => {
  const dane = answered(1);
  dane.przychodyPodatnik.push(job());
  expect([followJobs(dane, 'podatnik'), followJobs(dane, 'podatnik')]).toEqual([true, false]);
  beginAnswers(dane, 'podatnik');
  expect([mustAnswerAgain(dane, 'podatnik'), dane._stosunkiBox, dane._miastoBox]).toEqual([true, true, false]);
  // He had them one after the other, whatever both employers have deducted.
  dane._stosunkiBox = false;
  takeAnswers(dane, 'podatnik');
  beginAnswers(dane, 'podatnik');
  expect([mustAnswerAgain(dane, 'podatnik'), dane._stosunkiBox]).toEqual([false, false]);
});

test('whoever adds a form of a second job after the page of the costs is led there again', () => {
  const dane = new DaneKreatora('2023', 1, true);
  dane.przychodyPodatnik.push(job());
  beginAnswers(dane, 'podatnik');
  expect(followJobs(dane, 'podatnik')).toBe(false);
  dane.przychodyPodatnik.push(job());
  expect(followJobs(dane, 'podatnik')).toBe(true);
  beginAnswers(dane, 'podatnik');
  expect([followJobs(dane, 'podatnik'), ...costsOf(dane)]).toEqual([false, false, '2: 0', '2: 0']);
  // Neither employer tells of the other: that page says why the code of the form is another one.
  dane.przychodyPodatnik.source[0].stosunek_pracy = '1';
  expect([followJobs(dane, 'podatnik'), ...costsOf(dane)]).toEqual([true, false, '2: 0', '2: 0']);
  // By their corrected costs he had one after the other.
  for (const [at, costs] of [1750, 1500].entries()) dane.przychodyPodatnik.source[at].kosztStosPracy = costs;
  expect([followJobs(dane, 'podatnik'), ...costsOf(dane)]).toEqual([false, false, '1: 0', '1: 0']);
});

test('what a form says that was entered or changed since counts', () => {
  const dane = answered(1);
  dane.przychodyPodatnik.source = [job('4')];
  followJobs(dane, 'podatnik');
  expect(costsOf(dane)).toEqual([true, '4: 3600']);
  dane.przychodyPodatnik.source[0].stosunek_pracy = '1';
  followJobs(dane, 'podatnik');
  expect(costsOf(dane)).toEqual([true, '1: 3600']);
});

test.each([
  ['1', false, false],
  ['2', true, false],
  ['4', true, true],
])('whoever corrects to %s the code that his answers have put into a form has the last word', (code, several, away) => {
  const dane = answered(1);
  expect(costsOf(dane)).toEqual([true, '3: 3600']);
  dane.przychodyPodatnik.source[0].stosunek_pracy = code;
  followJobs(dane, 'podatnik');
  expect([dane._stosunkiBox, dane._miastoBox, ...costsOf(dane)]).toEqual([several, away, true, `${code}: 3600`]);
});

test.each(['1', '2', '3'])('the code %s in one of two forms takes back nothing that was said of both', (code) => {
  const dane = answered(2);
  const chosen = costsOf(dane);
  const [first] = dane.przychodyPodatnik.source;
  for (const entered of [code, '4', '1']) {
    first.stosunek_pracy = entered;
    followJobs(dane, 'podatnik');
    expect(costsOf(dane)).toEqual(chosen);
  }
});

test('a code of several jobs that is chosen in one of two forms counts, also for who has denied it before', () => {
  const dane = new DaneKreatora('2023', 1, true);
  dane.przychodyPodatnik.source = [job('2'), job()];
  beginAnswers(dane, 'podatnik');
  dane._stosunkiBox = false;
  takeAnswers(dane, 'podatnik');
  expect(costsOf(dane)).toEqual([false, '1: 0', '1: 0']);
  dane.przychodyPodatnik.source[1].stosunek_pracy = '4';
  followJobs(dane, 'podatnik');
  expect(costsOf(dane)).toEqual([false, '4: 0', '4: 0']);
});

test('whoever looks at the costs of two jobs, and removes one again, keeps what he has answered for the other', () => {
  const dane = answered(1);
  const { source } = dane.przychodyPodatnik;
  const second = job();
  source.push(second);
  followJobs(dane, 'podatnik');
  beginAnswers(dane, 'podatnik');
  expect(source[0].stosunek_pracy).toBe('2');
  dane.przychodyPodatnik.removeItem(second);
  followJobs(dane, 'podatnik');
  expect(costsOf(dane)).toEqual([true, '3: 3600']);
});
