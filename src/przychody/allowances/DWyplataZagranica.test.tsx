import { expect, test, vi } from 'vitest';
import { AppService } from '#data/AppService';
import { DaneWyplataZagranica } from '#pit/DaneWyplataZagranica';
import { press } from '#testing/controls';
import { Dialogs } from '#ui/Dialogs';
import { mount } from '../../testing/mount';
import { DWyplataZagranica } from './DWyplataZagranica';

test('a rate that did not come is asked for again when the salary is saved', async () => {
  vi.spyOn(Dialogs, 'alert').mockResolvedValue();
  const ask = vi.spyOn(AppService, 'getNbpExchangeRate').mockResolvedValueOnce('Wystąpił błąd');
  ask.mockResolvedValue({ rate: 4.5, date: '2023-03-09' });
  const salary = Object.assign(new DaneWyplataZagranica(), {
    dataWyplaty: '2023-03-10',
    dataCzyLiczbaDni: true,
    liczbaDni: 10,
    kwotaWyplaty: 3000,
  });
  const onClose = vi.fn();
  mount(<DWyplataZagranica dane={salary} daneDiety={{ waluta: 'EUR', dieta: 49 }} rok="2023" onClose={onClose} />);
  // A second press right after the first is dropped.
  const save = (spy: { mock: { calls: unknown[] } }) => {
    press('Zapisz');
    return spy.mock.calls.length;
  };
  save(ask);
  await expect.poll(() => Dialogs.alert).toHaveBeenCalledWith('Wystąpił błąd');
  await expect.poll(() => save(ask)).toBe(2);
  await expect.poll(() => salary.przychodZl).toBe(12_838.5);
  await expect.poll(() => document.body.textContent).toContain('(kurs: 4,5 z dnia 09-03-2023)');
  expect(onClose).not.toHaveBeenCalled();
  await expect.poll(() => save(onClose)).toBe(1);
});

test('a salary for more days than a year has is refused at the field', async () => {
  vi.spyOn(Dialogs, 'alert').mockResolvedValue();
  const salary = Object.assign(new DaneWyplataZagranica(), {
    dataWyplaty: '2023-03-10',
    dataCzyLiczbaDni: true,
    liczbaDni: 600,
    kwotaWyplaty: 10_000,
    kurs: 4.5,
  });
  const onClose = vi.fn();
  mount(<DWyplataZagranica dane={salary} daneDiety={{ waluta: 'EUR', dieta: 49 }} rok="2023" onClose={onClose} />);
  press('Zapisz');
  await expect.poll(() => document.body.textContent).toContain('najwyżej 366 dni');
  expect(onClose).not.toHaveBeenCalled();
});

test('a salary that lacks its date or amount says so at the fields', async () => {
  const alert = vi.spyOn(Dialogs, 'alert').mockResolvedValue();
  const onClose = vi.fn();
  const allowance = { waluta: 'EUR', dieta: 49 };
  mount(<DWyplataZagranica dane={new DaneWyplataZagranica()} daneDiety={allowance} rok="2023" onClose={onClose} />);
  press('Zapisz');
  await expect.poll(() => document.querySelectorAll('.errorInfo:not(:empty)').length).toBeGreaterThan(1);
  expect([alert.mock.calls, onClose.mock.calls]).toEqual([[], []]);
});
