import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { T } from '#texts/T';
import { checkCountry, followCountry } from './abroad';
import { isDeducted, isExempt, NO_EFFECT, openingRows } from './DZagraniczne38';
import { KreatorPrzychody } from './KreatorPrzychody';

/** Real estate and property rights sold abroad. */
export const foreignRealEstate: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    ...openingRows,
    {
      block: [
        {
          name: 'pitzg_pit39_przychod',
          label: 'Przychody z odpłatnego zbycia nieruchomości lub praw majątkowych za granicą',
        },
        {
          name: 'pitzg_pit39_koszt',
          label: 'Koszty odpłatnego zbycia nieruchomości lub praw majątkowych za granicą',
        },
        { name: 'pitzg_pit39_amortyzacja', label: 'Suma odpisów amortyzacyjnych' },
        { name: 'pitzg_podatek_pit39', label: 'Podatek zapłacony za granicą' },
      ],
      when: isDeducted,
    },
  ],
  change: followCountry,
  check(page) {
    if (isExempt(page)) return [NO_EFFECT];
    return page.data.pitzg_dochod_pit39 > 0 ? checkCountry(page) : [T.pzychodyZagraniczneDochod];
  },
};

export class DZagraniczne39 extends KreatorPrzychody {
  override readonly content = foreignRealEstate;
}
