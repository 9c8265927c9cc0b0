import type { Osoba } from '#pit/OsobaRozliczenia';
import { parentsOfOneChild } from '#pit/parentsOfOneChild';
import { refundableContributions } from '#pit/refundableContributions';
import { Stale } from '#pit/Stale';
import { grosze, money, positive, total } from './amounts';
import { setAmounts } from './results';
import type { Settlement } from './Settlement';

/** Grants the child relief as far as the tax covers it, and refunds of the rest what contributions were paid. */
export function grantChildRelief(settlement: Settlement, tax: number): { granted: number; refund: number } {
  const { dane, persons } = settlement;
  if (dane.zerujUlgi || !dane.wychowanie_dzieci) return { granted: 0, refund: 0 };
  const lost = loseForIncome(settlement);
  let left = tax;
  let unused = 0;
  let contributions = 0;
  for (const person of persons) {
    const { incomes, sums, who } = person;
    const due = positive(total(dane.dzieci.source.map((child) => grosze(child[`${who}_kwota`]))) - grosze(lost[who]));
    const granted = Math.min(due, left);
    left -= granted;
    unused += due - granted;
    contributions += grosze(refundableContributions(sums, incomes));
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

/** What parents who earn too much lose for the months of one child, unless they entered the amount. */
function loseForIncome({ dane, notes, notesOnChildren }: Settlement): Partial<Record<Osoba, number>> {
  const tooRich = parentsOfOneChild(dane).filter(({ isByHand, isOver }) => isOver && !isByHand);
  const when = dane.dzieci.length > 1 ? 'za miesiące, w których masz tylko jedno dziecko,' : 'przy jednym dziecku';
  for (const { income, persons } of tooRich) {
    const [who, another] = persons;
    const whose = another ? 'Twój dochód' : who === 'podatnik' ? 'Dochód podatnika' : 'Dochód małżonka';
    notesOnChildren.push(
      `Ulga na dziecko: ${when} nie przysługuje, gdy dochód przekracza ${money(grosze(Stale.limitPrzychodDziecko(dane)))}. ` +
        `${whose} to ${money(grosze(income))}.`,
    );
  }
  notes.push(...notesOnChildren);
  return Object.assign({}, ...tooRich.map(({ deducted }) => deducted));
}
