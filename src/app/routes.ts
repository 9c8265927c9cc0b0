import type { ComponentType } from 'react';
import { edition } from '#core/edition';
import { NotFoundPage } from '#core/NotFoundPage';
import { DataService } from '#data/DataService';
import { fetchActions } from '#documents/fetchActions';
import { fetchPart, late } from '#lib/late';
import { registerItemTypes } from '#lists/registerItemTypes';
import { AppRoutes, type RouteEntry } from '#routing/AppRoutes';
import { HasherUtil } from '#routing/HasherUtil';
import { Icons } from '#settings/Icons';
import { Views } from '#settings/Views';

/** The pages that every edition has, and those of the one that runs; each but the first is fetched when it is opened. */
export function initRoutes(): void {
  registerItemTypes();
  AppRoutes.routes = {
    '404': { comp: NotFoundPage, label: '404' },
    [Views.O_PROGRAMIE]: latePage(
      'O programie',
      Icons.INFORMATION,
      async () => (await import('#core/OprogramiePage')).OprogramiePage,
    ),
    [Views.USTAWIENIA]: latePage('Ustawienia', Icons.SETTINGS, openSettings),
    // Only debug builds have them in the menu.
    [Views.UI_TEST]: latePage('UITest', Icons.GALLERY, async () => (await import('#diagnostics/UITestPage')).UITestPage),
    [Views.LOGI]: latePage('Logi', Icons.LOGI, async () => (await import('#diagnostics/LogsPage')).LogsPage),
    [Views.BAZA_FORMULARZY]: latePage(
      'Baza formularzy',
      undefined,
      async () => (await import('#lists/BazaFormularzyPage')).BazaFormularzyPage,
    ),
    [Views.EDITOR]: latePage('', undefined, openEditor),
    ...edition.getPages(),
  };
  const toolbar = edition.getToolbar();
  for (const entry of Object.values(AppRoutes.routes)) Object.assign(entry, { props: { toolbar } });
  AppRoutes.DEFAULT_ROUTE = edition.getHome();
  fetchFirstPage();
}

export function latePage(label: string, icon: string | undefined, load: () => Promise<ComponentType<any>>): RouteEntry {
  return { label, icon, load: late(load) };
}

/** The page that the address names comes while the application is still starting. */
function fetchFirstPage(): void {
  // When this fails, the frame tells the user.
  fetchPage(HasherUtil.getCurrentRoute()).catch(() => {});
}

/** An address without a page of its own leads to the first one: where there is little room, that is the list. */
async function fetchPage(route: string): Promise<void> {
  const entry = AppRoutes.routes[route] ?? AppRoutes.routes[AppRoutes.DEFAULT_ROUTE];
  if ('load' in entry) await entry.load?.();
}

async function openEditor(): Promise<ComponentType<any>> {
  const [{ EditorPage }] = await Promise.all([import('#editor/EditorPage'), fetchWaysOut()]);
  return EditorPage;
}

/** Whoever types something can save it, close it and find it in its list, also when the connection has gone since he began. */
export async function fetchWaysOut(): Promise<void> {
  // Whether it will stand here or on the drive may not be known yet.
  const lists = [DataService.DB_LOCAL, null].map((service) => fetchPage(edition.getListRoute(service)));
  await Promise.all([fetchActions(), ...lists]);
}

async function openSettings(): Promise<ComponentType<any>> {
  const { initSettingsRoutes, SettingsPage } = await fetchPart(() => import('./settingsPages'));
  await initSettingsRoutes();
  return SettingsPage;
}
