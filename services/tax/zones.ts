import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { isIn, type Period } from '#settings/taxYears';
import { grosze } from './amounts';
import type { Deductions } from './Deductions';
import { setAmounts } from './results';
import type { Person, Settlement } from './Settlement';

interface Exemption extends Period {
  name: string;
  /** What was entered, and what was granted of it. */
  amount: keyof SumyPrzychody;
  into: keyof SumyPrzychody;
  /** A linear return has it, too. */
  isLinear?: true;
}

/** What economic zones and new investments take off the income of a business. */
const EXEMPTIONS: readonly Exemption[] = [
  { name: 'Zwolnienie inwestycji', amount: 'dodatkowaObnizka24_01_1995', into: 'dodatkowaObnizka24_01_1995__dekl' },
  {
    name: 'Zwolnienie nowej inwestycji',
    amount: 'doch_zwol_art21_1_63b',
    into: 'doch_zwol_art21_1_63b__Dekl',
    from: '2018',
    to: '2021',
    isLinear: true,
  },
  {
    name: 'Dodatkowa obniżka',
    amount: 'dochodZwolnionyOdPodatkuStrefyEkonom',
    into: 'dochodZwolnionyOdPodatkuStrefyEkonom__dekl',
  },
  {
    name: 'Zwolnienie w strefie ekonomicznej',
    amount: 'dochodZwolnionyOdPodatkuArt21Ust1Pkt53a',
    into: 'dochodZwolnionyOdPodatkuArt21Ust1Pkt53a__Dekl',
    to: '2021',
  },
];

/** Takes off what zones and investments exempt, as far as the income of the business reaches. */
export function exemptZones({ dane, year }: Settlement, { sums, who }: Person, deductions: Deductions): void {
  if (!dane.strefy_ekonomiczne && !(who === 'malzonek' && dane.malzonek_strefy_ekonomiczne)) return;
  for (const exemption of EXEMPTIONS) {
    if (!isIn(exemption, year) || (dane.podatekLiniowyDzialGosp && !exemption.isLinear)) continue;
    setAmounts(sums, { [exemption.into]: deductions.takeOfBusiness(exemption.name, grosze(sums[exemption.amount])) });
  }
}
