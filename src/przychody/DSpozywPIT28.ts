import { FieldTypes } from '#fields/FieldTypes';
import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { aboveExemption } from './DPrzetwProdukty';
import { KreatorPrzychody } from './KreatorPrzychody';
import { noAttachment } from './lumpSum';

const SALE = 'Przychody ze sprzedaży przetworzonych produktów roślinnych i zwierzęcych';

/** Food that a farmer has made of his own products, taxed by its revenue. */
export const lumpSumFood: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    noAttachment,
    aboveExemption,
    {
      name: 'rodzaj_dzialalnosci',
      type: FieldTypes.TEXT,
      label: 'Rodzaj działalności (np. sprzedaż przetworów z własnego gospodarstwa)',
      required: ({ rok }) => rok < '2019',
    },
    { name: 'spozyw_2', label: `${SALE} (wg stawki 2%)` },
    { name: 'art17_2', label: `${SALE} (wg stawki art. 17)` },
  ],
  open({ data }) {
    data.rodzaj_dzialalnosci ||= 'sprzedaż przetworów z własnego gospodarstwa';
  },
};

export class DSpozywPIT28 extends KreatorPrzychody {
  override readonly content = lumpSumFood;
}
