import type { DanePrzychody } from './DanePrzychody';
import { incomeKind } from './incomeKinds';
import { PaidAdvances } from './PaidAdvances';
import type { SumyPrzychody } from './SumyPrzychody';

const CONTRIBUTIONS = [
  'skladSpolKrajDzialGosp',
  'skladSpolZagrDzialGosp',
  'skladZdrowKrajDzialGosp',
  'skladZdrowZagrDzialGosp',
  'skladkaZdrowZapl',
  'skladkiSpolUjeteWKosztach',
];
/** Until their page was opened once, the advances due stand in for those paid. */
const OPENED = ['zaplacone_zaliczki_wypelnione', 'naj_zaplacone_zaliczki_wypelnione'] as const;
/** Which of the advances paid were typed. */
const ORIGINS = ['zap_mies_zrodla', 'naj_zap_mies_zrodla'] as const;

/** The person pays contributions or advances for this income himself, or may do so. */
export function bringsOwnPayments({ typ }: DanePrzychody): boolean {
  return ['advances', 'contributions', 'foreign'].some((trait) => incomeKind(typ)?.traits.includes(trait as never));
}

/** What a person has paid himself: the contributions, and the advances of each month and on a farm. */
function ownPayments(sums: SumyPrzychody): [contributions: Record<string, number>, advances: Record<string, number>] {
  const pick = (record: any, names: string[]) => Object.fromEntries(names.map((name) => [name, Number(record[name]) || 0]));
  const advances = Object.keys(sums.dzialGosp).filter((name) => /mies\d+$|^zalSpecjalnaRolna$/.test(name));
  return [pick(sums, CONTRIBUTIONS), pick(sums.dzialGosp, advances)];
}

export function hasOwnPayments(sums: SumyPrzychody): boolean {
  return ownPayments(sums).some((amounts) => Object.values(amounts).some(Boolean));
}

export function clearOwnPayments(sums: SumyPrzychody): void {
  const [contributions, advances] = ownPayments(sums);
  for (const name of Object.keys(contributions)) (sums as any)[name] = 0;
  for (const name of Object.keys(advances)) (sums.dzialGosp as any)[name] = 0;
  for (const name of OPENED) (sums as any)[name] = false;
  for (const name of ORIGINS) sums.dzialGosp[name] = undefined;
}

/** They follow the income for which they were paid, with its claims and debts, and add up with those of the other person. */
export function moveOwnPayments(from: SumyPrzychody, to: SumyPrzychody): void {
  if (hasOwnPayments(to)) {
    // Advances add up once both persons say what they have paid.
    for (const paid of [...advancesOf(from), ...advancesOf(to)]) paid.keep();
  } else {
    to.assignFields(from, OPENED);
    to.dzialGosp.assignFields(from.dzialGosp, ORIGINS);
  }
  const [contributions, advances] = ownPayments(from);
  addTo(to, contributions);
  addTo(to.dzialGosp, advances);
  for (const entry of from.dluznikWierzycielArr.source) to.dluznikWierzycielArr.addItem(entry);
  from.dluznikWierzycielArr.removeAll();
  clearOwnPayments(from);
}

const advancesOf = (sums: SumyPrzychody) => [new PaidAdvances(sums, 'business'), new PaidAdvances(sums, 'rent')];

function addTo(record: any, amounts: Record<string, number>): void {
  for (const [name, amount] of Object.entries(amounts)) record[name] = (Number(record[name]) || 0) + amount;
}
