import { beforeEach, expect, test, vi } from 'vitest';
import { ZelvoActions } from '#actions/ZelvoActions';
import { registerFields } from '#fields/registerFields';
import { registerPages } from '#kreator/pages';
import { Config } from '#settings/Config';
import { control, press, type } from '#testing/controls';
import { openDevice, wizard } from '#testing/wizard';
import { Dialogs } from '#ui/Dialogs';
import { PopupManager } from '#ui/PopupManager';
import { mount } from '../testing/mount';
import { KreatorPrzychodyPodsumowanie } from './KreatorPrzychodyPodsumowanie';
import * as pages from './pages';

const shown = () => document.querySelector('.KreatorPrzychodyPodsumowanie')!.textContent!;

async function open(title: string): Promise<void> {
  press(title);
  await expect.poll(() => document.querySelector('.popups .page-buttons-inline')).not.toBeNull();
}

async function leave(button: 'Zapisz' | 'Anuluj'): Promise<void> {
  press(button);
  await expect.poll(() => document.querySelector('.popups')).toBeNull();
  await expect.poll(() => wizard().workingHard).toBe(false);
}

beforeEach(async () => {
  openDevice();
  registerFields();
  registerPages(pages);
  mount(<PopupManager />);
  ZelvoActions.startKreator(null);
  await expect.poll(() => wizard()?.form).toBeTruthy();
  mount(<KreatorPrzychodyPodsumowanie kreator={wizard()} />);
});

test('a PIT-11 of 60 000 zł ends in a refund of 47 zł; what is cancelled later changes nothing', async () => {
  const ask = vi.spyOn(Dialogs, 'confirm').mockResolvedValue(false);
  await open('PIT-11');
  control('1. z jednego stosunku pracy').click();
  type(control('Przychód (pole 29)'), '60000');
  type(control('Koszty uzyskania przychodów (pole 30)'), '3000');
  await expect.poll(() => control('Dochód (pole 31)').value).toBe('57 000,00');
  type(control('Zaliczka pobrana przez płatnika (pole 33)'), '2300');
  type(control('Ubezpieczenie społeczne (pole 95)'), '8226');
  await leave('Zapisz');
  // The health contributions are missing.
  expect(ask).toHaveBeenCalledOnce();
  const { dane } = wizard();
  expect(dane.nadplata).toBe(47);
  const sums =
    'Przychód60 000,00 złKoszty uzyskania przychodu3 000,00 złZaliczki pobrane2 300,00 złSkładki ub. społeczne8 226,00 zł';
  await expect.poll(shown).toContain(sums);

  const before = JSON.stringify(dane.przychodyPodatnik.source[0].serialize());
  document.querySelector<HTMLElement>('[title="Edytuj przychód"]')!.click();
  await expect.poll(() => document.querySelector('.popups .page-buttons-inline')).not.toBeNull();
  type(control('Przychód (pole 29)'), '1');
  press('4. Emerytury zagraniczne pola 50–53');
  await expect.poll(() => control('Przychód (pole 50)')).toBeDefined();
  type(control('Przychód (pole 50)'), '900');
  await leave('Anuluj');
  expect(JSON.stringify(dane.przychodyPodatnik.source[0].serialize())).toBe(before);
  expect([dane.nadplata, shown().includes(sums)]).toEqual([47, true]);
});

test('the limit of both spouses that is ticked beside a rent goes with a cancel, and stays once it is saved', async () => {
  const { sumyPodatnik } = wizard().dane;
  for (const [button, isKept] of [
    ['Anuluj', false],
    ['Zapisz', true],
  ] as const) {
    wizard().przychodyAdd('podatnik', 'DNajemPIT28');
    await expect.poll(() => control('Rozliczam cały najem za oboje małżonków')).toBeTruthy();
    type(control('Suma przychodów z najmu'), '150000');
    control('Rozliczam cały najem za oboje małżonków').click();
    expect(sumyPodatnik.pit28_85_125_podwojny_limit).toBe(true);
    await leave(button);
    expect(sumyPodatnik.pit28_85_125_podwojny_limit).toBe(isKept);
  }
});

test('a form of the pension office can be typed in as it is printed, without what the other one tells', async () => {
  Config.WINDOW_INITIAL_W = 1280;
  await open('PIT-40A/11A');
  control('PIT-40A').click();
  control('Widok formularza').click();
  const emptyBoxes = () => document.querySelectorAll('.disabledInputInfo').length;
  await expect.poll(emptyBoxes).toBe(13);
  const box = (number: number) => document.querySelector<HTMLInputElement>(`[aria-label$="(pole ${number})"]`)!;
  type(box(36), '30000');
  type(box(57), '200');
  const [pension] = wizard().dane.przychodyPodatnik.source;
  await expect.poll(() => [pension.emerytury_przychod, pension.emerytury_zaliczka]).toEqual([30_000, 200]);
  control('PIT-11A').click();
  await expect.poll(emptyBoxes).toBe(1);
  expect(box(37).value).toBe('200');
});
