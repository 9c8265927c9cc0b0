import type { DaneKreatora } from '#pit/DaneKreatora';
import { grosze, positive, share, total } from './amounts';
import { setAmounts } from './results';
import type { Person, Settlement } from './Settlement';

type Amount = Extract<keyof DaneKreatora, `pitm_kwota_${string}`>;

/** Where the income of the children comes from: the box, the advance, revenue and costs. */
const SOURCES: readonly [box: keyof DaneKreatora, advance: Amount, revenue: Amount, cost?: Amount][] = [
  ['pitm_renty_krajowe_i_zagraniczne', 'pitm_kwota_zaliczki_z_rent', 'pitm_kwota_przychod_z_rent'],
  [
    'pitm_najem_i_dzierzawa',
    'pitm_kwota_zaliczki_z_najmu',
    'pitm_kwota_przychodu_z_najmu',
    'pitm_kwota_kosztow_przychodu_z_najmu',
  ],
  [
    'pitm_prawa_majatkowe',
    'pitm_kwota_zaliczki_z_praw_majatkowych',
    'pitm_kwota_przychodu_z_praw_majatkowych',
    'pitm_kwota_kosztow_przychodu_z_praw_majatkowych',
  ],
  [
    'pitm_inne_zrodla',
    'pitm_kwota_zaliczki_z_inne_zrodla',
    'pitm_kwota_przychodu_z_innych_zrodel',
    'pitm_kwota_kosztow_przychodu_z_innych_zrodel',
  ],
];

/** The income of minor children and its advances, as far as they are added to a person's. */
export function minorsIncome({ dane }: Settlement, { who, sums }: Person): { income: number; advances: number } {
  const BOTH = 1;
  const entitled = Number(dane.pitmKomu);
  const own = who === 'podatnik' ? 2 : 3;
  const parts = entitled === BOTH ? 2 : 1;
  if (!dane.dochody_maloletnich || (entitled !== BOTH && entitled !== own)) return { income: 0, advances: 0 };
  // The amounts of a source whose box was unticked stay.
  const sources = SOURCES.filter(([box]) => dane[box]);
  const incomes = sources.map(([, , revenue, cost]) => positive(grosze(dane[revenue]) - (cost ? grosze(dane[cost]) : 0)));
  const advances = sources.map(([, advance]) => grosze(dane[advance]));
  const added = { income: share(total(incomes), 1, parts), advances: share(total(advances), 1, parts) };
  setAmounts(sums, { pitmKwotaDochodu: added.income, pitmKwotaZaliczki: added.advances });
  return added;
}
