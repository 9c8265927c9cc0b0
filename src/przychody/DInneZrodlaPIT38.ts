import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { KreatorPrzychody } from './KreatorPrzychody';

/** Capital income that the main part of a PIT-8C does not show, and what the sale of shares has brought: the forms make no difference. */
export const otherCapital: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    {
      name: 'przychPIT8C_F',
      label: 'Przychód: cena sprzedaży z umowy albo kwota z PIT-8C',
      help: ({ rok }) =>
        rok === '2018' ? 'pole 49. na PIT-8C (8), pole 38. na PIT-8C (9)' : 'pole 37 na PIT-8C (10), pole 38 na PIT-8C (9)',
    },
    {
      name: 'kosztPIT8C_F',
      label: 'Koszty: ile zapłaciłeś za to, co sprzedałeś, i opłaty (np. notariusz, prowizja)',
      help: 'Spadek: kosztem może być to, co zapłacił zmarły. Sprawdź art. 22 ustawy.',
      props: { inlineHelp: true },
    },
  ],
};

export class DInneZrodlaPIT38 extends KreatorPrzychody {
  override readonly content = otherCapital;
}

export class PrzychodyKapitalowePIT38 extends DInneZrodlaPIT38 {}
