import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { AppRouter } from '#routing/AppRouter';
import { AppRoutes } from '#routing/AppRoutes';
import { Config } from '#settings/Config';
import { findFaults } from '#testing/findFaults';
import { applyStyles } from '../testing/applyStyles';
import { mount } from '../testing/mount';
import { Gallery } from './Gallery';
import { ZelvoIconsDict } from './icons/ZelvoIconsDict';
import { KeyboardShortcutManager } from './KeyboardShortcutManager';
import { NotifyManager } from './NotifyManager';
import { PopupManager } from './PopupManager';
import { UIConfig } from './UIConfig';
import { UIContext } from './UIContext';
import { UIStore } from './UIStore';

const context = Object.assign(new UIContext(), { config: new UIConfig(), iconsDict: new ZelvoIconsDict().icons });

beforeAll(() => {
  Config.APP_SHOWN = true;
  Config.APP_TYPE = Config.APP_TYPE_ZELVO;
  new UIStore();
  KeyboardShortcutManager.init();
});

beforeEach(() => {
  applyStyles();
  mount(
    <UIContext.CONTEXT.Provider value={context}>
      <Gallery />
      <PopupManager />
      <NotifyManager />
    </UIContext.CONTEXT.Provider>,
  );
});

const press = (name: string) => userEvent.click(page.getByRole('button', { name, exact: true }).last());
const answer = () => document.querySelector('output')!.textContent;

test('every control has a name, a role and enough contrast', async () => {
  expect(await findFaults()).toEqual([]);
});

test.each([
  ['alert', 'OK', 'wciśnięto OK'],
  ['notify', 'OK', 'wciśnięto OK'],
  ['confirm', 'Nie', 'wciśnięto NIE'],
  ['prompt', 'OK', 'Odpowiedź: '],
  ['multipleChoice', 'Nie wiem', 'third'],
  ['timeoutAlert', 'Nie', 'false'],
  ['dialog', 'Anuluj', 'false'],
])('%s shows its box, which goes with its answer', async (name, button, expected) => {
  await press(name);
  await expect.poll(() => PopupManager.instance!.numOverlays).toBe(1);
  expect(await findFaults('.PopupManager')).toEqual([]);
  await press(button);
  await expect.poll(() => PopupManager.instance!.numOverlays).toBe(0);
  expect(answer()).toBe(expected);
});

test.each(['Dużo tekstu', 'popover'])('%s goes with a press outside', async (name) => {
  await press(name);
  await expect.poll(() => document.querySelector('.popover-content')).not.toBeNull();
  await userEvent.click(page.getByRole('heading', { name: 'Formularze' }));
  expect(PopupManager.instance!.numOverlays).toBe(0);
});

test('a calendar goes with Escape, and the focus returns to its button', async () => {
  await expect.poll(() => document.activeElement!.id).toBe('input-search');
  await press('Data');
  await expect.element(page.getByRole('grid')).toBeVisible();
  expect(await findFaults('.PopupManager')).toEqual([]);
  await userEvent.keyboard('{Escape}');
  await expect.element(page.getByRole('grid')).not.toBeInTheDocument();
  expect(document.activeElement!.textContent).toBe('Data');
});

test('a dialog that cannot be drawn leaves the page standing', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await press('broken');
  await expect.poll(() => PopupManager.instance!.numOverlays).toBe(0);
  await press('confirm');
  await press('Tak');
  expect(answer()).toBe('wciśnięto TAK');
});

test('Back closes a popup that stands in the address', async () => {
  AppRoutes.routes = { home: {} };
  PopupManager.useHasher = true;
  AppRouter.start();
  AppRouter.routerPush('home');
  await press('popup');
  await expect.poll(() => location.hash).toBe('#/home?popups=galeria');
  history.back();
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  expect(location.hash).toBe('#/home');
});
