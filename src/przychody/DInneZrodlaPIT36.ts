import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { KreatorPrzychody } from './KreatorPrzychody';
import { findDeductible, voluntaryHealth } from './voluntaryHealth';

/** What a nanny earns under an activation contract; it is settled on a PIT-36. */
export const nanny: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    { name: 'przychInneZrodla', label: 'Przychód niani', help: 'Podaj, jeżeli przychód nie został wykazany w PIT-11' },
    { name: 'kosztInneZrodla', label: 'Koszt' },
    { name: 'zalInneZrodla', label: 'Zaliczka' },
    ...voluntaryHealth,
    { name: 'skladkiSpol', label: 'Dobrowolne składki społeczne (faktycznie zapłacone)' },
  ],
  change: findDeductible,
  save: ({ data }) => {
    data.pit36 = true;
  },
};

export class DInneZrodlaPIT36 extends KreatorPrzychody {
  override readonly content = nanny;
}
