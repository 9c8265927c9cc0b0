import type { ComponentType } from 'react';
import { BasePageSimpleToolbar } from '#core/BasePageSimpleToolbar';
import { NotFoundPage } from '#core/NotFoundPage';
import { KavelDriveManager } from '#drive/KavelDriveManager';
import { registerItemTypes } from '#lists/registerItemTypes';
import { ZelvoDeklaracjePage } from '#lists/ZelvoDeklaracjePage';
import { AppRoutes, type RouteEntry } from '#routing/AppRoutes';
import { HasherUtil } from '#routing/HasherUtil';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { Views } from '#settings/Views';
import { DeviceUtil } from '#util/DeviceUtil';
import { driveButton } from './connectDrive';

/** The pages of the PIT edition, each but the first fetched when it is opened for the first time. */
export function initZelvoRoutes(): void {
  registerItemTypes();
  const list: RouteEntry = { comp: ZelvoDeklaracjePage, label: 'Moje deklaracje' };
  AppRoutes.routes = {
    '404': { comp: NotFoundPage, label: '404' },
    [Views.O_PROGRAMIE]: page(
      'O programie',
      Icons.INFORMATION,
      async () => (await import('#core/OprogramiePage')).OprogramiePage,
    ),
    [Views.USTAWIENIA]: page('Ustawienia', Icons.SETTINGS, openSettings),
    ...(Config.DEBUG && {
      [Views.UI_TEST]: page('UITest', Icons.GALLERY, async () => (await import('#diagnostics/UITestPage')).UITestPage),
      [Views.LOGI]: page('Logi', Icons.LOGI, async () => (await import('#diagnostics/LogsPage')).LogsPage),
    }),
    ...(KavelDriveManager.isAvailable() && {
      [Views.ARCHIWUM_ZELVO]: page(
        `Dysk ${Config.APP_TITLE_DRIVE}`,
        Icons.CLOUD,
        async () => (await import('#drive/CloudPage')).CloudPage,
      ),
    }),
    [Views.BAZA_FORMULARZY]: page(
      'Baza formularzy',
      undefined,
      async () => (await import('#lists/BazaFormularzyPage')).BazaFormularzyPage,
    ),
    ...(isWide()
      ? {
          [Views.HOME]: page('Start', Icons.HOME, async () => (await import('#lists/HomePage')).HomePage),
          [Views.MOJE_DEKLARACJE]: list,
        }
      : { [Views.HOME]: { ...list, icon: Icons.HOME } }),
    [Views.EDITOR]: page('', undefined, async () => (await import('#editor/EditorPage')).EditorPage),
  };
  const toolbar = <BasePageSimpleToolbar>{driveButton()}</BasePageSimpleToolbar>;
  for (const entry of Object.values(AppRoutes.routes)) Object.assign(entry, { props: { toolbar } });
  AppRoutes.DEFAULT_ROUTE = Views.HOME;
  fetchFirstPage();
}

/** The page that the address names comes while the application is still starting, and so does its font: no text changes later. */
function fetchFirstPage(): void {
  const entry = AppRoutes.routes[HasherUtil.getCurrentRoute()] ?? AppRoutes.routes[AppRoutes.DEFAULT_ROUTE];
  // When this fails, the frame asks again and tells the user.
  if ('load' in entry) entry.load?.().catch(() => {});
  document.fonts.load(getComputedStyle(document.body).font, 'aą').catch(() => {});
}

/** Where there is room for it, the list of declarations is not the start page itself. */
function isWide(): boolean {
  return Config.isTablet() && DeviceUtil.isDesktopOnline();
}

function page(label: string, icon: string | undefined, load: () => Promise<ComponentType<any>>): RouteEntry {
  return { label, icon, load };
}

async function openSettings(): Promise<ComponentType<any>> {
  const { initSettingsRoutes, SettingsPage } = await import('./settingsPages');
  await initSettingsRoutes();
  return SettingsPage;
}
