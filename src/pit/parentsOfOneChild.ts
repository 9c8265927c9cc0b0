import { ObjectUtil } from '#util/ObjectUtil';
import type { DaneKreatora } from './DaneKreatora';
import { ObliczPity } from './ObliczPity';
import type { Osoba } from './OsobaRozliczenia';
import { zaokr } from './rounding';
import { Stale } from './Stale';

/** Parents whose income is held against the limit of the relief for one child. */
export interface ParentsOfOneChild {
  persons: readonly Osoba[];
  income: number;
  /** What each of them deducts for the months of one child. */
  deducted: Partial<Record<Osoba, number>>;
  /** They deduct something, but earn too much for it. */
  isOver: boolean;
  /** They entered the amount themselves, and answer for it. */
  isByHand: boolean;
}

const MONTHS = Array.from({ length: 12 }, (_, index) => index + 1);

/** The months in which the parents have one child alone that gives the relief. The law limits their income for no others. */
export function monthsOfOneChild({ dzieci, Rok = '' }: DaneKreatora): number[] {
  if (dzieci.length === 1) return MONTHS;
  const spans = dzieci.map((child) => (child._data_urodzenia_format ? child._miesiaceUlgi(Rok) : ([1, 12] as const)));
  return MONTHS.filter((month) => spans.filter((span) => span && month >= span[0] && month <= span[1]).length === 1);
}

/** Spouses of the whole year count together, others each alone. Nobody is limited with a disabled child. */
export function parentsOfOneChild(dane: DaneKreatora): ParentsOfOneChild[] {
  const children = dane.dzieci.source;
  const months = monthsOfOneChild(dane);
  if (!months.length || dane.dzieckoNiepelnosprawneLimit) return [];
  const limit = Stale.limitPrzychodDziecko(dane);
  const areApart = dane.rozliczenieZMalzonkiem() && !dane.dzieckoZMalzonkiemLimit && dane.Rok! >= '2021';
  const parents: Osoba[][] = areApart ? [['podatnik'], ['malzonek']] : [['podatnik', 'malzonek']];
  const isByHand = (child: (typeof children)[number], person: Osoba) =>
    Boolean(person === 'podatnik' ? child.reczniePodatnik : child.recznieMalzonek);
  const [only, another] = children;
  const reliefs = another ? ObliczPity.odliczeniaMiesieczne(children, dane.Rok) : [];
  const deductedBy = (person: Osoba) => {
    if (!another) return only[`${person}_kwota`] || 0;
    const ofMonths = reliefs.filter((relief) => relief.person === person && months.includes(relief.month));
    return zaokr(ObjectUtil.summary3(ofMonths.map(({ amount, child }) => (isByHand(child, person) ? 0 : amount))));
  };
  return parents.map((persons) => {
    const incomes = persons.map((person) => ObjectUtil.summary(dane.sumyOsoby(person), 'dochodPoOdliczeniu', 'pitzgSumaDochod8'));
    const income = zaokr(ObjectUtil.summary3(incomes));
    const deducted = Object.fromEntries(persons.map((person) => [person, deductedBy(person)]));
    // A spouse who joins the return brings the mark of an amount by hand, but no amount.
    const deducting = persons.filter((person) => deducted[person]);
    return {
      persons,
      income,
      deducted,
      isOver: deducting.length > 0 && income > limit,
      isByHand: !another && deducting.some((person) => isByHand(only, person)),
    };
  });
}
