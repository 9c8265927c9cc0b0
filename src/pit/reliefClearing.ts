import type { DaneKreatora } from './DaneKreatora';
import type { SumyPrzychody } from './SumyPrzychody';

/** What goes when a relief is unticked. */
interface Clearing {
  /** Members removed from the return. */
  members?: readonly (keyof DaneKreatora)[];
  /** Members removed from the sums of both persons. */
  sums?: readonly (keyof SumyPrzychody)[];
  run?(dane: DaneKreatora): void;
}

const children: Clearing = {
  run(dane) {
    if (dane.ulga4PlusSelected() || dane.wychowanie_dzieci) return;
    dane.dzieci.removeAll();
    dane.dzieckoZMalzonkiemLimit = false;
  },
};

const CLEARINGS: Record<string, Clearing> = {
  inne_ulgi: { run: (dane) => dane.zerujInneUlgi() },
  ulga4PlusPodatnik: children,
  ulga4PlusMalzonek: children,
  wychowanie_dzieci: children,
  cele_rehabilitacyjne: {
    run(dane) {
      dane.ulgiRehabPodatnik.removeAll();
      dane.ulgiRehabMalzonek.removeAll();
    },
  },
  cele_termomodernizacyjne: { sums: ['ulga_termo'] },
  internet: {
    members: [
      'kwota_ulga_internetowa_suma',
      'podatnik_internet_rok_1',
      'podatnik_internet_rok_2',
      'podatnik_internet_rok_3',
      'malzonek_kwota_ulga_internetowa_suma',
      'malzonek_internet_rok_1',
      'malzonek_internet_rok_2',
      'malzonek_internet_rok_3',
    ],
  },
  budowlana: {
    run(dane) {
      dane.pitd_deklaracja = '';
      dane.dolaczyc_pit_2k = false;
    },
  },
  darowizny: { run: (dane) => dane.darowiznyArr.removeAll() },
  ulga_odliczenia_dochod: {
    members: [
      'nienaleznie_pobrane_swiadczenia',
      'ulga_ikze',
      'inne_od_dochodu',
      'nienaleznie_pobrane_swiadczeniaMalzonek',
      'ulga_ikzeMalzonek',
      'inne_od_dochoduMalzonek',
    ],
  },
  ulga_odliczenia_podatek: {
    members: [
      'inne_od_podatku',
      'pomoc_domowa',
      'wyszkolenie_uczniow',
      'inne_od_podatkuMalzonek',
      'pomoc_domowaMalzonek',
      'wyszkolenie_uczniowMalzonek',
    ],
  },
  odliczenieNabycieTerminala: { sums: ['odliczenieNabycieTerminalaLimitType', 'odliczenieNabycieTerminala'] },
  straty_z_lat_ubieglych: { members: ['zrodloStratyZLatUbieglych'] },
  odliczeniaDzialGospRazem: {
    members: [
      'odliczenieNabycieTerminala',
      'odliczenieKosztNowyProdukt',
      'odliczenieZwiekPrzychSprzed',
      'odliczenieDzialSportKult',
      'odliczenieRobotyzacja',
    ],
  },
};

/** Clears the data of a relief in the return and in both persons' sums; an unknown name clears nothing. */
export function clearRelief(dane: DaneKreatora, name: string): void {
  if (!Object.hasOwn(CLEARINGS, name)) return;
  const { members = [], sums = [], run } = CLEARINGS[name];
  run?.(dane);
  for (const member of members) delete (dane as any)[member];
  for (const person of [dane.sumyPodatnik, dane.sumyMalzonek]) {
    for (const member of sums) delete (person as any)[member];
    person.zerujOdliczenia(name);
  }
}
