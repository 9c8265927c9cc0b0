import type { Law } from '#pit/law';
import { positive, share, total } from './amounts';
import { keepsCosts } from './costs';
import { hasForeignTax } from './foreign';
import { type Revenue, SOURCES, type Source } from './revenue';
import type { Way } from './Settlement';

/** Revenues of which a part is exempt, with what decides which part that is best. */
export interface Pool {
  law: Law;
  covered: readonly Revenue[];
  /** What of them is exempt. */
  limit: number;
  /** All revenues: others may bear the costs of a source, too. */
  all: readonly Revenue[];
  /** The limit of creators' costs as far as exempt wages have left it. */
  creatorsCosts: number;
  /** Social contributions on what is exempt are lost. */
  losesContributions: boolean;
}

/**
 * What is lost beside costs, for each złoty that is exempt, in złote of income. It depends on all the rest of the return, so
 * there are several answers: only the tax tells which one is right.
 */
interface Worth {
  social: number;
  health: number;
  /** The reliefs that foreign income has, and the deduction of a tax that was paid there. */
  abroad: number;
  paidAbroad: number;
  /** What the income of a business alone may bear: losses and reliefs. */
  business: number;
}

/** Where the worth of a złoty is unknown: between them lie the shares of costs and contributions in what people earn. */
const WORTHS = [-1, 0, 0.1, 0.17, 0.25, 0.4, 0.6, 1];

/** A part of a revenue of which each złoty is worth the same. */
interface Piece {
  index: number;
  revenue: Revenue;
  amount: number;
  /** The costs and contributions that are lost with each złoty. */
  loss: number;
  /** What each złoty takes of the limit of creators' costs, less the costs that are lost with it anyway. */
  takes: number;
}

/** Exempts the parts of the revenues and gives their sum. */
export function exempt(covered: readonly Revenue[], exempted: Way): number {
  for (const [index, revenue] of covered.entries()) {
    const amount = exempted[index];
    if (!keepsCosts(revenue)) revenue.cost = share(revenue.cost, revenue.revenue - amount, revenue.revenue);
    revenue.revenue -= amount;
    revenue.exempted += amount;
  }
  return total(exempted);
}

/**
 * Which revenue is exempt, the law leaves open. Gives the ways that can cost the least, each of them the best one for some worth
 * of what is lost; first the one that is best for most returns. The order of the entries does not matter.
 */
export function waysToExempt(pool: Pool): Way[] {
  const { covered, law, limit, losesContributions } = pool;
  const revenue = covered.map((entry) => entry.revenue);
  if (total(revenue) <= limit) return [revenue];
  if (!limit) return [covered.map(() => 0)];
  const usual: Worth = {
    social: losesContributions ? 1 : 0,
    // What lowers the tax itself is worth as much as an income that bears this tax.
    health: law.healthLowers === 'tax' ? 100 / law.rates[0] : 0,
    abroad: 0,
    paidAbroad: 1,
    business: 0,
  };
  const others: Partial<Worth>[] = [
    ...(usual.social ? [] : [{ social: 1 }]),
    ...(usual.health ? [{ health: 0 }, { health: 100 / law.rates[1] }] : []),
    ...(covered.some(({ abroad }) => abroad) ? WORTHS.map((abroad) => ({ abroad, paidAbroad: 0 })) : []),
    ...(covered.some(({ source }) => source === 'DzialGosp') ? WORTHS.map((business) => ({ business })) : []),
  ];
  const ways = [{}, ...others].map((other) => divide(pool, { ...usual, ...other }));
  return [...new Map(ways.map((way) => [way.join(), way])).values()];
}

