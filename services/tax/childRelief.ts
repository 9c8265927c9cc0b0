import { Stale } from '#pit/Stale';
import { grosze, money, positive, total } from './amounts';
import { setAmounts } from './results';
import type { Person, Settlement } from './Settlement';

/** Grants the child relief as far as the tax covers it, and refunds of the rest what contributions were paid. */
export function grantChildRelief(settlement: Settlement, tax: number): { granted: number; refund: number } {
  const { dane, persons } = settlement;
  if (dane.zerujUlgi || !dane.wychowanie_dzieci || isTooRich(settlement)) return { granted: 0, refund: 0 };
  let left = tax;
  let unused = 0;
  let contributions = 0;
  for (const person of persons) {
    const { who, sums } = person;
    const due = total(dane.dzieci.source.map((child) => grosze(child[`${who}_kwota`])));
    const granted = Math.min(due, left);
    left -= granted;
    unused += due - granted;
    // Contributions that were booked as costs count too, unless the taxpayer says otherwise.
    const booked = sums.nieZaliczajSklSpolUjWKosztach ? 0 : sums.skladkiSpolUjeteWKosztach;
    // Who adds contributions by hand may mean those that the forms tell.
    const others = Math.max(grosze(sums.dodSkladkiSpolZdrow), contributionsNotDeducted(person));
    contributions += grosze(sums.skladkiSpol + sums.skladkiZdrow + booked) + others;
    setAmounts(sums, { ulgaNaDzieciBezOgr: due, ulgaNaDzieci: granted, roznicaUZ: due - granted });
  }
  const refund = Math.min(unused, contributions);
  if (refund < unused) {
    const reason = 'bo zwrot nie może być wyższy niż zapłacone składki';
    settlement.noteCapped('Zwrot niewykorzystanej ulgi na dzieci', unused, refund, reason);
  }
  setAmounts(dane, { roznicaUZ: refund });
  return { granted: tax - left, refund };
}

const CONTRIBUTIONS = ['skladkiSpol', 'skladkiSpolDo26Roku', 'skladkiSpolDo26RokuLimit'] as const;

/** Social contributions that lowered no income, such as those on exempt revenue: they count for the refund all the same. */
function contributionsNotDeducted({ sums, incomes }: Person): number {
  const withheld = total(incomes.flatMap((income) => CONTRIBUTIONS.map((member) => grosze(income[member]))));
  return positive(withheld + grosze(sums.skladSpolKrajDzialGosp) - grosze(sums.skladkiSpol));
}

/** Parents of one child lose the relief above an income limit, unless the child is disabled or they entered the amount. */
function isTooRich({ dane, notes }: Settlement): boolean {
  const [child, another] = dane.dzieci.source;
  if (!child || another || dane.dzieckoNiepelnosprawneLimit) return false;
  // A spouse who joins the return brings the mark alone.
  if ((child.reczniePodatnik && child.podatnik_kwota) || (child.recznieMalzonek && child.malzonek_kwota)) return false;
  const incomes = [dane.sumyPodatnik, dane.sumyMalzonek].map((sums) => sums.dochodPoOdliczeniu + sums.pitzgSumaDochod8);
  const limit = Stale.limitPrzychodDziecko(dane);
  const isOver = grosze(total(incomes)) > grosze(limit);
  if (isOver) {
    notes.push(
      `Ulga na dziecko: przy jednym dziecku nie przysługuje, gdy dochód przekracza ${money(grosze(limit))}. ` +
        `Twój dochód to ${money(grosze(total(incomes)))}.`,
    );
  }
  return isOver;
}
