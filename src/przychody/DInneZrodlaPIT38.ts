import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { KreatorPrzychody } from './KreatorPrzychody';

const SECTION = { E: 'D', G: 'F' };

/** Capital revenue that the main part of a PIT-8C does not show; `section` is the one that does. */
const rowsOf = (section: keyof typeof SECTION, help: string): ContentRow<DanePrzychody>[] => [
  {
    heading: `${section}. Informacja o wysokości przychodów niewykazanych w części ${SECTION[section]} (kwoty trafią na PIT-38)`,
  },
  { name: 'przychPIT8C_F', label: `Wpisz przychody z części ${section} podlegające opodatkowaniu`, help },
  { name: 'kosztPIT8C_F', label: `Wpisz koszty związane z przychodami z części ${section}` },
];

/** Other capital income, and what the sale of shares has brought: the forms make no difference. */
export const otherCapital: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: ({ rok }) =>
    rok === '2018'
      ? rowsOf('E', 'pole 49. na PIT-8C (8), pole 38. na PIT-8C (9)')
      : rowsOf(rok === '2017' ? 'G' : 'E', 'pole 37 na PIT-8C (10), pole 38 na PIT-8C (9)'),
};

export class DInneZrodlaPIT38 extends KreatorPrzychody {
  override readonly content = otherCapital;
}

export class PrzychodyKapitalowePIT38 extends DInneZrodlaPIT38 {}
