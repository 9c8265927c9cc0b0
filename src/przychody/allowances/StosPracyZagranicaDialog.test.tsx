import { expect, test, vi } from 'vitest';
import { DanePrzychody } from '#pit/DanePrzychody';
import { DaneWyplataZagranica } from '#pit/DaneWyplataZagranica';
import { press } from '#testing/controls';
import { mount } from '../../testing/mount';
import { StosPracyZagranicaDialog } from './StosPracyZagranicaDialog';

const salary = (kosztZl: number) =>
  Object.assign(new DaneWyplataZagranica(), { przychodZl: 90_000, kosztZl, liczbaDni: 31, kwotaWyplaty: 20_000, kurs: 4.5 });

/** Opens the calculator, changes its payments and saves. */
async function calculate(dane: DanePrzychody, change?: (payments: DanePrzychody['wyplatyZagranica']) => void): Promise<void> {
  const onClose = vi.fn();
  mount(<StosPracyZagranicaDialog dane={dane} przychod="przychStosPracy" koszt="kosztStosPracy" rok="2023" onClose={onClose} />);
  change?.(dane.wyplatyZagranica);
  press('Zapisz');
  await expect.poll(() => onClose).toHaveBeenCalled();
}

const fromNetherlands = (members: Partial<DanePrzychody>) =>
  Object.assign(new DanePrzychody('DZagranicznePIT36'), { pitzg_panstwo_kod: 'NL', pitzg_panstwo_kod_wyplaty: 'NL', ...members });
const amountsOf = ({ kosztStosPracy, przychStosPracy }: DanePrzychody) => [przychStosPracy, kosztStosPracy];

test('the fields follow the payments, to 0, too, but for what somebody has typed himself', async () => {
  const dane = fromNetherlands({ przychStosPracy: 80_000, kosztStosPracy: 3000 });
  await calculate(dane);
  expect(amountsOf(dane)).toEqual([80_000, 3000]);
  await calculate(dane, (payments) => payments.push(salary(0)));
  expect(amountsOf(dane)).toEqual([90_000, 3000]);
  await calculate(dane, (payments) => Object.assign(payments.source[0], { kosztZl: 450 }));
  expect(amountsOf(dane)).toEqual([90_000, 450]);
  await calculate(dane, (payments) => Object.assign(payments.source[0], { kosztZl: 0 }));
  expect(amountsOf(dane)).toEqual([90_000, 0]);
  await calculate(dane, (payments) => payments.removeItem(payments.source[0]));
  expect(amountsOf(dane)).toEqual([0, 0]);
});

test.each([
  // 90 000 less 30% of 31 allowances of 49 EUR.
  ['DE', 87_949.35],
  ['CH', 0],
])('payments entered for the Netherlands come to %d zł for %s', async (pitzg_panstwo_kod, revenue) => {
  const dane = fromNetherlands({ przychStosPracy: 90_000 });
  dane.wyplatyZagranica.push(Object.assign(salary(0), { dataCzyLiczbaDni: true }));
  dane.pitzg_panstwo_kod = pitzg_panstwo_kod;
  await calculate(dane);
  expect(dane.przychStosPracy).toBe(revenue);
});
