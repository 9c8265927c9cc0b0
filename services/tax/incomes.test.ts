import { expect, test } from 'vitest';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { incomeKinds, isCounted, type Kind } from '#pit/incomeKinds';
import { revenueOf } from '#pit/revenueOf';
import { CURRENT_YEAR } from '#settings/taxYears';
import { computeReturn } from './computeReturn';

/** Only entries of an earlier year have them. */
const EARLIER: Partial<Record<Kind, string[]>> = {
  DPit8C: ['przychInneZrodla', 'przychStypendium'],
  DZagranicznePIT36: ['przychNajem'],
};

const kinds = (Object.keys(incomeKinds) as Kind[]).filter((kind) => !incomeKinds[kind].traits.includes('noIncome'));

test.each(kinds)('500 000 zł of the kind %s are taxed, counted and shown, whichever member holds them', (kind) => {
  const { ofPartners, ofReturn = {}, revenue } = incomeKinds[kind];
  const members = [...revenue, ...(Object.keys(ofReturn) as (keyof DaneKreatora)[])];
  expect(members).not.toEqual([]);
  for (const member of members) {
    const isEarlier = EARLIER[kind]?.includes(member);
    const dane = new DaneKreatora(isEarlier ? '2018' : CURRENT_YEAR, 1, true);
    const income = Object.assign(new DanePrzychody(kind), { udzialy: 50 });
    dane.przychodyPodatnik.push(income);
    const box = ofReturn[member as keyof DaneKreatora];
    if (box) Object.assign(dane, { dochody_maloletnich: true, pitmKomu: 2, [box]: true });
    Object.assign(box ? dane : income, { [member]: 500_000 });
    computeReturn(dane);
    expect(dane.suma_podatek(), member).toBeGreaterThan(0);
    expect(revenueOf(income, dane), member).toBe(ofPartners ? 250_000 : 500_000);
    dane.obliczSumyPrzychody();
    expect(dane._przychodyPodatnikSum, member).not.toHaveLength(0);
    const counted = kind.replace('Liniowy', '');
    if (isCounted(counted)) expect(dane.sumyPodatnik[counted]).toBe(1);
  }
});
