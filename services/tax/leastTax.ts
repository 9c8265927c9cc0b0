import { grosze } from './amounts';
import { between } from './exempt';
import type { Settlement, Way } from './Settlement';

/** Differences of a few grosze come from roundings. */
const NOTHING = 5;
/** Between the best way and so many of the next ones there may be a better one. */
const NEXT = 3;
/** So many steps lead from one way to another, and near the best of them so many halvings to the point where the tax turns. */
const [STEPS, HALVINGS] = [4, 4];

/**
 * Finds the ways that cost the least where the law leaves several open. The tax of each is computed, as all the rest of the
 * return decides it.
 */
export function findCheapest(settlement: Settlement, settle: (settlement: Settlement) => void): Way[] {
  const { choices, dane } = settlement;
  const chosen = choices.map(([first]) => first);
  const taxOf = (index: number, way: Way) => {
    settle(settlement.inOtherWays(chosen.with(index, way)));
    return grosze(dane.podatekPoOdliczeniach) - grosze(dane.roznicaUZ);
  };
  const improve = (index: number): void => {
    let least = taxOf(index, chosen[index]);
    const compare = (way: Way) => {
      const tax = taxOf(index, way);
      if (tax < least - NOTHING) [chosen[index], least] = [way, tax];
      return tax;
    };
    const ranked = choices[index].map((way) => ({ way, tax: compare(way) })).sort((a, b) => a.tax - b.tax);
    for (const { way } of ranked.slice(1, 1 + NEXT)) {
      const best = chosen[index];
      findTurn((part) => compare(between(best, way, part)));
    }
  };
  const open = [...choices.keys()].filter((index) => choices[index].length > 1);
  for (const index of open) improve(index);
  // Spouses have one tax: what is best for one may depend on what the other has chosen.
  if (open.slice(1).some((index) => chosen[index] !== choices[index][0])) improve(open[0]);
  return chosen;
}

/** Looks for the lowest point between 0 and 1 of a tax that is made of straight lines: it is where two of them meet. */
function findTurn(taxAt: (part: number) => number): void {
  let [lowest, least] = [0, Number.POSITIVE_INFINITY];
  const look = (part: number): number => {
    const tax = taxAt(part);
    if (tax < least) [lowest, least] = [part, tax];
    return tax;
  };
  const taxes = Array.from({ length: STEPS + 1 }, (_, step) => look(step / STEPS));
  const [first, last] = [taxes[0], taxes[STEPS]];
  const straight = (step: number) => first + ((last - first) * step) / STEPS;
  if (taxes.every((tax, step) => tax > straight(step) - 100)) return;

  let width = 1 / STEPS;
  for (let halving = 0; halving < HALVINGS; halving++) {
    width /= 2;
    for (const part of [lowest - width, lowest + width]) if (part > 0 && part < 1) look(part);
  }
  const [from, to, small] = [Math.max(lowest - width, 0), Math.min(lowest + width, 1), width / 8];
  const [start, end] = [taxAt(from), taxAt(to)];
  const falls = (taxAt(from + small) - start) / small;
  const rises = (end - taxAt(to - small)) / small;
  const turn = (end - start + falls * from - rises * to) / (falls - rises);
  if (turn > from && turn < to) taxAt(turn);
}
