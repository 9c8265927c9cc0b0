import { ObjectUtil } from '#util/ObjectUtil';
import type { DaneKreatora } from './DaneKreatora';
import type { Osoba } from './OsobaRozliczenia';
import { zaokr } from './rounding';
import { Stale } from './Stale';

/** Parents whose income is held against the limit of the relief for one child. */
export interface ParentsOfOneChild {
  persons: readonly Osoba[];
  income: number;
  /** They deduct something, but earn too much for it. */
  isOver: boolean;
  /** They entered the amount themselves, and answer for it. */
  isByHand: boolean;
}

/** Spouses of the whole year count together, others each alone. Nobody is limited with more children or a disabled one. */
export function parentsOfOneChild(dane: DaneKreatora): ParentsOfOneChild[] {
  const [child, another] = dane.dzieci.source;
  if (!child || another || dane.dzieckoNiepelnosprawneLimit) return [];
  const limit = Stale.limitPrzychodDziecko(dane);
  const areApart = dane.rozliczenieZMalzonkiem() && limit === Stale.limitPrzychodDziecko1;
  const parents: Osoba[][] = areApart ? [['podatnik'], ['malzonek']] : [['podatnik', 'malzonek']];
  return parents.map((persons) => {
    const incomes = persons.map((person) => ObjectUtil.summary(dane.sumyOsoby(person), 'dochodPoOdliczeniu', 'pitzgSumaDochod8'));
    const income = zaokr(ObjectUtil.summary3(incomes));
    // A spouse who joins the return brings the mark of an amount by hand, but no amount.
    const deducting = persons.filter((person) => child[`${person}_kwota`]);
    return {
      persons,
      income,
      isOver: deducting.length > 0 && income > limit,
      isByHand: deducting.some((person) => (person === 'podatnik' ? child.reczniePodatnik : child.recznieMalzonek)),
    };
  });
}
