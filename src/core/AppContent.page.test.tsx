import axe from 'axe-core';
import { flushSync } from 'react-dom';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { AppStore } from '#actions/AppStore';
import type { SaveAndCloseNewFormActionVO } from '#actions/vo/SaveAndCloseNewFormActionVO';
import { AppRouter } from '#routing/AppRouter';
import { AppRoutes } from '#routing/AppRoutes';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { SettingsModel } from '#settings/SettingsModel';
import { StoreNames } from '#settings/StoreNames';
import { MenuItemVO } from '#ui/MenuItemVO';
import { UIStore } from '#ui/UIStore';
import { applyStyles } from '../testing/applyStyles';
import { mount } from '../testing/mount';
import { Actions } from './Actions';
import { BasePage } from './BasePage';
import { chooseEdition, edition } from './edition';
import { ItemMenu } from './ItemMenu';
import { routeEntry } from './menuEntries';
import { ZelvoAppContent } from './ZelvoAppContent';

class StartPage extends BasePage {
  override renderContent() {
    return 'Witaj';
  }
}

class FormsPage extends BasePage {
  override renderContent() {
    return 'Formularze';
  }
}

class BrokenPage extends BasePage {
  override renderContent(): never {
    throw new Error('This page is broken on purpose.');
  }
}

const content = () => document.querySelector('.page-content')?.textContent;
const isMenuOpen = () => !document.querySelector<HTMLElement>('.splitter-drawer')!.inert;
const press = (name: string) => userEvent.click(page.getByRole('button', { name, exact: true }));

beforeAll(() => {
  chooseEdition({
    ...edition,
    getMenuActions: () => ['start', ActionsTypes.APP_BAZA_FORMULARZY],
    menuEntries: { start: () => routeEntry('start', 'Start', Icons.HOME, 'home') },
  });
  Config.APP_TYPE = Config.APP_TYPE_ZELVO;
  AppStore.instance.registerStore(StoreNames.UI_STORE, new UIStore());
  AppController.registerActionCallback(ActionsTypes.SAVE_AND_CLOSE_NEW_FORM, ({ view }: SaveAndCloseNewFormActionVO) =>
    AppRouter.routerPush(view),
  );
  AppRoutes.routes = {
    home: { comp: StartPage, label: 'Start' },
    'baza-formularzy': { load: async () => FormsPage, label: 'Baza formularzy' },
    ustawienia: { comp: BrokenPage },
  };
  AppRoutes.DEFAULT_ROUTE = 'home';
  AppRouter.start();
});

beforeEach(() => applyStyles());

async function showOn(device: 'desktop' | 'mobile'): Promise<void> {
  vi.spyOn(Config, 'getDeviceType').mockReturnValue(device);
  await page.viewport(device === 'desktop' ? 1280 : 375, 800);
  AppStore.instance.getStore<UIStore>(StoreNames.UI_STORE)!.setState({ menuOpen: device === 'desktop' });
  mount(<ZelvoAppContent />);
}

test('the menu leads to pages, which a late one does not replace', async () => {
  await showOn('desktop');
  AppRouter.routerPush('home');
  await expect.poll(content).toBe('Witaj');
  const { violations } = await axe.run(document.body);
  expect(violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))).toEqual([]);

  await press('Baza formularzy');
  await expect.poll(content).toBe('Formularze');
  expect(document.querySelector('.SimpleMenuItem.selected')!.textContent).toBe('Baza formularzy');

  let arrive!: (comp: typeof StartPage) => void;
  AppRoutes.routes.late = { load: () => new Promise((resolve) => (arrive = resolve)) };
  AppRouter.routerPush('late');
  await expect.poll(() => document.querySelector('main')!.ariaBusy).toBe('true');
  expect(content()).toBe('Formularze');
  AppRouter.routerPush('home');
  await expect.poll(content).toBe('Witaj');
  arrive(FormsPage);
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(content()).toBe('Witaj');
});

test('a route may name a ready page, or an operation that leaves the page on show', async () => {
  await showOn('desktop');
  const execute = vi.fn();
  AppRoutes.routes.ready = { component: <FormsPage title="Gotowa" />, comp: StartPage };
  AppRoutes.routes.order = {
    operation: class {
      execute = execute;
    },
  };
  AppRouter.routerPush('ready');
  await expect.poll(content).toBe('Formularze');
  AppRouter.routerPush('order');
  await expect.poll(() => execute.mock.calls.length).toBe(1);
  expect(content()).toBe('Formularze');
});

test('the menu shows which of the entries below an open one is chosen', () => {
  const tools = new MenuItemVO('tools', 'Narzędzia');
  tools.expandable = true;
  tools.setChildren([new MenuItemVO('forms', 'Baza', null, null, false, 0, false, null, null, 'baza-formularzy')]);
  const { host } = mount(<ItemMenu dataProvider={[tools]} selectedUrl="baza-formularzy" />);
  const selected = () => host.querySelector('.selected')?.textContent;
  expect(selected()).toBeUndefined();
  flushSync(() => host.querySelector<HTMLElement>('.SimpleMenuItem')!.click());
  expect(selected()).toBe('Baza');
});

test('a page that cannot be fetched or drawn leaves the menu and a way to try again', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const load = vi.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue(FormsPage);
  AppRoutes.routes.offline = { load };
  await showOn('desktop');
  AppRouter.routerPush('offline');
  await press('Spróbuj ponownie');
  await expect.poll(content).toBe('Formularze');

  AppRouter.routerPush('ustawienia');
  await expect.element(page.getByText('Nie udało się otworzyć tej strony.')).toBeVisible();
  await press('Start');
  await expect.poll(content).toBe('Witaj');
});

test.each<[string, () => unknown]>([
  ['Escape', () => userEvent.keyboard('{Escape}')],
  ['the browser’s Back', () => history.back()],
])('on a phone the menu lies over the page, keeps the keyboard and goes with %s, while the page stays', async (_way, leave) => {
  await showOn('mobile');
  AppRouter.routerPush('home');
  await press('Pokaż menu');
  await expect.poll(isMenuOpen).toBe(true);
  expect(document.querySelector('.splitter-drawer')!.contains(document.activeElement)).toBe(true);
  await leave();
  await expect.poll(isMenuOpen).toBe(false);
  expect((document.activeElement as HTMLElement).title).toBe('Pokaż menu');
  expect(AppRouter.currentRoute).toBe('home');
  await expect.poll(() => SettingsModel.getProperty(SettingsModel.MENU_OPEN)).toBe(false);
});

test('a drawer that tells late that it has opened does not open the menu again', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  await showOn('desktop');
  flushSync(Actions.menuShow);
  Actions.menuHide();
  vi.advanceTimersByTime(1000);
  vi.useRealTimers();
  await expect.poll(isMenuOpen).toBe(false);
});

test.each([
  [5, 300, true],
  [15, 300, false],
  [5, 100, false],
])('a swipe from %i to %i pixels opens the menu: %s', async (from, to, opens) => {
  await showOn('mobile');
  const main = document.querySelector('main')!;
  const touch = (clientX: number) => [new Touch({ identifier: 1, target: main, clientX })];
  main.dispatchEvent(new TouchEvent('touchstart', { bubbles: true, touches: touch(from) }));
  main.dispatchEvent(new TouchEvent('touchend', { bubbles: true, changedTouches: touch(to) }));
  await new Promise((resolve) => setTimeout(resolve));
  expect(isMenuOpen()).toBe(opens);
});
