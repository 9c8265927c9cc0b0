import { expect, test } from 'vitest';
import { DaneKreatora } from '#pit/DaneKreatora';
import { terminZwrotu } from './DeliveryNote';
import { type Outcome, outcomeOf } from './outcome';

/** A PIT-37 with so much to pay. */
function returnWith(toPay: number, change: (dane: DaneKreatora) => void = () => {}): DaneKreatora {
  const dane = new DaneKreatora('2023', 1, true);
  Object.assign(dane, { doZaplaty: toPay, arrAktywneDeklaracje: ['PIT37'] });
  dane.podatnikDane.KodUrzedu = '1210';
  change(dane);
  return dane;
}

test.each<[string, Partial<Outcome>, DaneKreatora]>([
  ['a payment', { toPay: 100, hasTransfer: true }, returnWith(100)],
  ['no tax office', { hasTransfer: false }, returnWith(100, (dane) => (dane.podatnikDane.KodUrzedu = ''))],
  ['nothing to pay', { hasTransfer: false }, returnWith(0)],
  ['a PIT-38 alone', { toPay: 760, hasTransfer: true }, returnWith(0, (dane) => (dane.sumyPodatnik.doZaplatyPit38 = 760))],
  [
    'the lump sum of December, which the form of that year leaves to pay',
    { toPay: 380, decemberLumpSum: 200 },
    returnWith(0, (dane) => {
      Object.assign(dane, { Rok: '2021', aktywnaPit28: true, arrAktywneDeklaracje: ['PIT28'] });
      dane.sumyPodatnik.kwotaDoZaplaty_28 = 380;
      dane.sumyPodatnik.dzialGosp.mies12 = 200;
    }),
  ],
])('%s', (_name, expected, dane) => {
  expect(outcomeOf(dane)).toMatchObject(expected);
});

test('the solidarity levy begins above a million of either person, and not with a lump sum', () => {
  const withIncome = (doch: number, change = {}) =>
    returnWith(0, (dane) => Object.assign(dane, change) && Object.assign(dane.sumyMalzonek, { doch, skladkiSpol: 10 }));
  const owes = (dane: DaneKreatora) => outcomeOf(dane).owesSolidarityLevy;
  expect(owes(withIncome(1_000_010))).toBe(false);
  expect(owes(withIncome(1_000_010.01))).toBe(true);
  expect(owes(withIncome(2_000_000, { aktywnaPit28: true }))).toBe(false);
  expect(owes(withIncome(2_000_000, { Rok: '2018' }))).toBe(false);
  const withGains = (dochPit38: number) =>
    returnWith(0, ({ sumyPodatnik }) => Object.assign(sumyPodatnik, { dochPit38, przychKrypto: 500_000, kosztKrypto: 100_000 }));
  expect(owes(withGains(600_000))).toBe(false);
  expect(owes(withGains(600_001))).toBe(true);
  // What was lost before lowers the income of its source.
  const withLosses = (losses: object) =>
    returnWith(0, ({ sumyPodatnik }) => Object.assign(sumyPodatnik, { doch: 600_000, dochPit38: 500_000 }, losses));
  expect(owes(withLosses({ stratyZLatUbieglych__Dekl: 99_999 }))).toBe(true);
  expect(owes(withLosses({ stratyZLatUbieglych__Dekl: 50_000, kwota_stratyPit38: 50_000 }))).toBe(false);
});

test.each([
  [{}, '45 dni'],
  [{ kdr: 2 }, '30 dni'],
  [{ kdr: 1, aktywnaPit28: true }, '45 dni'],
])('a refund of %o takes %s', (members, term) => {
  expect(terminZwrotu(Object.assign(new DaneKreatora('2023', 1, true), members))).toBe(term);
});