/** Divides the exemption so that the least income is left. */
function divide(pool: Pool, worth: Worth): Way {
  const { all, covered, creatorsCosts, limit } = pool;
  const pieces = cut(pool, worth);
  /** With each złoty of creators' costs that does not fit into their limit worth so much. */
  const fill = (price: number): number[] => {
    const exempted = covered.map(() => 0);
    const lost = ({ loss, takes }: Piece) => loss + price * takes;
    let left = limit;
    for (const { amount, index } of pieces.toSorted((a, b) => lost(a) - lost(b) || compare(a.revenue, b.revenue))) {
      const free = Math.min(amount, left);
      left -= free;
      exempted[index] += free;
    }
    return exempted;
  };
  const takes = covered.map(takesOfCreators);
  const costs = total(all.map(({ cost, half }) => (half ? cost : 0)));
  const excess = (exempted: Way) => costs - creatorsCosts + total(exempted.map((amount, index) => amount * takes[index]));

  // Where the costs fit into their limit, they lose nothing; where they never do, each złoty of wages loses one of them. Between
  // the two they just fill it.
  let [more, less] = [fill(0), fill(1)];
  if (excess(more) <= 0) return more;
  if (excess(less) >= 0) return less;
  let [from, to] = [0, 1];
  while (to - from > 1e-9) {
    const price = (from + to) / 2;
    const way = fill(price);
    if (excess(way) > 0) [from, more] = [price, way];
    else [to, less] = [price, way];
  }
  return between(more, less, excess(more) / (excess(more) - excess(less)));
}

/** A way between two others that exempt as much. */
export function between(one: Way, another: Way, part: number): Way {
  let [exact, whole] = [0, 0];
  return one.map((amount, index) => {
    exact += amount + (another[index] - amount) * part;
    const rounded = Math.round(exact) - whole;
    whole += rounded;
    return rounded;
  });
}

function takesOfCreators({ cost, half, revenue, source }: Revenue): number {
  if (source !== 'StosunekPracy' || !revenue) return 0;
  return half ? 1 - cost / revenue : 1;
}

/** Of revenues that lose the same, foreign ones come last: the abolition relief may lower the tax on them. */
function compare(a: Revenue, b: Revenue): number {
  const orderOf = (revenue: Revenue) => SOURCES.indexOf(revenue.source) - (revenue.abroad ? SOURCES.length : 0);
  return orderOf(b) - orderOf(a) || b.revenue - a.revenue;
}

/** Costs that stay whole need as much revenue: what is exempt beyond that loses them. */
function cut({ all, covered }: Pool, worth: Worth): Piece[] {
  const whole = covered.flatMap((revenue, index): Piece[] => {
    if (!revenue.revenue) return [];
    const { health, social } = revenue.contributions;
    const lost = (keepsCosts(revenue) ? 0 : revenue.cost) + social * worth.social + health * worth.health;
    const loss =
      lost / revenue.revenue +
      (revenue.abroad ? worth.abroad : 0) +
      (revenue.abroad && hasForeignTax(revenue.income!) ? worth.paidAbroad : 0) +
      (revenue.source === 'DzialGosp' ? worth.business : 0);
    return [{ index, revenue, amount: revenue.revenue, loss, takes: takesOfCreators(revenue) }];
  });
  const needed = new Map<Source, number>();
  return whole
    .sort((a, b) => b.loss - a.loss || compare(b.revenue, a.revenue))
    .flatMap((piece) => {
      const { source } = piece.revenue;
      if (!keepsCosts(piece.revenue)) return [piece];
      const rest = needed.get(source) ?? revenueNeeded(source, covered, all);
      const kept = Math.min(piece.amount, rest);
      needed.set(source, rest - kept);
      return [
        { ...piece, amount: piece.amount - kept },
        { ...piece, amount: kept, loss: piece.loss + 1 },
      ];
    });
}

/** What the costs of a source use up of the covered revenue, where other revenue does not. */
function revenueNeeded(source: Source, covered: readonly Revenue[], all: readonly Revenue[]): number {
  const alike = all.filter((revenue) => revenue.source === source && keepsCosts(revenue));
  const others = alike.filter((revenue) => !covered.includes(revenue));
  return positive(total(alike.map(({ cost }) => cost)) - total(others.map(({ revenue }) => revenue)));
}
