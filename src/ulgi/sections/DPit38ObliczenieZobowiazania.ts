import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import { askAboutAdvance } from '#kreator/content/askAboutAdvance';
import type { PageContent } from '#kreator/content/PageContent';
import { lossRule } from '#pit/lossRule';
import { earnedBy } from '#pit/revenueOf';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { askAboutDividends, taxOnDividends, withheldFromDividends } from '#przychody/dividends';
import { T } from '#texts/T';
import { namedMonthRows } from './byMonth';

/** What a PIT-38 asks for beside the incomes. */
export const capitalLiability: PageContent<SumyPrzychody> = {
  record: 'sumy',
  rows: [
    { notice: T.polaMogaZostacPuste, style: 'info' },
    { heading: 'Straty z lat ubiegłych (bez strat małżonka)' },
    {
      name: 'kwota_pit38_straty_z_lat_ubieglych',
      label: ({ rok }) => `Kwota strat z lat ubiegłych odliczana w tym zeznaniu${rok < '2019' ? '' : ', bez kryptowalut'}`,
      help: ({ rok }) => lossRule(rok),
      // Since 2020 it takes more than two lines.
      props: ({ rok }) => ({ inlineHelp: rok < '2020' }),
    },
    { heading: 'Zryczałtowany podatek dochodowy (jeżeli nie został pobrany przez płatnika)' },
    {
      name: 'kwota_pit38_zryczaltowany_nie_pobrany',
      label: 'Kwota podatku',
      help: 'Wpisz kwotę z groszami (niezaokrągloną) w przypadku zryczałtowanego podatku dochodowego, o którym mowa w art. 30a ust. 1 pkt 1-3 ustawy. W pozostałych przypadkach wpisz kwotę zaokrągloną do 1 zł.',
    },
    { heading: 'Zryczałtowany podatek od przychodów uzyskanych poza granicami RP' },
    { name: 'kwota_pit38_zryczaltowany_zagranica', label: 'Kwota podatku', ...taxOnDividends },
    { heading: 'Kwoty podatku zapłaconego za granicą (przeliczone na złote)' },
    { name: 'kwota_pit38_zagranica_30b_5c', label: 'Zgodnie z art. 30b ust. 5c', to: '2016' },
    { name: 'kwota_pit38_zagranica_30a_9', label: 'Zgodnie z art. 30a ust. 9 (od dywidend i odsetek)', ...withheldFromDividends },
    {
      block: [
        { heading: 'Suma zaliczek przekazanych płatnikowi (spółce nieruchomościowej) za rok podatkowy' },
        { name: 'pit38ZaliczkiPrzekazanePlatnikowi', label: 'Kwota podatku' },
      ],
      from: '2021',
    },
    {
      name: 'podatek_zagranica_pit38_zaokr',
      type: FieldTypes.CBX,
      label: 'Różnicę między podatkiem zryczałtowanym, a zapłaconym zaokrąglij do pełnych złotych.',
    },
    {
      group: ({ isPodatnik }) =>
        `Kwoty zryczałtowanego podatku ${isPodatnik ? 'podatnika' : 'małżonka'} (art. 44 ust. 1b) w rozbiciu na miesiące (zaokrąglone do pełnych złotych)`,
      name: 'months',
      rows: namedMonthRows((month) => `kwota_pit38_zryczaltowany_dochodowy_${month}`),
    },
  ],
  remarks: ({ dane, data, type }) => [
    ...askAboutDividends(data, 'kwota_pit38_zryczaltowany_zagranica', 'kwota_pit38_zagranica_30a_9'),
    ...askAboutAdvance<SumyPrzychody>(
      'pit38ZaliczkiPrzekazanePlatnikowi',
      data.pit38ZaliczkiPrzekazanePlatnikowi,
      earnedBy(dane, type),
    ),
  ],
  // The return decides for both persons.
  open({ dane, data }) {
    data.podatek_zagranica_pit38_zaokr = dane.podatek_zagranica_pit38_zaokr;
  },
  change({ dane, data }) {
    dane.podatek_zagranica_pit38_zaokr = Boolean(data.podatek_zagranica_pit38_zaokr);
  },
};

export class DPit38ObliczenieZobowiazania extends BaseKreatorPage {
  override readonly content = capitalLiability;
}
