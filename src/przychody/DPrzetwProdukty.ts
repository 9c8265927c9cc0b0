import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { KreatorPrzychody } from './KreatorPrzychody';

/** Food that a farmer has made of his own products. */
export const processedProducts: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    { name: 'przychPrzetwProdukty', label: 'Przychód ze sprzedaży przetworzonych produktów roślinnych i zwierzęcych' },
    { name: 'kosztPrzetwProdukty', label: 'Koszt' },
  ],
};

export class DPrzetwProdukty extends KreatorPrzychody {
  override readonly content = processedProducts;
}
