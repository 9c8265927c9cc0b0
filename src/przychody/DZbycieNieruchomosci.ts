/*
 * Lays out the form for real estate sold at home and lends `saleRows` and `ownShare` to the form
 * for sales abroad. The person types price, cost and depreciation; `sum` turns them into income
 * and loss, written straight to the entry. It runs on opening and after each change, and the two
 * result rows, closed to typing, appear only when their value is above zero.
 */
import { FieldTypes } from '#fields/FieldTypes';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { MemberName } from '#kreator/content/FieldName';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { wiekRowne0 } from '#pit/rounding';
import { deployment } from '#settings/deployment';
import { T } from '#texts/T';
import { KreatorPrzychody } from './KreatorPrzychody';

/**
 * Depreciation is added back, since it raises the income: 300 000 - 250 000 + 10 000 gives a
 * balance of 60 000. Both results come from that one number, the loss from its negative, so they
 * must be written together. A balance of 0 shows neither row.
 */
function sum({ data }: ContentContext<DanePrzychody>): void {
  const balance = data.przychPit39 - data.kosztPit39 + data.amortyzacjaPit39;
  Object.assign(data, { dochodPit39: wiekRowne0(balance), strataPit39: wiekRowne0(-balance) });
}

type Amount = [name: MemberName<DanePrzychody>, label: string];

/** What was sold and what it had cost, at home and abroad. */
export const saleRows = (price: Amount, cost: Amount): ContentRow<DanePrzychody>[] => [
  {
    name: price[0],
    label: price[1],
    help: 'Cała cena, także część dla banku, minus koszty sprzedaży (np. pośrednik). Przy zamianie: wartość oddanego mieszkania.',
    props: { inlineHelp: true },
  },
  {
    name: cost[0],
    label: cost[1],
    // The years are compared as text, which works because they all have four digits. Returns from
    // 2019 on get the extra sentence about inheritance.
    help: ({ rok }) =>
      `Co zapłaciłeś za zakup, budowę i remont z faktur, bez odsetek, mebli i czynszu.${rok < '2019' ? '' : ' Przy spadku też to, co zapłacił zmarły, i odpowiednia część spłaconych długów i zachowku.'}`,
    props: { inlineHelp: true },
  },
];

export const ownShare: ContentRow<DanePrzychody> = {
  notice: 'Wpisz tylko swoją część: każdy współwłaściciel, także małżonek, składa własny PIT-39.',
  style: 'info',
};

export const realEstate: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    {
      heading: 'Zbycie nieruchomości',
      link: () => ({ label: 'Więcej o PIT-39', title: `Czytaj na ${deployment.sites.zelvoName}: PIT-39`, url: T.linkPIT39 }),
    },
    ownShare,
    { name: 'nazwa', type: FieldTypes.TEXT, label: 'Nazwa (np. mieszkanie w Łodzi)' },
    ...saleRows(['przychPit39', 'Przychód'], ['kosztPit39', 'Koszt uzyskania przychodu']),
    { name: 'amortyzacjaPit39', label: 'Suma odpisów amortyzacyjnych' },
    { name: 'dochodPit39', label: 'Dochód', enabled: false, when: ({ data }) => data.dochodPit39 > 0 },
    { name: 'strataPit39', label: 'Strata', enabled: false, when: ({ data }) => data.strataPit39 > 0 },
  ],
  open(page) {
    // The amounts go through `zerujPola` before `sum` reckons with them, as a single undefined one
    // would turn the whole balance into NaN.
    page.data.zerujPola('przychPit39', 'kosztPit39', 'amortyzacjaPit39');
    sum(page);
  },
  change: sum,
};

export class DZbycieNieruchomosci extends KreatorPrzychody {
  override readonly content = realEstate;
}
