import { expect, test } from 'vitest';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { computeReturn } from '../tax/computeReturn';
import { fillForm, labelOf } from './forms';

/** The lines of a return's form as they are printed, below the titles of their sections. */
function linesOf(incomes: object[], sums: object = {}, sposobOpodatowania = 1): string[] {
  const dane = Object.assign(new DaneKreatora('2023', 1, true), { sposobOpodatowania });
  Object.assign(dane.sumyPodatnik, sums);
  for (const income of incomes) dane.przychodyPodatnik.push(Object.assign(new DanePrzychody(), income));
  computeReturn(dane);
  return fillForm(dane).flatMap(({ title, lines }) => [
    title,
    ...lines.map((line) => `${line.position ?? '-'} ${labelOf(line)} ${line.amount}`),
  ]);
}

test('spouses have sections of their own', () => {
  const incomes = [
    { typ: 'DPit11', przychStosPracy: 70000, zalStosPracy: 3700 },
    { typ: 'DRentyIEmerytury', emerytury_przychod: 20000 },
  ];
  expect(linesOf(incomes, {}, 2)).toEqual([
    'Dochody podatnika',
    '- Praca: przychód 70000',
    '- Praca: dochód 70000',
    '- Praca: zaliczki 3700',
    '- Emerytury i renty: przychód 20000',
    '- Emerytury i renty: dochód 20000',
    '- Razem: przychód 90000',
    '- Razem: dochód 90000',
    '- Razem: zaliczki 3700',
    'Dochody małżonka',
    '- Razem: przychód 0',
    '- Razem: dochód 0',
    '- Razem: zaliczki 0',
    'Obliczenie podatku',
    '- Dochód po odliczeniach 90000',
    '- Podstawa obliczenia podatku 45000',
    '- Obliczony podatek 3600',
    'Wynik',
    '- Podatek należny 3600',
    '138 Do zapłaty 0',
    '145 Do zwrotu 100',
  ]);
});

test('the lump sum stands by rate, that on rent apart', () => {
  const incomes = [
    { typ: 'DDzialalnoscGospodarczaPIT28', dzial_12: 100000 },
    { typ: 'DNajemPIT28', najem_85: 120000 },
  ];
  expect(linesOf(incomes, { skladSpolKrajDzialGosp: 11000 })).toEqual([
    'Przychody',
    '- Działalność gospodarcza 100000',
    '- Najem 120000',
    '- Razem 220000',
    '- Odliczenia od przychodu 11000',
    'Ryczałt',
    '- Stawka 12%: podstawa opodatkowania 95000',
    '- Stawka 12%: ryczałt 11400',
    '- Najem 8,5%: podstawa opodatkowania 95000',
    '- Najem 8,5%: ryczałt 8075',
    '- Najem 12,5%: podstawa opodatkowania 19000',
    '- Najem 12,5%: ryczałt 2375',
    '- Razem 21850',
    'Wynik',
    '- Podatek należny 21850',
    '236 Do zapłaty 21850',
    '237 Do zwrotu 0',
  ]);
});

test('gains and virtual currencies are taxed apart', () => {
  const incomes = [
    { typ: 'DPit8C', przychPIT8C_E: 10000, kosztPIT8C_E: 6000 },
    { typ: 'DKryptowalutyPIT38', przychKrypto: 5000, kosztKrypto: 3999 },
  ];
  expect(linesOf(incomes, { kwota_pit38_straty_z_lat_ubieglych: 1000 })).toEqual([
    'Dochody z kapitałów pieniężnych',
    '20 PIT-8C: przychód 10000',
    '21 PIT-8C: koszty 6000',
    '24 Razem: przychód 10000',
    '25 Razem: koszty 6000',
    '26 Razem: dochód 4000',
    'Podatek od kapitałów pieniężnych',
    '28 Straty z lat ubiegłych 1000',
    '29 Podstawa obliczenia podatku 3000',
    '31 Podatek 570',
    '33 Podatek należny 570',
    'Waluty wirtualne',
    '34 Przychód 5000',
    '35 Koszty tego roku 3999',
    '37 Dochód 1001',
    '39 Podstawa obliczenia podatku 1001',
    '41 Podatek 190.19',
    '43 Podatek należny 190',
    'Wynik',
    '- Podatek należny 760',
    '49 Do zapłaty 760',
    '50 Do zwrotu 0',
  ]);
});
