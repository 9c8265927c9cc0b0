import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { PageContent } from '#kreator/content/PageContent';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { askAboutPaidTwice } from '#przychody/ownAdvances';
import { askAboutPayments, monthNames, monthRows, whose } from './months';

/** Advances of those who pay them without a payer, such as employees of a foreign firm. */
export const ownAdvancesDue: PageContent<SumyPrzychody> = {
  record: 'sumy',
  rows: [
    {
      heading: (page) =>
        `Należne zaliczki na podatek dochodowy ${whose(page)}, mającego prawo do samodzielnego odprowadzania zaliczek`,
    },
    ...monthRows('samodzielne_zaliczki_mies'),
    { separator: true },
    {
      name: 'zap_zalSam',
      label: 'Suma zaliczek, które wpłaciłeś samodzielnie',
      help: 'Zaliczki pobrane przez płatników wpisuje się w przychodach, więc ich tu nie doliczaj. Gdy zostawisz to pole puste, uznamy, że wpłaciłeś wszystkie zaliczki należne. Jeśli nie wpłaciłeś żadnej, wpisz 0.',
      props: { integer: true },
    },
  ],
  remarks: (page) => [
    ...askAboutPayments(page, page.data.zap_zalSam ? ['zap_zalSam'] : monthNames('samodzielne_zaliczki_mies')),
    ...askAboutPaidTwice(page.data),
  ],
};

export class DZaliczkiNalezneSamodzielnePodatnik extends BaseKreatorPage {
  override readonly content = ownAdvancesDue;
}
