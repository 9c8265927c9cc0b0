import { CommonCollections } from '#data/CommonCollections';
import { FieldTypes } from '#fields/FieldTypes';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { answerForLedger, keepsLedger } from '#pit/ledgers';
import { ofLedger } from './ledger';

type Page = ContentContext<DanePrzychody>;

/** "01 - Rośliny ozdobne (m2)": the number, the kind, the unit of its size. */
const PRODUCTION = /^\S+ - (.*?)\s*(?:\((szt|m2|dm3|-ny)\)\s*)?$/;

const BEES = '81';

function productionOf({ data }: Page): { kind: string; unit: string } {
  const title = CommonCollections.instance.defRodzajProdukcji.source.find(({ id }) => id === data.rolNrDzialu)?.title ?? '';
  const [, kind = '', unit = ''] = PRODUCTION.exec(title) ?? [];
  return { kind, unit: unit && unit !== '-ny' ? `(${unit})` : '' };
}

/** What is produced, for those who keep a ledger of it. */
export const productionRows: ContentRow<DanePrzychody>[] = [
  {
    name: '_showPitDS',
    type: FieldTypes.CBX,
    label: 'Prowadzę dział specjalny produkcji rolnej w oparciu o KPiR',
    props: { description: 'Odznacz, jeśli masz decyzję urzędu o dochodzie według norm.' },
  },
  {
    block: [
      { name: 'miejsce', type: FieldTypes.TEXT, label: 'Miejsce prowadzenia działalności (adres)', required: true },
      { name: 'rolNrDzialu', type: FieldTypes.RODZAJ_PRODUKCJI, label: 'Numer działu', required: true },
      { name: 'rodzaj_dzialalnosci', type: FieldTypes.TEXT, label: 'Rodzaj produkcji', required: true },
      // An income keeps its size as a whole number.
      {
        name: 'rolRozmiar',
        label: (page) => `Rozmiar ${productionOf(page).unit}`,
        required: true,
        help: ({ data }) =>
          data.rolNrDzialu === BEES
            ? 'Do 80 rodzin to nie dział specjalny: nie wpisuj.'
            : 'Mała uprawa lub hodowla to nie dział specjalny: sprawdź załącznik nr 2 do ustawy.',
        props: { inlineHelp: true, integer: true },
      },
    ],
    when: ({ data }) => data._showPitDS,
  },
  { ...ofLedger, when: ({ data }) => data._showPitDS },
  {
    notice: 'Dochód z decyzji urzędu, ustalony według norm, wpisz jako przychód, a koszty zostaw puste.',
    style: 'info',
    when: ({ data }) => !data._showPitDS,
  },
];

export const advancesRows: ContentRow<DanePrzychody>[] = [
  { name: 'zalSpecjalnaRolna', label: 'Należne zaliczki', to: '2018' },
  { name: 'zaliczki_odprowadzone', label: 'Odprowadzone zaliczki', to: '2018' },
];

export function openProduction({ dane, data }: Page): void {
  data._showPitDS = keepsLedger(dane, data);
}

export function followProduction(page: Page, name: string): void {
  if (name === 'rolNrDzialu') page.data.rodzaj_dzialalnosci = productionOf(page).kind;
}

export function saveProduction({ dane, data }: Page): void {
  answerForLedger(dane, data, Boolean(data._showPitDS));
}
