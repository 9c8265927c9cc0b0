import type { DaneKreatora } from './DaneKreatora';
import { businessReliefs, clearChildren, type Relief, type ReliefName, reliefs } from './reliefs';

/** Boxes that are no relief of their own: groups of them, and the relief for four and more children. */
const GROUPS: Record<string, Pick<Relief, 'members' | 'clear'>> = {
  inne_ulgi: { clear: (dane) => dane.zerujInneUlgi() },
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
