import type { DaneKreatora } from './DaneKreatora';
import { countsAny, kindsWith } from './incomeKinds';
import type { SumyPrzychody } from './SumyPrzychody';

const PAYING_ADVANCES = kindsWith('advances');

/** The person has an income for which he pays advances and contributions himself. */
export function paysAdvances(sums: SumyPrzychody): boolean {
  return countsAny(sums, PAYING_ADVANCES);
}

/** Properties that lists, forms and pages ask for by a name other than the member's. */
const DERIVED: Record<string, (dane: DaneKreatora) => unknown> = {
  zaliczki_i_zus_podatnik: (dane) => paysAdvances(dane.sumyPodatnik),
  zaliczki_podatnik: (dane) => dane.sumyPodatnik.DNajem,
  zaliczki_i_zus_malzonek: (dane) => paysAdvances(dane.sumyMalzonek),
  zaliczki_malzonek: (dane) => dane.sumyMalzonek.DNajem,
  z_malzonkiem: (dane) => dane.rozliczenieZMalzonkiem(),
  podatek_liniowy: (dane) => dane.podatekLiniowyDzialGosp,
  dolaczyc_pit2k: (dane) => String(dane.pitd_deklaracja) === '1' && dane.dolaczyc_pit_2k,
  ulga_internetowa: (dane) => dane.internet,
  ulga_cele_rehabilitacyjne: (dane) => dane.cele_rehabilitacyjne,
  ulga_nowe_technologie: (dane) => dane.nowe_technologie,
  ulga_wyszkolenie_uczniow: (dane) => dane.wyszkolenie_uczniow,
  ulga_pomoc_domowa: (dane) => dane.pomoc_domowa,
  ulga_odsetkowa: (dane) => dane.budowlana,
  ulga_budowlana: (dane) => dane.budowlana,
  ulga_art27g: (dane) => dane.art27g,
  ulga_inne_od_dochodu: (dane) => dane.inne_od_dochodu,
  ulga_inne_od_podatku: (dane) => dane.inne_od_podatku,
  ulga_nienaleznie_pobrane_swiadczenia: (dane) => dane.nienaleznie_pobrane_swiadczenia,
  podatnik_straty_z_lat_ubieglych: (dane) => dane.straty_z_lat_ubieglych,
  podatnik_strefy_ekonomiczne: (dane) => dane.strefy_ekonomiczne,
  podatnik_samodzielne_zaliczki: (dane) => dane.samodzielne_zaliczki,
  podatnik_zwolnienie_z_podatku_dochodowego: (dane) => dane.zwolnienie_z_podatku_dochodowego,
};

/** Members that may be asked for by their own name. */
const MEMBERS: readonly (keyof DaneKreatora)[] = [
  'ulga_ikze',
  'wychowanie_dzieci',
  'darowizny',
  'zryczaltowany_dochodowy_29_30_31',
  'podatnik_dokumentacja_szkodliwa_konkurencja',
  'odsetki_naliczone',
  'malzonek_dokumentacja_szkodliwa_konkurencja',
  'malzonek_straty_z_lat_ubieglych',
  'malzonek_strefy_ekonomiczne',
  'malzonek_samodzielne_zaliczki',
  'malzonek_zwolnienie_z_podatku_dochodowego',
  'aktywnaPitIPPodatnik',
  'aktywnaPitIPMalzonek',
];

/** A named property of a return, null for an unknown name. */
export function propertyOf(dane: DaneKreatora, name: string): unknown {
  if (Object.hasOwn(DERIVED, name)) return DERIVED[name](dane);
  const member = MEMBERS.find((known) => known === name);
  return member ? dane[member] : null;
}
