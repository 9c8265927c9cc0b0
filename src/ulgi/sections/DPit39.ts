import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { PageContent } from '#kreator/content/PageContent';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { askAboutDividends, taxOnDividends, withheldFromDividends } from '#przychody/dividends';
import { T } from '#texts/T';
import { namedMonthRows } from './byMonth';

/** How long after the year of the sale its price may be spent on a home. */
const yearsToSpend = (rok: string) => (rok < '2019' ? 2 : 3);

/** What a PIT-39 asks for beside the sale: most of all what was spent on a home. */
export const realEstateLiability: PageContent<SumyPrzychody> = {
  record: 'sumy',
  rows: [
    { heading: 'Wydatki na cele mieszkaniowe', link: { label: 'Więcej o PIT-39', url: T.linkPIT39 } },
    {
      name: 'pit39_wydatki_na_cele_mieszkaniowe',
      label: ({ rok }) =>
        `Wydatki poniesione od dnia zbycia nieruchomości, nie później niż w okresie ${yearsToSpend(rok)} lat od końca roku podatkowego, w którym miało miejsce zbycie, potrzebne do wyliczenia dochodu zwolnionego`,
      help: ({ rok }) =>
        `Na mieszkanie dla siebie (nie na wynajem) lub kredyt na nie${rok < '2022' ? '' : ' albo na sprzedane'}, wzięty przed sprzedażą. Też to, co wydasz do końca ${Number(rok) + yearsToSpend(rok)} roku, a przy zamianie wartość otrzymanego.`,
      props: { inlineHelp: true },
    },
    { notice: `Pozostałe pola są dla nielicznych. ${T.polaMogaZostacPuste}`, style: 'info' },
    { heading: 'Zryczałtowany podatek dochodowy, o którym mowa w art. 29, 30 i 30a ustawy' },
    {
      name: 'pit39_zryczaltowany_29_30_30a',
      label: 'Kwota podatku (jeżeli podatek ten nie został pobrany przez płatnika)',
    },
    {
      heading: 'Zryczałtowany podatek od przychodów, o których mowa w art. 30a ust. 1 punkt 1-5, uzyskany poza granicami RP',
    },
    { name: 'pit39_zryczaltowany_30a_ust1', label: 'Kwota podatku', ...taxOnDividends },
    { heading: 'Podatek od dywidend i odsetek (nie od sprzedaży) zapłacony za granicą (art. 30a ust. 9)' },
    { name: 'pit39_zagranica_9', label: 'Kwota podatku', ...withheldFromDividends },
    {
      block: [
        { heading: 'Podatek zapłacony za granicą, o którym mowa w art. 30a ust. 10' },
        { name: 'pit39_zagranica_10', label: 'Kwota podatku' },
      ],
      to: '2016',
    },
    {
      group: 'Zryczałtowany podatek dochodowy, o którym mowa w art. 44 ust. 1b w rozbiciu na miesiące',
      name: 'months',
      rows: namedMonthRows((month) => `pit39_zryczaltowany_dochodowy_${month}`),
    },
  ],
  remarks: ({ data }) => askAboutDividends(data, 'pit39_zryczaltowany_30a_ust1', 'pit39_zagranica_9'),
};

export class DPit39 extends BaseKreatorPage {
  override readonly content = realEstateLiability;
}
