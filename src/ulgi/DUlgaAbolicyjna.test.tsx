import { expect, test } from 'vitest';
import { ZelvoActions } from '#actions/ZelvoActions';
import { registerFields } from '#fields/registerFields';
import { openDevice, wizard } from '#testing/wizard';
import { mount } from '../testing/mount';
import { DUlgaAbolicyjna } from './DUlgaAbolicyjna';

test('the relief is computed until it is entered by hand, and is none of a person who lives elsewhere', async () => {
  const { server } = openDevice();
  registerFields();
  ZelvoActions.startKreator(null);
  await expect.poll(() => wizard()?.form).toBeTruthy();
  const { sumyPodatnik } = wizard().dane;
  const { host } = mount(<DUlgaAbolicyjna kreator={wizard()} />);
  const press = async (text: string) => {
    [...host.querySelectorAll('label')]
      .find(({ textContent }) => textContent!.includes(text))!
      .querySelector('input')!
      .click();
    await expect.poll(() => wizard().workingHard).toBe(false);
    return server.requests.length;
  };
  await expect.poll(() => server.requests.length).toBe(1);
  expect(await press('Oblicz automatycznie')).toBe(1);
  expect(wizard().dane.abolicyjnaRecznie).toBe(true);

  const amount = host.querySelector<HTMLInputElement>('input[inputmode=decimal]')!;
  expect(amount.disabled).toBe(false);
  sumyPodatnik.kwota_ulgi_art27 = sumyPodatnik.kwota_ulgi_art27_wpisane = 1500;
  expect(await press('poza terytorium lądowym')).toBe(1);
  expect(host.textContent).not.toContain('Limit ulgi');
  await press('poza terytorium lądowym');
  expect(host.textContent).toContain('Limit ulgi abolicyjnej za rok 2023 to 1\u00a0360,00\u00a0zł');
  await press('jest rezydentem podatkowym RP');
  expect([sumyPodatnik.kwota_ulgi_art27, amount.disabled]).toEqual([0, true]);
  await press('jest rezydentem podatkowym RP');
  expect([sumyPodatnik.kwota_ulgi_art27, amount.disabled]).toEqual([1500, false]);
  expect(await press('Oblicz automatycznie')).toBe(2);
});
