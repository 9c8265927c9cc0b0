import { expect, test } from 'vitest';
import { DaneKreatora } from '#pit/DaneKreatora';
import { checkEngineVersion } from './engineVersions';

const rentAndBusiness = { sumDzial_28: 1, sumNajem_28: 1 };
const sharesAndToll = { udzial1_3_28: 50, udzial1_17_28: 50, pit28EToll__dekl: 10 };
const senior = { ulgaEmeryt: true, skladkaSpol85528Auto: true, przychDzialGospLimit: 0 };

test.each([
  ['2022', 150, { ...rentAndBusiness, ...sharesAndToll }, 2],
  ['2022', 152, { ...rentAndBusiness, ...sharesAndToll }, 1],
  ['2022', 155, { ...rentAndBusiness, ...sharesAndToll }, 0],
  ['2022', 150, { ...sharesAndToll, udzial1_17_28: 0 }, 0],
  ['2023', 170, senior, 1],
  ['2023', 175, senior, 0],
  ['2099', 170, senior, 0],
])('a return of %s of engine %i', (rok, engineVersion, sums, told) => {
  const dane = Object.assign(new DaneKreatora(rok, 1, true), { engineVersion, aktywnaPit28: true });
  Object.assign(dane.sumyMalzonek, sums);
  const messages: string[] = [];
  checkEngineVersion(dane, (message) => messages.push(message));
  expect(messages.length).toBe(told);
});
