import type { ContentContext } from '#kreator/content/ContentContext';
import type { NoticeRow } from '#kreator/content/PageContent';
import { otherPerson } from '#pit/OsobaRozliczenia';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { type Person, persons } from './persons';

/** Spouses are taxed together, but each deducts from an income of his own: told where it is too small for the amount. */
export function ownIncomeRow<R>(
  { nominative, person }: Person,
  amount: (page: ContentContext<R>) => number,
  /** How the other one may come to deduct it. */
  hint = '',
): NoticeRow<R> {
  const other = persons.find((one) => one.person === otherPerson(person))!;
  const incomeOf = ({ dane }: ContentContext<R>, one = person) => dane.sumyOsoby(one).dochodPoOdliczeniu;
  return {
    notice: (page) =>
      `${nominative} odliczy najwyżej ${ZelvoUtils.formatAmountNoWrap(incomeOf(page))}, bo tyle ma dochodu. Sprawdź, czy ulga nie przysługuje ${other.dative}${hint}.`,
    style: 'warning',
    when: (page) => page.joint && amount(page) > incomeOf(page) && incomeOf(page, other.person) > 0,
  };
}
