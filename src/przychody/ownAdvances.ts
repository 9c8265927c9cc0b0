import { askAboutAdvance } from '#kreator/content/askAboutAdvance';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow, Remark } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { earnedBy } from '#pit/revenueOf';
import type { SumyPrzychody } from '#pit/SumyPrzychody';

/** Who has no payer in Poland pays advances himself. They are one sum of the person, whichever of his incomes asks for them. */
export const advancesPaid: ContentRow<DanePrzychody>[] = [
  { heading: 'Zaliczki na podatek' },
  {
    of: ({ sumy }) => sumy,
    rows: [
      {
        name: 'zap_zalSam',
        label: 'Zaliczki, które sam wpłaciłeś do polskiego urzędu',
        help: 'Wpisz sumę za cały rok, także zaliczkę za grudzień, którą wpłaciłeś już w następnym roku. Jeśli masz kilka przychodów bez polskiego płatnika, podaj ją raz, dla wszystkich.',
        props: { integer: true },
      },
    ],
  },
];

export function askAboutAdvancesPaid({ dane, sumy, type }: ContentContext<DanePrzychody>): Remark<DanePrzychody>[] {
  const doubts = askAboutAdvance<SumyPrzychody>('zap_zalSam', sumy.zap_zalSam, earnedBy(dane, type));
  return doubts.map(({ id, question }) => ({ id, question }));
}
