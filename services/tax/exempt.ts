import type { Law } from '#pit/law';
import { positive, share, total } from './amounts';
import { keepsCosts } from './costs';
import { hasForeignTax } from './foreign';
import { type Revenue, SOURCES, type Source } from './revenue';

/** A part of a revenue of which each złoty is worth the same. */
interface Piece {
  revenue: Revenue;
  amount: number;
  /** The costs and contributions that are lost with each złoty; 1 and more for what is to stay taxed as long as possible. */
  loss: number;
}

/**
 * Exempts revenue up to a limit and gives the sum. Which revenue it is, the law leaves open: first comes what loses the least
 * costs and contributions, so that the order of the entries does not matter.
 */
export function exempt(law: Law, covered: readonly Revenue[], limit: number, all = covered): number {
  const exempted = new Map<Revenue, number>();
  let left = limit;
  for (const { amount, revenue } of cut(law, covered, all).sort(byLoss)) {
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

/** Of revenues that lose the same, foreign ones come last: the abolition relief may lower the tax on them. */
function byLoss(a: Piece, b: Piece): number {
  const orderOf = ({ revenue }: Piece) => SOURCES.indexOf(revenue.source) - (revenue.abroad ? SOURCES.length : 0);
  return a.loss - b.loss || orderOf(b) - orderOf(a) || b.revenue.revenue - a.revenue.revenue;
}

/** Costs that stay whole need as much revenue: what is exempt beyond that loses them. */
function cut(law: Law, covered: readonly Revenue[], all: readonly Revenue[]): Piece[] {
  // What lowers the tax itself is worth as much as an income that bears this tax.
  const worthOfHealth = law.healthLowers === 'tax' ? 100 / law.rates[0] : 0;
  const whole = covered
    .filter(({ revenue }) => revenue)
    .map((revenue) => {
      const { health, social } = revenue.contributions;
      const lost = (keepsCosts(revenue) ? 0 : revenue.cost) + social + health * worthOfHealth;
      // With the revenue goes the deduction of the tax that was paid on it abroad, mostly worth more than costs and contributions.
      const loss = revenue.abroad && hasForeignTax(revenue.income!) ? 1 : lost / revenue.revenue;
      return { revenue, amount: revenue.revenue, loss };
    });
  const needed = new Map<Source, number>();
  return whole
    .sort(byLoss)
    .reverse()
    .flatMap((piece) => {
      const { source } = piece.revenue;
      if (!keepsCosts(piece.revenue)) return [piece];
      const rest = needed.get(source) ?? revenueNeeded(source, covered, all);
      const kept = Math.min(piece.amount, rest);
      needed.set(source, rest - kept);
      return [
        { ...piece, amount: piece.amount - kept },
        { ...piece, amount: kept, loss: piece.loss + 2 },
      ];
    });
}

/** What the costs of a source use up of the covered revenue, where other revenue does not. */
function revenueNeeded(source: Source, covered: readonly Revenue[], all: readonly Revenue[]): number {
  const alike = all.filter((revenue) => revenue.source === source && keepsCosts(revenue));
  const others = alike.filter((revenue) => !covered.includes(revenue));
  return positive(total(alike.map(({ cost }) => cost)) - total(others.map(({ revenue }) => revenue)));
}
