import { positive, share, total } from './amounts';
import { keepsCosts } from './costs';
import { type Revenue, SOURCES } from './revenue';

/** A part of a revenue of which each złoty is worth the same. */
interface Piece {
  revenue: Revenue;
  amount: number;
  /** The costs and contributions that are lost with each złoty. */
  loss: number;
}

/**
 * Exempts revenue up to a limit and gives the sum. Which revenue it is, the law leaves open: first comes what loses the least
 * costs and contributions, so that the order of the entries does not matter.
 */
export function exempt(covered: readonly Revenue[], limit: number, all = covered): number {
  const pieces = covered.filter(({ revenue }) => revenue).flatMap((revenue) => cut(revenue, covered, all));
  pieces.sort((a, b) => a.loss - b.loss || orderOf(b) - orderOf(a));
  const exempted = new Map<Revenue, number>();
  let left = limit;
  for (const { amount, revenue } of pieces) {
    const free = Math.min(amount, left);
    left -= free;
    exempted.set(revenue, (exempted.get(revenue) ?? 0) + free);
  }
  for (const [revenue, amount] of exempted) {
    if (!keepsCosts(revenue)) revenue.cost = share(revenue.cost, revenue.revenue - amount, revenue.revenue);
    revenue.revenue -= amount;
    revenue.exempted += amount;
  }
  return total(exempted.values());
}

const orderOf = ({ revenue }: Piece) => SOURCES.indexOf(revenue.source);

function cut(revenue: Revenue, covered: readonly Revenue[], all: readonly Revenue[]): Piece[] {
  const isShared = keepsCosts(revenue);
  const loss = ((isShared ? 0 : revenue.cost) + revenue.contributions.social) / revenue.revenue;
  // Costs that stay whole need as much revenue: what is exempt beyond that loses them.
  const needed = isShared ? revenueNeeded(revenue, covered, all) : 0;
  return [
    { revenue, amount: revenue.revenue - needed, loss },
    { revenue, amount: needed, loss: loss + 1 },
  ];
}

/** The part of a revenue that the costs of its source use up, where other revenue does not. */
function revenueNeeded(revenue: Revenue, covered: readonly Revenue[], all: readonly Revenue[]): number {
  const alike = all.filter((other) => other.source === revenue.source && keepsCosts(other));
  const sum = (entries: readonly Revenue[]) => total(entries.map((entry) => entry.revenue));
  const ofCovered = sum(alike.filter((other) => covered.includes(other)));
  const needed = positive(total(alike.map(({ cost }) => cost)) - (sum(alike) - ofCovered));
  return Math.min(revenue.revenue, share(needed, revenue.revenue, ofCovered));
}
