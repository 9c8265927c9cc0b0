import { MathUtil } from '#util/MathUtil';
import { ObjectUtil } from '#util/ObjectUtil';
import { typedEntries } from '#util/typedEntries';
import type { DaneKreatora } from './DaneKreatora';
import type { DanePrzychody } from './DanePrzychody';
import { incomeKind, type Kind } from './incomeKinds';
import type { Osoba } from './OsobaRozliczenia';

/** What a person earned with one of the return's incomes, taxed or not. */
export function revenueOf(income: DanePrzychody, dane: DaneKreatora): number {
  const kind = incomeKind(income.typ);
  if (!kind) return 0;
  const { ofPartners, ofReturn = {}, revenue, untaxed = [] } = kind;
  const ticked = typedEntries(ofReturn).flatMap(([amount, box]) => (dane[box] ? amount : []));
  const earned = ObjectUtil.summary(income, ...revenue, ...untaxed) + ObjectUtil.summary(dane, ...ticked);
  return ofPartners ? MathUtil.round((earned * Number(income.udzialy)) / 100) : earned;
}

/** What the person earned with incomes of those kinds, or with all where there are none. */
export function earnedBy(dane: DaneKreatora, person: Osoba, kinds: readonly Kind[] = []): number {
  const incomes = dane.przychodyOsoby(person).source;
  const own = incomes.filter(({ typ }) => kinds.includes(typ as Kind));
  return (own.length ? own : incomes).reduce((sum, income) => sum + revenueOf(income, dane), 0);
}
