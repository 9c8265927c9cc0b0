import { expect, onTestFinished, test, vi } from 'vitest';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { AppRouter } from '#routing/AppRouter';
import { Config } from '#settings/Config';
import { mount } from '#testing/mount';
import { PopupManager } from '#ui/PopupManager';
import { StoreBanner } from './StoreBanner';

test('the phone application is not offered over a return, and not again to who has closed the offer', async () => {
  vi.spyOn(Config, 'STORE_APP_ID', 'get').mockReturnValue({ android: 'pl.example', ios: '123' });
  onTestFinished(() => void (AppRouter.currentRoute = null));
  const goTo = (route: string) => {
    AppRouter.currentRoute = route;
    AppDispatcher.dispatchEvent(new AppEvent(AppEvent.APP_ROUTE_CHANGE, null, route));
  };
  const offers = () => document.querySelectorAll('.kavelui-StoreBanner').length;
  mount(<PopupManager />);
  goTo('home');
  StoreBanner.show('');
  await expect.poll(offers).toBe(1);
  goTo('kreator-2023/ulgi');
  await expect.poll(offers).toBe(0);
  goTo('deklaracje');
  await expect.poll(offers).toBe(1);
  document.querySelector<HTMLElement>('.kavelui-StoreBanner [aria-label]')!.click();
  await expect.poll(offers).toBe(0);
  StoreBanner.show('');
  expect(PopupManager.instance!.numOverlays).toBe(0);
});
