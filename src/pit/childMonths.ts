import { DaneDziecko } from './DaneDziecko';
import { type Osoba, PERSONS } from './OsobaRozliczenia';

const monthsOf = (person: Osoba) => DaneDziecko.MONTHS.map((month) => `${person}_${month}` as const);

/** Whether the person can choose among months: one without a value is not offered. */
export function hasMonths(child: DaneDziecko, person: Osoba): boolean {
  return monthsOf(person).some((month) => child[month] !== undefined);
}

/** Whether the person can choose the whole year at once. */
export function hasWholeYear(child: DaneDziecko, person: Osoba): boolean {
  return monthsOf(person).every((month) => child[month] !== undefined);
}

/** Whether a month of either person is ticked. */
export function isClaimed(child: DaneDziecko): boolean {
  return PERSONS.some((person) => child[`${person}_caly_rok`] || monthsOf(person).some((month) => child[month]));
}

/** The whole year stands for its months. */
export function chooseWholeYear(child: DaneDziecko, person: Osoba, chosen = true): void {
  child[`${person}_caly_rok`] = chosen;
  for (const month of monthsOf(person)) child[month] = false;
}

export function clearMonths(child: DaneDziecko): void {
  for (const person of PERSONS) {
    child[`${person}_caly_rok`] = false;
    for (const month of monthsOf(person)) child[month] = undefined;
  }
}

/** Ticks the months in which the child gives the relief by its age; no others are offered then. */
export function fillMonths(child: DaneDziecko, person: Osoba, rok: string): void {
  const months = child._miesiaceUlgi(rok);
  if (!months) return;
  const [first, last] = months;
  if (first === 1 && last === 12) {
    chooseWholeYear(child, person);
    return;
  }
  for (const [index, month] of monthsOf(person).entries()) {
    if (index + 1 >= first && index + 1 <= last) child[month] = true;
  }
}
