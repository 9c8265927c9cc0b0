import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { MathUtil } from '#util/MathUtil';
import { KreatorPrzychody } from './KreatorPrzychody';

/** Of the health contributions that were paid at 9%, as much was deductible as 7.75% make. */
const deductible = (paid: number) => MathUtil.round((paid / 9) * 7.75);

/** What a nanny earns under an activation contract; it is settled on a PIT-36. */
export const nanny: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    { name: 'przychInneZrodla', label: 'Przychód niani', help: 'Podaj, jeżeli przychód nie został wykazany w PIT-11' },
    { name: 'kosztInneZrodla', label: 'Koszt' },
    { name: 'zalInneZrodla', label: 'Zaliczka' },
    { name: 'skladkiZdrowZaplacone', label: 'Dobrowolne składki zdrowotne (faktycznie zapłacone)', to: '2021' },
    {
      name: 'skladkiZdrow',
      label: 'Suma składek zdrowotnych (podlegająca odliczeniu)',
      help: 'Część sumy faktycznie zapłaconych składek zdrowotnych podlegającą odliczeniu (kwota zapłacona podzielona przez 9,00 i pomnożona przez 7,75)',
      enabled: false,
      to: '2021',
    },
    { name: 'skladkiSpol', label: 'Dobrowolne składki społeczne (faktycznie zapłacone)' },
  ],
  change({ data }, name) {
    if (name === 'skladkiZdrowZaplacone') data.skladkiZdrow = deductible(data.skladkiZdrowZaplacone);
  },
  save: ({ data }) => {
    data.pit36 = true;
  },
};

export class DInneZrodlaPIT36 extends KreatorPrzychody {
  override readonly content = nanny;
}
