import { askAboutAdvance } from '#kreator/content/askAboutAdvance';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow, Remark } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { sumMonths } from '#pit/months';
import { PaidAdvances } from '#pit/PaidAdvances';
import { earnedBy } from '#pit/revenueOf';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { ZelvoUtils } from '#pit/ZelvoUtils';

/** Who has no payer in Poland pays advances himself. They are one sum of the person, whichever of his incomes asks for them. */
export const advancesPaid: ContentRow<DanePrzychody>[] = [
  { heading: 'Zaliczki na podatek' },
  {
    of: ({ sumy }) => sumy,
    rows: [
      {
        name: 'zap_zalSam',
        label: 'Zaliczki, które sam wpłaciłeś do polskiego urzędu (te z własnej firmy podasz dalej)',
        help: 'Wpisz sumę za cały rok, także zaliczkę za grudzień, którą wpłaciłeś już w następnym roku. Jeśli masz kilka przychodów bez polskiego płatnika, podaj ją raz, dla wszystkich.',
        props: { integer: true },
      },
    ],
  },
];

export function askAboutAdvancesPaid({ dane, sumy, type }: ContentContext<DanePrzychody>): Remark<DanePrzychody>[] {
  const doubts = askAboutAdvance<SumyPrzychody>('zap_zalSam', sumy.zap_zalSam, earnedBy(dane, type));
  return [...doubts.map(({ id, question }) => ({ id, question })), ...askAboutPaidTwice(sumy)];
}

/** The very sum that was paid on a business or a rent, too, was most likely paid once. */
export function askAboutPaidTwice(sums: SumyPrzychody): Remark<any>[] {
  const paid = sums.zap_zalSam || (sums.zap_zalSam_format_zero ? 0 : sumMonths(sums, 'samodzielne_zaliczki_mies'));
  if (!paid || !(['business', 'rent'] as const).some((on) => new PaidAdvances(sums, on).sum === paid)) return [];
  const question = `Zaliczki ${ZelvoUtils.formatAmountNoWrap(paid)} są wpisane w dwóch miejscach: jako wpłacone od firmy lub najmu i od przychodów bez polskiego płatnika. Czy zapłaciłeś tę kwotę dwa razy?`;
  return [{ id: `paid twice ${paid}`, about: sums, question, correct: 'Nie, popraw dane' }];
}
