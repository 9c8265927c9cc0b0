import { ClassFactory } from '#actions/ClassFactory';
import { AppSettingsPage } from '#core/AppSettingsPage';
import { AppRoutes } from '#routing/AppRoutes';
import { Icons } from '#settings/Icons';
import { Views } from '#settings/Views';

export { SettingsPage } from '#core/SettingsPage';

/** What there is to set in the PIT edition. */
export function initSettingsRoutes(): void {
  AppRoutes.settingsRoutes = {
    [Views.APP_SETTINGS_COMMON]: {
      comp: new ClassFactory(AppSettingsPage),
      label: 'Ustawienia aplikacji',
      icon: Icons.HOME,
    },
  };
}
