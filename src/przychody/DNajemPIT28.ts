import { FieldTypes } from '#fields/FieldTypes';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { PageContent, Remark } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { RENT_LIMIT_OF_BOTH, SHARED_RENT_LIMIT } from '#pit/rentLimit';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { isIn } from '#settings/taxYears';
import { T } from '#texts/T';
import { ofRent, revenueOfRent } from './DNajem';
import { KreatorPrzychody } from './KreatorPrzychody';
import { aboveLimit, art17, noAttachment } from './lumpSum';

type Page = ContentContext<DanePrzychody>;

const ofArt17 = art17('art17_');

const halfOfLimit = (rok: string) => ZelvoUtils.formatAmountNoWrap(Stale.limitNajemRyczalt85(rok) / 2, 0);

/** The spouses have one limit: what one of them uses of it, the other lacks. */
function askAboutSpouse({ data, rok, sumy }: Page): Remark<DanePrzychody>[] {
  const { cbxMalzonek, najem_85_28_malzonek } = sumy;
  const ask = (id: string, doubt: string) => [{ id, question: `${doubt} Czy wrócić do modyfikacji danych?` }];
  if (!isIn(SHARED_RENT_LIMIT, rok) || !cbxMalzonek) return [];
  if (!najem_85_28_malzonek) return ask('spouse', 'Nie wpisano przychodów małżonka z jego PIT-28.');
  const isShared = najem_85_28_malzonek === data.najem_85 && 2 * data.najem_85 > Stale.limitNajemRyczalt85(rok);
  return isShared
    ? ask('half', `Jeśli każde z Was rozlicza połowę wspólnego najmu, jako przychody małżonka wpisz ${halfOfLimit(rok)}.`)
    : [];
}

/** Private rent, taxed by its revenue. */
export const lumpSumRent: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    noAttachment,
    {
      name: 'rodzaj_dzialalnosci',
      type: FieldTypes.TEXT,
      label: 'Rodzaj działalności (np. najem, dzierżawa)',
      required: true,
    },
    { name: 'miejsce', type: FieldTypes.MIEJSCOWOSC, label: 'Miejsce prowadzenia działalności', to: '2018' },
    ofRent,
    { name: 'najem_85', label: 'Suma przychodów z najmu', ...revenueOfRent },
    {
      of: ({ sumy }) => sumy,
      ...SHARED_RENT_LIMIT,
      rows: [
        { name: 'cbxMalzonek', type: FieldTypes.CBX, label: 'Małżonek wypełnił PIT-28' },
        {
          name: 'najem_85_28_malzonek',
          label: 'Wpisz sumę przychodów małżonka opodatkowaną wg stawki 8,5% (np. najem prywatny)',
          help: ({ rok }: Page) =>
            `Tylko te, które małżonek sam wpisał w swoim PIT-28. Jeśli każde z Was rozlicza połowę, wpisz ${halfOfLimit(rok)}. Kwota ta jest potrzebna do ustalenia limitu, po którego przekroczeniu zostanie wyliczona stawka 12,5%`,
          when: ({ sumy }: Page) => sumy.cbxMalzonek,
        },
      ],
    },
    {
      of: ({ sumy }) => sumy,
      ...RENT_LIMIT_OF_BOTH,
      rows: [
        {
          name: 'pit28_85_125_podwojny_limit',
          type: FieldTypes.CBX,
          label: ({ rok }) =>
            `Rozliczam cały najem za oboje małżonków (limit ${ZelvoUtils.formatAmountNoWrap(2 * Stale.limitNajemRyczalt85(rok), 0)})`,
        },
      ],
    },
    aboveLimit('najem_85', 'z najmu'),
    { name: 'cbxArt17', type: FieldTypes.CBX, label: 'Chcę wpisać przychody z art. 17' },
    {
      block: [
        { name: 'art17_85', label: 'Przychody z art. 17 (8,5%)' },
        { name: 'art17_125', label: 'Przychody z art. 17 (12,5%)', from: '2018', help: T.helpPIT28_85_art17 },
      ],
      when: ({ data }) => data.cbxArt17,
    },
  ],
  open(page) {
    page.data.rodzaj_dzialalnosci ||= 'najem';
    ofArt17.open(page);
  },
  change(page, name: string, value) {
    if (name === 'cbxArt17') ofArt17.save(page);
    // Revenue of a spouse who has filed no such return does not use up the limit.
    if (name === 'cbxMalzonek' && !value) page.sumy.najem_85_28_malzonek = 0;
  },
  check: ({ rok, sumy }) =>
    isIn(SHARED_RENT_LIMIT, rok) && sumy.najem_85_28_malzonek > Stale.limitNajemRyczalt85(rok)
      ? [
          `Kwota przychodu z najmu małżonka wg stawki 8,5% nie może przekroczyć kwoty ${ZelvoUtils.formatAmountNoWrap(Stale.limitNajemRyczalt85(rok))}`,
        ]
      : [],
  remarks(page) {
    const { data } = page;
    const isEmpty = !data.najem_85 && !data.art17_85 && !data.art17_125;
    return isEmpty
      ? [
          {
            id: 'revenue',
            question: 'Nie wpisano żadnej kwoty przychodu. Czy chcesz wrócić do wpisywania danych?',
            field: 'najem_85',
          },
        ]
      : askAboutSpouse(page);
  },
  save({ data }) {
    data.nazwa = data.rodzaj_dzialalnosci;
  },
};

export class DNajemPIT28 extends KreatorPrzychody {
  override readonly content = lumpSumRent;
}
