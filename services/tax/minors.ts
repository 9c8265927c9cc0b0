import { grosze, positive, share, total } from './amounts';
import { setAmounts } from './results';
import type { Person, Settlement } from './Settlement';

/** The income of minor children and its advances, as far as they are added to a person's. */
export function minorsIncome({ dane }: Settlement, { who, sums }: Person): { income: number; advances: number } {
  const BOTH = 1;
  const entitled = Number(dane.pitmKomu);
  const own = who === 'podatnik' ? 2 : 3;
  const parts = entitled === BOTH ? 2 : 1;
  if (!dane.dochody_maloletnich || (entitled !== BOTH && entitled !== own)) return { income: 0, advances: 0 };
  const incomes = [
    dane.pitm_kwota_przychod_z_rent,
    dane.pitm_kwota_przychodu_z_najmu - dane.pitm_kwota_kosztow_przychodu_z_najmu,
    dane.pitm_kwota_przychodu_z_praw_majatkowych - dane.pitm_kwota_kosztow_przychodu_z_praw_majatkowych,
    dane.pitm_kwota_przychodu_z_innych_zrodel - dane.pitm_kwota_kosztow_przychodu_z_innych_zrodel,
  ];
  const advances =
    dane.pitm_kwota_zaliczki_z_rent +
    dane.pitm_kwota_zaliczki_z_najmu +
    dane.pitm_kwota_zaliczki_z_praw_majatkowych +
    dane.pitm_kwota_zaliczki_z_inne_zrodla;
  const added = {
    income: share(total(incomes.map((income) => positive(grosze(income)))), 1, parts),
    advances: share(grosze(advances), 1, parts),
  };
  setAmounts(sums, { pitmKwotaDochodu: added.income, pitmKwotaZaliczki: added.advances });
  return added;
}
