import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { typedEntries } from '#util/typedEntries';
import { KreatorPrzychody } from './KreatorPrzychody';

const RATES = {
  dotacja_2: '2%',
  dotacja_3: '3%',
  dotacja_55: '5,5%',
  dotacja_85_najem: '8,5% (najem)',
  dotacja_85: '8,5%',
  dotacja_125_najem: '12,5% (najem)',
  dotacja_125: '12,5%',
  dotacja_10: '10%',
  dotacja_12: '12%',
  dotacja_14: '14%',
  dotacja_15: '15%',
  dotacja_17: '17%',
};

/** A subsidy, or health contributions paid back, taxed at the rates of the revenue that it belongs to. */
export const lumpSumSubsidy: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    {
      statement:
        'Po wpisaniu kwoty trafi ona na PIT-28 odpowiednio do pól w sekcji D "Przychody podatnika objęte ryczałtem". Przychód nie zostanie wykazany na PIT/B.',
    },
    ...typedEntries(RATES).map(([name, label]) => ({ name, label })),
  ],
};

export class DDotacjaPIT28 extends KreatorPrzychody {
  override readonly content = lumpSumSubsidy;
}
