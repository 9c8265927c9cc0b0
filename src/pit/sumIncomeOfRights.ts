import { wiekRowne0 } from './rounding';
import type { SumyPrzychody } from './SumyPrzychody';

/** Since 2023 a person's income from intellectual property follows from revenue and costs, unless he types it. */
export function sumIncomeOfRights(sums: SumyPrzychody, year: string): void {
  if (year < '2023' || !sums.dochody_z_praw_kwalifikowanych_auto) return;
  const { koszty_z_kwalifikowanych_praw_ip_box: cost, przychody_z_kwalifikowanych_praw_ip_box: revenue } = sums;
  sums.dochody_z_praw_kwalifikowanych = wiekRowne0(revenue - cost);
}
