import type { DanePrzychody } from './DanePrzychody';
import { incomeKind } from './incomeKinds';
import type { SumyPrzychody } from './SumyPrzychody';

const CONTRIBUTIONS = [
  'skladSpolKrajDzialGosp',
  'skladSpolZagrDzialGosp',
  'skladZdrowKrajDzialGosp',
  'skladZdrowZagrDzialGosp',
  'skladkaZdrowZapl',
  'skladkiSpolUjeteWKosztach',
];

/** The person pays contributions or advances for this income himself, or may do so. */
export function bringsOwnPayments({ typ }: DanePrzychody): boolean {
  return ['advances', 'contributions', 'foreign'].some((trait) => incomeKind(typ)?.traits.includes(trait as never));
}

/** The amounts of a person's own contributions, and of the advances of each month. */
function amountsOf(sums: SumyPrzychody): [record: any, name: string][] {
  const { dzialGosp } = sums;
  const months = Object.keys(dzialGosp).filter((name) => /mies\d+$/.test(name));
  return [...CONTRIBUTIONS.map((name): [any, string] => [sums, name]), ...months.map((name): [any, string] => [dzialGosp, name])];
}

export function hasOwnPayments(sums: SumyPrzychody): boolean {
  return amountsOf(sums).some(([record, name]) => Number(record[name]));
}

export function clearOwnPayments(sums: SumyPrzychody): void {
  for (const [record, name] of amountsOf(sums)) record[name] = 0;
  // The next advances due stand in for those paid again.
  Object.assign(sums, { zaplacone_zaliczki_wypelnione: false, naj_zaplacone_zaliczki_wypelnione: false });
}
