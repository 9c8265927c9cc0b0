import { expect, test } from 'vitest';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { dice } from '../drive/dice';
import { computeReturn } from './computeReturn';

type Income = Partial<DanePrzychody>;

/** The tax of a parent of four, of whose revenue only a part is exempt. */
function taxOf(incomes: readonly Income[]): number {
  const dane = new DaneKreatora('2023', 1, true);
  dane.sumyPodatnik.ulga4Plus = true;
  for (const income of incomes) dane.przychodyPodatnik.push(Object.assign(new DanePrzychody('DPit11'), income));
  computeReturn(dane);
  return dane.podatekNalezny;
}

/** All bear the same share of contributions, so that only the rest of the return tells which of them is best exempt. */
const insured = (revenue: number) => Math.round(revenue * 13.71) / 100;
const KINDS: readonly ((revenue: number) => Income)[] = [
  (revenue) => ({ przychStosPracy: revenue, kosztStosPracy: 3000, skladkiSpol: insured(revenue) }),
  (revenue) => ({ przychStosPracyArt22: 2 * revenue, kosztStosPracyArt22: revenue, skladkiSpol: insured(2 * revenue) }),
  (revenue) => ({ przychUmZlec: revenue, kosztUmZlec: 0, skladkiSpol: insured(revenue) }),
  (revenue) => ({ przychUmZlec: revenue, kosztUmZlec: revenue / 5, skladkiSpol: insured(revenue) }),
  (revenue) => ({ przychPrawaAutorArt22: 2 * revenue, kosztPrawaAutor: revenue }),
];

test('a few złote more move the tax by no more than what the highest rate takes of them and of the costs that they replace', () => {
  const plays = Number(process.env.PLAYS ?? 150);
  const first = Number(process.env.SEED ?? 1);
  for (let seed = first; seed < first + plays; seed++) {
    const next = dice(seed);
    const drawn = Array.from({ length: 2 + next(3) }, () => ({
      make: KINDS[next(KINDS.length)],
      revenue: 20_000 + next(110_000),
    }));
    const more = 1 + next(250);
    const index = next(drawn.length);
    const incomes = drawn.map(({ make, revenue }) => make(revenue));
    const raised = incomes.with(index, drawn[index].make(drawn[index].revenue + more));
    const change = taxOf(raised) - taxOf(incomes);
    expect(Math.abs(change), `seed ${seed}: ${more} zł more`).toBeLessThan(0.64 * more + 2);
  }
});

test('the same pay in a hundred forms is taxed like that in a few', () => {
  const parts = 50;
  for (let seed = 1; seed <= 5; seed++) {
    const next = dice(seed);
    const incomes = Array.from({ length: 2 + next(3) }, () => KINDS[next(KINDS.length)](20_000 + next(110_000)));
    const split = incomes.flatMap((income) => {
      const part = Object.fromEntries(Object.entries(income).map(([name, amount]) => [name, Number(amount) / parts]));
      return Array.from({ length: parts }, () => part);
    });
    expect(Math.abs(taxOf(split) - taxOf(incomes)), `seed ${seed}`).toBeLessThan(3);
  }
});
