import type { ContentContext } from '#kreator/content/ContentContext';
import type { MemberName } from '#kreator/content/FieldName';
import type { ContentRow, PageError } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { FormErrorVO } from '#ui/FormErrorVO';
import { ownIncomeRow } from './ownIncome';
import { isSettled, type Person, persons, personsOf } from './persons';

type Page = ContentContext<DaneKreatora>;
type Row = ContentRow<DaneKreatora>;

interface PersonalAmount {
  /** The member of each person's sums that holds the amount. */
  name: MemberName<SumyPrzychody>;
  label: (person: Person) => string;
  /** What counts; it stands below the first field alone. */
  help?: (page: Page) => string;
  /** The most that is deducted. */
  limit?: (page: Page, sums: SumyPrzychody) => number | undefined;
  /** What becomes of the rest. */
  rest?: string;
  /** What is held against the limit, where it is not the amount itself. */
  counted?: (sums: SumyPrzychody, page: Page) => number;
  /** What else the person is asked for. */
  more?: (person: Person) => Row;
}

/** An amount of each person who is settled, with a word when it is more than is deducted. */
export function amountRows({
  help,
  label,
  limit,
  more,
  name,
  rest,
  counted = (sums) => Number(sums[name]),
}: PersonalAmount): Row[] {
  return persons.map((one, index) => {
    const sumsOf = ({ dane }: Page) => dane.sumyOsoby(one.person);
    const limitOf = (page: Page) => limit?.(page, sumsOf(page)) ?? Number.POSITIVE_INFINITY;
    return {
      block: [
        { separator: true },
        {
          name: ZelvoUtils.getSumField(name, one.person),
          label: label(one),
          ...(!index && { help, props: { inlineHelp: true } }),
        },
        {
          notice: (page) =>
            `Program automatycznie ogranicza kwotę do limitu ${ZelvoUtils.formatAmountNoWrap(limitOf(page))}${rest ? `. ${rest}` : ''}`,
          style: 'warning',
          when: (page) => counted(sumsOf(page), page) > limitOf(page),
        },
        ownIncomeRow(one, (page) => Math.min(counted(sumsOf(page), page), limitOf(page))),
        ...(more ? [more(one)] : []),
      ],
      when: isSettled(one.person),
    };
  });
}

/** Refuses a relief for which nobody has entered an amount. */
export function missingAmount(page: Page, name: MemberName<SumyPrzychody>, message: string): PageError<DaneKreatora>[] {
  const isEntered = personsOf(page).some(({ person }) => Number(page.dane.sumyOsoby(person)[name]) > 0);
  return isEntered ? [] : [new FormErrorVO(message, ZelvoUtils.getSumField(name, 'podatnik'))];
}
