import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { MemberName } from '#kreator/content/FieldName';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import type { SumyPrzychody } from '#pit/SumyPrzychody';

type Member = MemberName<SumyPrzychody>;

const partRows = (part: string, revenue: Member, cost: Member): ContentRow<SumyPrzychody>[] => [
  {
    heading: ({ isPodatnik }) => (
      <>
        Kwota przychodów i kosztów z działalności {isPodatnik ? 'podatnika' : 'małżonka'} <u>{part}</u> zwolnieniem dla
        rozpoczynających działalność
      </>
    ),
  },
  { name: revenue, label: 'Przychody' },
  { name: cost, label: 'Koszty uzyskania przychodu' },
];

/** A business in the year in which its tax is deferred. */
export const newBusiness: PageContent<SumyPrzychody> = {
  record: 'sumy',
  rows: [
    ...partRows(
      'nieobjętej',
      'pitz_dochody_dzialanosc_nie_objeta_zwolnieniem',
      'pitz_koszty_uzyskania_przychodu_dzialalnosc_nie_objeta',
    ),
    ...partRows('objętej', 'pitz_dochody_dzialanosc_objeta_zwolnieniem', 'pitz_koszty_uzyskania_przychodu_dzialalnosc_objeta'),
  ],
};

export class DPitZ extends BaseKreatorPage {
  override readonly content = newBusiness;
}
