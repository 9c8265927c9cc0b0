import { beforeEach, expect, test, vi } from 'vitest';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Config } from '#settings/Config';
import { AppRouter } from './AppRouter';
import { AppRoutes } from './AppRoutes';

const heard: string[] = [];

/** Goes somewhere, waits until the router has seen the new address, and returns what it announced. */
async function go(move: () => void): Promise<string[]> {
  heard.length = 0;
  await new Promise((resolve) => {
    window.addEventListener('hashchange', () => setTimeout(resolve), { once: true });
    move();
  });
  return [...heard];
}

for (const type of ['APP_FULL_ROUTE_CHANGE', 'APP_PAGE_CHANGE', 'APP_ROUTE_CHANGE', 'APP_PAGE_TITLE_CHANGE'] as const) {
  AppDispatcher.addEventListener(AppEvent[type], ({ payload }: AppEvent) => {
    heard.push(`${type} ${payload.newFullRoute ?? payload.url ?? payload.title ?? payload}`);
  });
}

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  Config.APP_TYPE = Config.APP_TYPE_ZELVO;
  AppRoutes.DEFAULT_ROUTE = 'home';
  AppRoutes.routes = {
    home: { label: 'Start' },
    editor: {},
    'o-programie': { label: 'O programie', props: { toolbar: 'toolbar' } },
    'kreator-2023/': { type: 'group', routes: { dane: { label: 'Dane' } } },
  };
});

test('the router follows the address', async () => {
  await go(() => {
    location.hash = '#/nonsense';
  });

  // An unknown address shows the start page, once, and is replaced.
  const steps = history.length;
  expect(await go(AppRouter.start)).toEqual([
    'APP_FULL_ROUTE_CHANGE nonsense',
    'APP_PAGE_CHANGE home',
    'APP_ROUTE_CHANGE home',
    'APP_PAGE_TITLE_CHANGE Start',
    'APP_FULL_ROUTE_CHANGE home',
  ]);
  expect([AppRouter.getHash(), history.length]).toEqual(['home', steps]);

  await go(() => AppRouter.routerPush('kreator-2023/dane'));
  expect([AppRouter.currentPage?.label, AppRouter.includesView(['editor', 'kreator'])]).toEqual(['Dane', true]);
  await go(() => AppRouter.routerPush('constructor'));
  expect(AppRouter.currentRoute).toBe('home');

  await go(() => AppRouter.routerPush('O programie', true, true));
  const first = AppRouter.currentPage!;
  first.props.uid = first.uid;
  expect(heard).toContain('APP_PAGE_CHANGE o-programie');

  // The query alone keeps the page.
  expect(await go(() => AppRouter.routerReplaceQueryParam('search', 'pit'))).toEqual([
    'APP_FULL_ROUTE_CHANGE o-programie?search=pit',
  ]);
  await go(() => AppRouter.routerReplaceQueryParams({ search: 'a b', popups: 'x' }));
  await go(() => AppRouter.routerReplaceQueryParam('popups', ''));
  expect(AppRouter.currentFullRoute).toBe('o-programie?search=a%20b');
  expect(AppRouter.isCurrentPage(first.uid)).toBe(true);

  // Back and forward are visits of their own, with properties of their own.
  await go(() => history.back());
  await go(() => history.forward());
  expect([AppRouter.currentRoute, AppRouter.isCurrentPage(first.uid)]).toEqual(['o-programie', false]);
  expect(AppRouter.currentPage?.props).toEqual({ toolbar: 'toolbar' });

  // A refused route changes nothing.
  AppRouter.validateHashChange = (route) => route !== 'editor';
  expect(await go(() => AppRouter.routerPush('editor'))).toEqual([]);
  expect(AppRouter.currentRoute).toBe('o-programie');
});

test('toolbar routes', () => {
  expect(AppRouter.generateToolbarRoutes({ 404: {}, 'o-programie': {} })).toEqual({
    HOME: '',
    404: '/404',
    O_PROGRAMIE: '/o-programie',
  });
});
