import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { grosze } from './amounts';
import type { Deductions } from './Deductions';
import { setAmounts } from './results';
import type { Settlement } from './Settlement';

/** Reliefs that lower the tax itself, with the members that hold what was entered. */
const RELIEFS = [
  ['Ulga za wyszkolenie uczniów', 'ulga_wyszkolenie_uczniow'],
  ['Ulga za pomoc domową', 'umowa_aktywizacyjna'],
  ['Inne odliczenia od podatku', 'kwota_innej_ulgi_od_podatku'],
] as const satisfies [string, keyof SumyPrzychody][];

/** Takes the reliefs off the tax and writes what was granted. */
export function deductFromTax({ dane, persons }: Settlement, deductions: Deductions): void {
  if (dane.zerujUlgi) return;
  for (const { sums, whose } of persons) {
    for (const [name, member] of RELIEFS) {
      setAmounts(sums, { [`${member}__dekl`]: deductions.take(name + whose, grosze(sums[member])) });
    }
  }
}
