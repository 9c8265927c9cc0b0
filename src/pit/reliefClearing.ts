import type { DaneKreatora } from './DaneKreatora';
import { businessReliefs, clearChildren, type Relief, type ReliefName, reliefs } from './reliefs';
import type { SumyPrzychody } from './SumyPrzychody';

const FLAT_TAXES = [
  'kwota_pit36_zryczaltowany_nie_pobrany',
  'kwota_pit36_zryczaltowany_zagranica',
  'kwota_pit36_zagranica_30a_9',
] as const;

function clearMonths(sums: SumyPrzychody, prefix: string): void {
  for (let month = 1; month <= 12; month++) Object.assign(sums, { [prefix + month]: 0 });
}

/** Flat taxes that no page shows any more must not count. Whoever has an income abroad is still asked for them. */
function clearFlatTaxes(dane: DaneKreatora): void {
  for (const prefix of ['', 'malzonek_'] as const) {
    const sums = prefix ? dane.sumyMalzonek : dane.sumyPodatnik;
    if (sums.DZagranicznePIT36 > 0) continue;
    for (const name of FLAT_TAXES) dane[`${prefix}${name}`] = 0;
    clearMonths(sums, 'pit36_kwota_zryczaltowany_dochodowy_');
    // Whoever pays the advances alone has a page of his own for their sum.
    if (!dane[`${prefix}samodzielne_zaliczki`]) sums.zap_zalSam = 0;
  }
}

/** The steps of all other information go with this box. */
function clearOthers(dane: DaneKreatora): void {
  dane.zerujInneUlgi();
  clearFlatTaxes(dane);
  for (const sums of [dane.sumyPodatnik, dane.sumyMalzonek]) clearMonths(sums, 'samodzielne_zaliczki_mies');
}

/** Boxes that are no relief of their own: groups of them, and the relief for four and more children. */
const GROUPS: Record<string, Pick<Relief, 'members' | 'clear'>> = {
  inne_ulgi: { clear: clearOthers },
  zryczaltowany_dochodowy_29_30_31: { clear: clearFlatTaxes },
  ulga4PlusPodatnik: { clear: clearChildren },
  ulga4PlusMalzonek: { clear: clearChildren },
  odliczeniaDzialGospRazem: { members: businessReliefs },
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
};

/** Clears the data of a relief in the return and in both persons' sums; an unknown name clears nothing. */
export function clearRelief(dane: DaneKreatora, name: string): void {
  const known = { ...GROUPS, ...reliefs };
  if (!Object.hasOwn(known, name)) return;
  const { clear, members = [] } = known[name as ReliefName];
  clear?.(dane);
  for (const member of members) delete (dane as any)[member];
  for (const person of [dane.sumyPodatnik, dane.sumyMalzonek]) person.zerujOdliczenia(name);
}
