import { expect, test, vi } from 'vitest';
import { DanePrzychody } from '#pit/DanePrzychody';
import { DaneWyplataZagranica } from '#pit/DaneWyplataZagranica';
import { press } from '#testing/controls';
import { mount } from '../../testing/mount';
import { StosPracyZagranicaDialog } from './StosPracyZagranicaDialog';

test.each([
  [0, 3000],
  [450, 450],
])('payments with costs of %d zł leave %d zł of the 3000 that were typed', async (kosztZl, expected) => {
  const country = { pitzg_panstwo_kod: 'NL', pitzg_panstwo_kod_wyplaty: 'NL' };
  const dane = Object.assign(new DanePrzychody('DZagranicznePIT36'), country, { kosztStosPracy: 3000 });
  dane.wyplatyZagranica.push(Object.assign(new DaneWyplataZagranica(), { przychodZl: 90_000, kosztZl, liczbaDni: 31 }));
  const onClose = vi.fn();
  mount(<StosPracyZagranicaDialog dane={dane} przychod="przychStosPracy" koszt="kosztStosPracy" rok="2023" onClose={onClose} />);
  press('Zapisz');
  await expect.poll(() => onClose).toHaveBeenCalled();
  expect([dane.przychStosPracy, dane.kosztStosPracy]).toEqual([90_000, expected]);
});
