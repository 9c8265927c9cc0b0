import type { ContentContext } from '#kreator/content/ContentContext';
import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { COSTS_OF_SHARES } from '#pit/incomeKinds';
import { KreatorPrzychody } from './KreatorPrzychody';

/** Where no broker has reported the costs. */
export const costsOfSale = {
  help: `Ile zapłaciłeś za to, co sprzedałeś, i opłaty. ${COSTS_OF_SHARES}`,
  props: { inlineHelp: true },
};

/** The part of a PIT-8C that this page is for, and the main part before it. */
const partsOf = ({ rok }: ContentContext) => (rok === '2017' ? ['G', 'F'] : ['E', 'D']);

/** Capital income that the main part of a PIT-8C does not show, and what the sale of shares has brought: the forms make no difference. */
export const otherCapital: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    {
      heading: (page) => {
        const [part, main] = partsOf(page);
        return `${part}. Informacja o wysokości przychodów niewykazanych w części ${main} (kwoty trafią na PIT-38)`;
      },
    },
    {
      name: 'przychPIT8C_F',
      label: (page) => `Wpisz przychody z części ${partsOf(page)[0]} podlegające opodatkowaniu`,
      help: ({ rok }) =>
        `${rok === '2018' ? 'pole 49. na PIT-8C (8), pole 38. na PIT-8C (9)' : 'pole 37 na PIT-8C (10), pole 38 na PIT-8C (9)'}. Albo cena sprzedaży z umowy.`,
      props: { inlineHelp: true },
    },
    {
      name: 'kosztPIT8C_F',
      label: (page) => `Wpisz koszty związane z przychodami z części ${partsOf(page)[0]}`,
      ...costsOfSale,
    },
  ],
};

export class DInneZrodlaPIT38 extends KreatorPrzychody {
  override readonly content = otherCapital;
}

export class PrzychodyKapitalowePIT38 extends DInneZrodlaPIT38 {}
