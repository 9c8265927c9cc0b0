import type { Taxation } from '#pit/incomeKinds';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { grosze } from './amounts';
import type { Deductions } from './Deductions';
import { setAmounts } from './results';
import type { Settlement } from './Settlement';

/** Reliefs that lower the tax itself, with the members that hold what was entered. The linear tax knows one of them. */
const RELIEFS: readonly { name: string; member: keyof SumyPrzychody; onLinear?: boolean }[] = [
  { name: 'Ulga na wyszkolenie uczniów', member: 'ulga_wyszkolenie_uczniow' },
  { name: 'Ulga za pomoc domową', member: 'umowa_aktywizacyjna' },
  { name: 'Inne odliczenia od podatku', member: 'kwota_innej_ulgi_od_podatku', onLinear: true },
];

/** Takes the reliefs off the tax and writes what was granted. */
export function deductFromTax(settlement: Settlement, taxation: Taxation, deductions: Deductions): void {
  const { dane, persons } = settlement;
  if (dane.zerujUlgi) return;
  for (const { sums, whose } of persons) {
    for (const { name, member, onLinear } of RELIEFS) {
      const entered = grosze(sums[member]);
      if (taxation !== 'linear' || onLinear) {
        setAmounts(sums, { [`${member}__dekl`]: deductions.take(name + whose, entered) });
      } else if (entered) {
        settlement.noteNotHere(name + whose);
      }
    }
  }
}
