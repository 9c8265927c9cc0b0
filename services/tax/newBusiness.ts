import { grosze, money, positive, raising, share } from './amounts';
import { hadExemptYear, hasExemptYear } from './personFlags';
import { setAmounts } from './results';
import type { Person, Settlement } from './Settlement';

/** The income of the exempt year is taxed in equal parts, one in each of the years after it. */
const PARTS = 5;

/** The part of the income of an earlier exempt year that belongs to this one. */
export function deferredIncome(settlement: Settlement, person: Person): number {
  const { sums, whose } = person;
  if (!hadExemptYear(settlement.dane, person.who) || !isDeferredTo(settlement, person, sums.pitz_rok_zwolnienia)) return 0;
  const part = share(raising(sums.pitz_kwota_ustawa), 1, PARTS);
  setAmounts(sums, { pitzDochodPodlegajacyDoliczeniu: part });
  if (part) {
    settlement.explain(
      `Kredyt podatkowy${whose}`,
      `Do wyniku z działalności doliczyliśmy ${money(part)}, czyli 20% dochodu z roku, w którym korzystałeś ze zwolnienia.`,
    );
  }
  return part;
}

/** Whether a part of the income of the exempt year, if it is known, falls to this one. */
export function isDeferredTo({ notes, year }: Settlement, { whose }: Person, exemptYear: string | number): boolean {
  const passed = Number(year) - Number(exemptYear);
  if (!Number(exemptYear) || (passed >= 1 && passed <= PARTS)) return true;
  notes.push(
    `Dochód z roku zwolnienia${whose}: dolicza się go tylko w pięciu latach po ${exemptYear} roku, więc go nie doliczyliśmy.`,
  );
  return false;
}

/** What of the business income is free of tax this year, as the person of a new business divides it. */
export function exemptIncome(settlement: Settlement, person: Person, income: number): number {
  const { sums, who, whose } = person;
  if (!hasExemptYear(settlement.dane, who) || income <= 0) return 0;
  const [revenue, cost] = [
    sums.pitz_dochody_dzialanosc_objeta_zwolnieniem,
    sums.pitz_koszty_uzyskania_przychodu_dzialalnosc_objeta,
  ];
  const taxed =
    grosze(sums.pitz_dochody_dzialanosc_nie_objeta_zwolnieniem) -
    grosze(sums.pitz_koszty_uzyskania_przychodu_dzialalnosc_nie_objeta);
  // Mostly the whole business is exempt.
  const covered = revenue || cost ? grosze(revenue) - grosze(cost) : income - positive(taxed);
  const exempt = positive(Math.min(covered, income));
  setAmounts(sums, { pitzObjetaDochod: exempt });
  if (exempt) {
    settlement.explain(
      `Kredyt podatkowy${whose}`,
      `Dochód ${money(exempt)} z nowej działalności jest w tym roku wolny od podatku. W każdym z pięciu następnych lat doliczysz 20% tej kwoty.`,
    );
  }
  return exempt;
}
