import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { lossRule } from '#pit/lossRule';
import { T } from '#texts/T';
import { inheritance, openInheritance, saveInheritance } from './inheritance';
import { openSuspension, saveSuspension, suspensionRow } from './suspension';

/** The lump sum of a business that was deferred for its first year is paid in fifths: the years that may be named. */
const DEFERRED = 5;

/** What a PIT-28 asks for beside the revenue. */
export const lumpSumLiability: PageContent<DaneKreatora> = {
  rows: [
    { notice: T.polaMogaZostacPuste, style: 'info' },
    { heading: 'Podaj kwoty do obliczenia zobowiązania podatkowego:' },
    {
      name: 'sumyPodatnik.stratyZLatUbieglych',
      label: 'Straty z lat ubiegłych odliczane w tym zeznaniu',
      help: ({ rok }) => lossRule(rok, 'przychodu'),
    },
    {
      name: 'sumyPodatnik.przychodyZagrArt12Ust1Pkt4litA',
      label: 'Przychody z art. 12 ust. 1 pkt 4 lit. a ustawy osiągnięte za granicą',
      help: 'Przychody uzyskiwane za granicą z najmu, podnajmu, dzierżawy i poddzierżawy rozliczane prywatnie, poza prowadzoną działalnością gospodarczą',
      from: '2021',
    },
    {
      name: 'sumyPodatnik.przychodyZagrArt12Ust1Pkt4litBG',
      label: 'Przychody z art. 12 ust. 1 pkt 4 lit. b-g ustawy osiągnięte za granicą',
      help: 'Przychody z działalności gospodarczej prowadzonej za granicą - wyłącznie takiej, która opodatkowana jest stawką 8,5%, a po przekroczeniu 100 000 zł - stawką 12,5%',
      from: '2021',
    },
    { name: 'sumyPodatnik.doliczDoRycz_28', label: 'Doliczenia do ryczałtu' },
    {
      name: 'sumyPodatnik.wtymDoliczDoRycz_28',
      label: 'W tym doliczenie do ryczałtu z art. 27 ust. 8 w związku z art. 12 ust. 12 ustawy',
      help: 'W tym doliczenie do ryczałtu z takiego przychodu zagranicznego, w stosunku do którego stosuje się metodę wyłączenia z progresją',
      from: '2021',
    },
    {
      name: 'sumyPodatnik.podZaGranica_28',
      label: 'Podatek zapłacony za granicą',
      help: 'Zgodnie z art. 27 ust. 9 i 9a ustawy o podatku dochodowym w związku z art. 12 ust. 12 ustawy. Taki, w stosunku do którego obowiązuje unikanie podwójnego opodatkowania na zasadzie proporcjonalnego odliczenia',
    },
    { heading: 'Informacje dodatkowe:' },
    {
      name: 'sumyPodatnik.przychDzialGospZawiesz',
      label: 'Przychody osiągnięte w okresie zawieszenia działalności gospodarczej',
      from: '2022',
    },
    { ...inheritance, label: 'Przedsiębiorstwo w spadku (PIT-28S)' },
    {
      name: 'sumyPodatnik.zaliczki_kwartalne',
      type: FieldTypes.CBX,
      label: 'Podatnik wybrał kwartalny sposób opłacania ryczałtu na podstawie art. 21 ust. 1a ustawy',
      from: '2019',
      to: '2019',
    },
    {
      name: 'sumyPodatnik.art_14_ust_1j',
      type: FieldTypes.CBX,
      label:
        'Podatnik wybrał metodę ustalania daty powstania przychodów na podstawie art. 14 ust. 1j ustawy o podatku dochodowym',
      from: '2020',
    },
    {
      block: [
        { heading: 'Obliczenie należnego ryczałtu:' },
        {
          name: 'sumyPodatnik.rokNalezRyczZwol20_28',
          type: FieldTypes.ROK,
          label: 'Rok dla 20% należnego ryczałtu',
        },
        {
          name: 'sumyPodatnik.nalezRyczZwol20_28',
          label:
            '20% należnego ryczałtu wykazanego w zeznaniu za rok podatkowy objęty zwolnieniem, o którym mowa w art. 21 ust. 6-13 ustawy',
        },
      ],
      from: '2022',
    },
    { ...suspensionRow('podatnik', ({ dane }) => dane.aktywnaPit28B > 0), from: '2019' },
  ],
  open(page) {
    openInheritance(page);
    openSuspension(page, 'podatnik');
  },
  change(page) {
    saveInheritance(page);
    saveSuspension(page, 'podatnik');
  },
  check({ dane, rok }) {
    const { nalezRyczZwol20_28: amount, rokNalezRyczZwol20_28: year } = dane.sumyPodatnik;
    const [first, last] = [Number(rok) - DEFERRED, Number(rok) - 1];
    if (year && !(Number(year) >= first && Number(year) <= last))
      return [`Wartość pola Rok dla 20% należnego ryczałtu musi być z przedziału od ${first} do ${last}`];
    if (amount && !year) return ['Pole Rok dla 20% należnego ryczałtu jest wymagane'];
    return !amount && year ? ['Podaj kwotę 20% należnego ryczałtu'] : [];
  },
};

export class DPit28ObliczenieZobowiazania extends BaseKreatorPage {
  override readonly content = lumpSumLiability;
}
