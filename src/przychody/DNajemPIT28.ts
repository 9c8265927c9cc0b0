import { FieldTypes } from '#fields/FieldTypes';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { Stale } from '#pit/Stale';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { KreatorPrzychody } from './KreatorPrzychody';
import { aboveLimit, art17Members, clearArt17, followSpouse, noAttachment, spouseRevenue } from './lumpSum';

/** One of the spouses may have the limit of both, since the law lets them choose who is taxed on what they own together. */
const DOUBLED = ['pit28_85_125_podwojny_limit', 'pit28_85_125_podwojny_limit_malzonek'] as const;

function spouseLimit({ sumy }: ContentContext<DanePrzychody>): number {
  return Stale.limitNajemRyczalt85 * (sumy.pit28_85_125_podwojny_limit_malzonek ? 2 : 1);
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
    { name: 'najem_85', label: 'Suma przychodów z najmu' },
    {
      of: ({ sumy }) => sumy,
      from: '2023',
      rows: [
        { name: DOUBLED[0], type: FieldTypes.CBX, label: 'Podatnik korzysta z podwójnego limitu (200 000 zł)' },
        { name: DOUBLED[1], type: FieldTypes.CBX, label: 'Małżonek korzysta z podwójnego limitu (200 000 zł)' },
      ],
    },
    { ...spouseRevenue(true), when: ({ sumy }) => !sumy.pit28_85_125_podwojny_limit },
    aboveLimit('najem_85', 'z najmu'),
    { name: 'cbxArt17', type: FieldTypes.CBX, label: 'Chcę wpisać przychody z art. 17' },
    {
      block: [
        { name: 'art17_85', label: 'Przychody z art. 17 (8,5%)' },
        { name: 'art17_125', label: 'Przychody z art. 17 (12,5%)', from: '2018' },
      ],
      when: ({ data }) => data.cbxArt17,
    },
  ],
  open({ data }) {
    data.rodzaj_dzialalnosci ||= 'najem';
    data.cbxArt17 = art17Members.some((name) => data[name]);
  },
  change(page, name, value) {
    if (name === 'cbxArt17' && !value) clearArt17(page.data);
    followSpouse(page, name, value);
    const index = DOUBLED.indexOf(name as (typeof DOUBLED)[number]);
    if (index < 0 || !value) return;
    // Only one of them has the limit of both.
    const others: Partial<SumyPrzychody> = { [DOUBLED[1 - index]]: false };
    if (index === 0) Object.assign(others, { cbxMalzonek: false, najem_85_28_malzonek: 0 });
    Object.assign(page.sumy, others);
  },
  check: (page) =>
    page.sumy.najem_85_28_malzonek > spouseLimit(page)
      ? [
          `Kwota przychodu z najmu małżonka wg stawki 8,5% nie może przekroczyć kwoty ${ZelvoUtils.formatAmountNoWrap(spouseLimit(page))}`,
        ]
      : [],
  remarks: ({ data }) =>
    data.najem_85 || data.art17_85 || data.art17_125
      ? []
      : [
          {
            id: 'revenue',
            question: 'Nie wpisano żadnej kwoty przychodu. Czy chcesz wrócić do wpisywania danych?',
            field: 'najem_85',
          },
        ],
  save({ data }) {
    data.nazwa = data.rodzaj_dzialalnosci;
  },
};

export class DNajemPIT28 extends KreatorPrzychody {
  override readonly content = lumpSumRent;
}
