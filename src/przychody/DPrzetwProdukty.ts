import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { KreatorPrzychody } from './KreatorPrzychody';

/** The return holds only what is taxed. */
export const aboveExemption: ContentRow<DanePrzychody> = {
  notice: ({ rok }) =>
    `Do ${ZelvoUtils.formatAmountNoWrap(Stale.limitPrzetworyRolne(rok), 0)} rocznie ten przychód jest wolny od podatku. Wpisz tylko to, co zarobiłeś ponad tę kwotę.`,
  style: 'info',
  from: '2017',
};

/** Food that a farmer has made of his own products. */
export const processedProducts: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    aboveExemption,
    { name: 'przychPrzetwProdukty', label: 'Przychód ze sprzedaży przetworzonych produktów roślinnych i zwierzęcych' },
    { name: 'kosztPrzetwProdukty', label: 'Koszt' },
  ],
};

export class DPrzetwProdukty extends KreatorPrzychody {
  override readonly content = processedProducts;
}
