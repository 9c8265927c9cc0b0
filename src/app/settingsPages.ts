import { ClassFactory } from '#actions/ClassFactory';
import { AppSettingsPage } from '#core/AppSettingsPage';
import { edition } from '#core/edition';
import { AppRoutes } from '#routing/AppRoutes';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { Views } from '#settings/Views';

export { SettingsPage } from '#core/SettingsPage';

/** What there is to set. */
export async function initSettingsRoutes(): Promise<void> {
  AppRoutes.settingsRoutes = {
    [Views.APP_SETTINGS_COMMON]: {
      comp: new ClassFactory(AppSettingsPage),
      label: 'Ustawienia aplikacji',
      icon: Icons.HOME,
    },
    ...(await edition.getSettingsPages()),
    ...(Config.DEBUG && {
      [Views.APP_SETTINGS_DEBUG]: {
        comp: new ClassFactory((await import('#diagnostics/page/DebugPage')).DebugPage),
        label: 'Debug',
        icon: Icons.DEBUG,
      },
    }),
  };
}
