import { expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { DBForm } from '#model/DBForm';
import { AppRouter } from '#routing/AppRouter';
import { applyStyles } from '#testing/applyStyles';
import { mount } from '#testing/mount';
import { Dialog } from '#ui/Dialog';
import { PopupManager } from '#ui/PopupManager';
import { tellNews } from './tellNews';

test('news comes at once, but waits below the page while somebody fills something in', async () => {
  const form = new DBForm();
  applyStyles();
  mount(<PopupManager />);
  const tell = vi.fn();
  tellNews(form, 'Przyjęta', 'Pokaż', tell);
  expect(tell).toHaveBeenCalledOnce();

  AppRouter.currentRoute = 'kreator-2023/ulgi';
  onTestFinished(() => void (AppRouter.currentRoute = null));
  tellNews(form, 'Przyjęta', 'Pokaż', tell);
  tellNews(form, 'Odrzucona', 'Dlaczego', tell);
  await expect.element(page.getByText('Odrzucona')).toBeVisible();
  expect(tell).toHaveBeenCalledOnce();
  expect(page.getByText('Przyjęta').query()).toBeNull();
  // A window for sending may have its buttons there.
  PopupManager.instance!.addPopup(<Dialog>Wysyłka</Dialog>, 'wysylka');
  await expect.element(page.getByText('Odrzucona')).not.toBeVisible();
  PopupManager.instance!.removeLastPopup();
  await page.getByRole('button', { name: 'Dlaczego' }).click();
  expect(tell).toHaveBeenCalledTimes(2);
  await expect.poll(() => page.getByText('Odrzucona').query()).toBeNull();
});
