import { expect, test, vi } from 'vitest';
import { DaneKreatora } from '#pit/DaneKreatora';
import { Config } from '#settings/Config';
import { terminZwrotu } from './DeliveryNote';
import { type Outcome, outcomeOf } from './outcome';

/** A PIT-37 with so much to pay, ready for payment. */
function returnWith(toPay: number, change: (dane: DaneKreatora) => void = () => {}): DaneKreatora {
  const dane = new DaneKreatora('2023', 1, true);
  Object.assign(dane, { doZaplaty: toPay, arrAktywneDeklaracje: ['PIT37'] });
  dane.podatnikDane.KodUrzedu = '1210';
  change(dane);
  return dane;
}

const PAYABLE = { canPayOnline: true, hasTransfer: true };
const BY_TRANSFER = { canPayOnline: false, hasTransfer: true };

test.each<[string, Partial<Outcome>, DaneKreatora]>([
  ['a payment below the limit', PAYABLE, returnWith(4299.99)],
  ['a payment at the limit', BY_TRANSFER, returnWith(4300)],
  ['a taxpayer abroad', BY_TRANSFER, returnWith(100, ({ podatnikDane }) => (podatnikDane.KodKraju = 'DE'))],
  ['a return without forms', BY_TRANSFER, returnWith(100, (dane) => (dane.arrAktywneDeklaracje = []))],
  ['no tax office', { canPayOnline: true, hasTransfer: false }, returnWith(100, (dane) => (dane.podatnikDane.KodUrzedu = ''))],
  ['nothing to pay', { canPayOnline: false, hasTransfer: false }, returnWith(0)],
  ['a PIT-38 alone', { toPay: 760, ...PAYABLE }, returnWith(0, ({ sumyPodatnik }) => (sumyPodatnik.doZaplatyPit38 = 760))],
])('%s', (_name, expected, dane) => {
  expect(outcomeOf(dane)).toMatchObject(expected);
});

test('returns of a year that cannot be sent yet are not paid', () => {
  vi.spyOn(Config, 'SYMULATOR', 'get').mockReturnValue({ 2023: true });
  expect(outcomeOf(returnWith(100))).toMatchObject({ isSimulator: true, canPayOnline: false });
});

test('the solidarity levy begins above a million of either person, and not with a lump sum', () => {
  const withIncome = (doch: number, change = {}) =>
    returnWith(0, (dane) => Object.assign(dane, change) && Object.assign(dane.sumyMalzonek, { doch, skladkiSpol: 10 }));
  const owes = (dane: DaneKreatora) => outcomeOf(dane).owesSolidarityLevy;
  expect(owes(withIncome(1_000_010))).toBe(false);
  expect(owes(withIncome(1_000_010.01))).toBe(true);
  expect(owes(withIncome(2_000_000, { aktywnaPit28: true }))).toBe(false);
});

test.each([
  [{}, '45 dni'],
  [{ kdr: 2 }, '30 dni'],
  [{ kdr: 1, aktywnaPit28: true }, '45 dni'],
])('a refund of %o takes %s', (members, term) => {
  expect(terminZwrotu(Object.assign(new DaneKreatora('2023', 1, true), members))).toBe(term);
});
