import { ObjectUtil } from '#util/ObjectUtil';
import type { DanePrzychody } from './DanePrzychody';
import { zaokr } from './rounding';
import type { SumyPrzychody } from './SumyPrzychody';

/** What payers withheld, on exempt revenue as well. */
const WITHHELD = [
  'skladkiSpol',
  'skladkiSpolDo26Roku',
  'skladkiSpolDo26RokuLimit',
  'skladkiZdrow',
  'skladkiZdrowDo26Roku',
  'skladkiZdrowDo26RokuLimit',
] as const satisfies (keyof DanePrzychody)[];

/**
 * The contributions up to which child relief is refunded that the tax does not cover: all that the person has paid, whether they
 * could be deducted or not, but for those that another return deducts.
 */
export function refundableContributions(sums: SumyPrzychody, incomes: readonly DanePrzychody[]): number {
  const withheld = incomes.map((income) => ObjectUtil.summary(income, ...WITHHELD));
  const own = sums.nieZaliczajSklSpolUjWKosztach ? 0 : sums.skladSpolKrajDzialGosp;
  return zaokr(ObjectUtil.summary3([...withheld, own, sums.skladZdrowKrajDzialGosp, sums.dodSkladkiSpolZdrow]));
}
