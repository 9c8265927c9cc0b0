import { expect, test } from 'vitest';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { SumyPrzychody } from '#pit/SumyPrzychody';
import { computeReturn } from './computeReturn';

const { SKLADKA_SPOLECZNA_85528_PROPORCJONALNIE, SKLADKA_SPOLECZNA_85528_Z_PIT } = SumyPrzychody;
const WITHOUT_PENSIONS = 2;

/** Wages of 100 000, of which 85 528 are exempt, with contributions of 13 710; a pension of 20 000, and 5000 that the person paid. */
test.each([
  // 13 710 * 14 472 / 100 000
  ['those on exempt revenue are found', { skladkaSpol85528Auto: true }, 1984.11 + 5000],
  ['as the forms tell them', { skladkaSpol85528Typ: SKLADKA_SPOLECZNA_85528_Z_PIT }, 13_710 + 5000],
  // 13 710 * (14 472 + 20 000) / 120 000
  ['in proportion to all revenue', { skladkaSpol85528Typ: SKLADKA_SPOLECZNA_85528_PROPORCJONALNIE }, 3938.43 + 5000],
  ['in proportion, without pensions', { skladkaSpol85528Typ: WITHOUT_PENSIONS }, 1984.11 + 5000],
])('social contributions beside exempt wages: %s', (_, chosen, deducted) => {
  const dane = new DaneKreatora('2023', 1, true);
  const earned = (kind: string, members: object) => dane.przychodyPodatnik.push(Object.assign(new DanePrzychody(kind), members));
  earned('DPit11', { przychStosPracy: 100_000, kosztStosPracy: 3000, skladkiSpol: 13_710 });
  earned('DRentyIEmerytury', { emerytury_przychod: 20_000 });
  Object.assign(dane.sumyPodatnik, { ulga4Plus: true, skladkaSpol85528Auto: false, skladSpolKrajDzialGosp: 5000, ...chosen });
  computeReturn(dane);
  expect(dane.sumyPodatnik.skladkiSpol).toBe(deducted);
});
