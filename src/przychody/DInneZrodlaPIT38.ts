import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { KreatorPrzychody } from './KreatorPrzychody';

/** Capital income of which no PIT-8C tells, and what the sale of shares has brought: the forms make no difference. */
export const otherCapital: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    { name: 'przychPIT8C_F', label: 'Przychód: cena sprzedaży z umowy' },
    { name: 'kosztPIT8C_F', label: 'Koszty: ile zapłaciłeś za to, co sprzedałeś, i opłaty (np. notariusz, prowizja)' },
  ],
};

export class DInneZrodlaPIT38 extends KreatorPrzychody {
  override readonly content = otherCapital;
}

export class PrzychodyKapitalowePIT38 extends DInneZrodlaPIT38 {}
