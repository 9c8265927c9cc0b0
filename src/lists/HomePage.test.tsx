import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { ZelvoActions } from '#actions/ZelvoActions';
import { DataService } from '#data/DataService';
import type { LocalDataService } from '#data/LocalDataService';
import { documentOf, openDevice } from '#documents/testing';
import { AppRouter } from '#routing/AppRouter';
import { Config } from '#settings/Config';
import { addProfile } from '#testing/addProfile';
import { mount } from '#testing/mount';
import { Dialogs } from '#ui/Dialogs';
import { PopupManager } from '#ui/PopupManager';
import { AdvertUtils } from './AdvertUtils';
import { HomePage } from './HomePage';

let service: LocalDataService;

beforeEach(() => {
  service = openDevice();
  vi.spyOn(AdvertUtils, 'getBanner').mockReturnValue({});
  for (const [title, year] of [
    ['Jan', 2022],
    ['Jan', 2023],
    ['Anna', 2022],
  ] as const)
    addProfile(service, title, year);
});

function open(title: string, year: number): void {
  service.currentProfile = service.findProfile(title, year);
  mount(
    <>
      <HomePage />
      <PopupManager />
    </>,
  );
}

const link = (name: string) => page.getByRole('button', { name, exact: true });
const current = () => [service.currentProfile!.title, Number(service.currentProfile!.year)];

test('the returns of the other year are those of the same taxpayer', async () => {
  open('Jan', 2023);
  await userEvent.click(link('deklaracje za 2022 rok'));
  expect(current()).toEqual(['Jan', 2022]);
  expect(AppRouter.routerPush).toHaveBeenCalledWith('deklaracje');
  await userEvent.click(link('deklaracje za 2023 rok'));
  expect(current()).toEqual(['Jan', 2023]);
});

test('what is saved or deleted meanwhile is counted', async () => {
  open('Jan', 2023);
  await expect.element(page.getByText('Nie posiadasz deklaracji')).toBeVisible();
  const form = documentOf('PIT-37');
  await service.addUpdateObject('forms', form);
  await expect.element(link('1 deklarację')).toBeVisible();
  await service.deleteObject('forms', form);
  await expect.element(page.getByText('Nie posiadasz deklaracji')).toBeVisible();
});

test('a box does what its button does, a link in it something else', async () => {
  open('Jan', 2023);
  const start = vi.spyOn(ZelvoActions, 'startKreator').mockResolvedValue();
  await userEvent.click(page.getByText('KREATOR PIT za 2023 rok'));
  await userEvent.click(link('Uruchom'));
  await userEvent.click(link('Utwórz pierwszą deklarację'));
  expect(start).toHaveBeenCalledTimes(3);
  expect(AppRouter.routerPush).not.toHaveBeenCalled();

  for (let count = 0; count < 2; count++) service.addUpdateObject(DataService.TABLE_FORMS, documentOf());
  service.setInitialized();
  await userEvent.click(link('2 deklaracje'));
  expect(vi.mocked(AppRouter.routerPush).mock.calls).toEqual([['deklaracje']]);
});

test.each([
  ['which is told', false, 1],
  ['and a full storage is no success', true, 0],
])('a taxpayer gets another year under his own name, %s', async (_case, isFull, notices) => {
  vi.spyOn(Config, 'PROFILE_YEARS', 'get').mockReturnValue([2016, 2017, 2022, 2023]);
  open('Anna', 2022);
  if (isFull) {
    vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new DOMException('full', 'QuotaExceededError');
    });
  }
  await userEvent.click(link('2022'));
  const years = () => [...document.querySelectorAll('.SimpleMenuItemPopover .center')].map(({ textContent }) => textContent);
  await expect.poll(years).toEqual(['2023', '2022', '2017']);
  await userEvent.click(page.getByText('2017', { exact: true }));
  expect(current()).toEqual(['Anna', 2017]);
  expect(Dialogs.showNotify).toHaveBeenCalledTimes(notices);
});
