import { expect, test, vi } from 'vitest';
import { AppRouter } from '#routing/AppRouter';
import { AppRoutes } from '#routing/AppRoutes';
import { PopupManager } from '#ui/PopupManager';
import { mount } from '../testing/mount';
import { BaseModalPage } from './BaseModalPage';

test('Back closes the top page alone and leads nowhere else', async () => {
  PopupManager.useHasher = true;
  AppRoutes.routes = { home: {} };
  AppRouter.start();
  AppRouter.routerPush('home');
  mount(<PopupManager />);
  const closed = vi.fn();
  for (const title of ['lista', 'pomoc']) {
    PopupManager.instance!.addPopup(<BaseModalPage title={title} onClose={() => closed(title)} />, title);
    await expect.poll(() => location.hash).toContain(title);
  }

  history.back();
  await expect.poll(() => closed.mock.calls).toEqual([['pomoc']]);
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(location.hash).toBe('#/home?popups=lista');
  expect(document.querySelector('h1')!.textContent).toBe('lista');
});
