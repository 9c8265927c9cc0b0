import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { MathUtil } from '#util/MathUtil';

/** Of the health contributions that were paid at 9%, as much was deductible as 7.75% make. */
const deductible = (paid: number) => MathUtil.round((paid / 9) * 7.75);

/** Health contributions that the person has paid himself, and the part of them that lowers the tax. */
export const ownHealth = (kind: string): ContentRow<DanePrzychody>[] => [
  { name: 'skladkiZdrowZaplacone', label: `${kind} (faktycznie zapłacone)`, to: '2021' },
  {
    name: 'skladkiZdrow',
    label: 'Suma składek zdrowotnych (podlegająca odliczeniu)',
    help: 'Część sumy faktycznie zapłaconych składek zdrowotnych podlegającą odliczeniu (kwota zapłacona podzielona przez 9,00 i pomnożona przez 7,75)',
    enabled: false,
    to: '2021',
  },
];
export const voluntaryHealth = ownHealth('Dobrowolne składki zdrowotne');

export function findDeductible({ data }: ContentContext<DanePrzychody>, changed: string): void {
  if (changed === 'skladkiZdrowZaplacone') data.skladkiZdrow = deductible(data.skladkiZdrowZaplacone);
}
