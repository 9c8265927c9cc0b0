/*
 * Fills the breadcrumb toolbar with this application's stores, routes, navigation and user
 * chooser. The caller supplies just the title, the icon and the profile settings.
 */
import { DriveManager } from '#data/DriveManager';
import { AppRouter } from '#routing/AppRouter';
import { AppRoutes } from '#routing/AppRoutes';
import { StoreNames } from '#settings/StoreNames';
import { BreadcrumbsToolbar } from './BreadcrumbsToolbar';
import { ports } from './ports';

import type { ToolbarHeaderProps } from './ToolbarHeader';

interface BriskoPageToolbarProps extends ToolbarHeaderProps {
  title?: string;
  showProfileChooser?: boolean;
  profileEditable?: boolean;
}

/** The toolbar of the pages around forms: catalogue, editor and the like. */
export function BriskoPageToolbar(props: BriskoPageToolbarProps) {
  // The defaults apply when a prop is left out: the profile chooser is then asked for and may be
  // changed. `BreadcrumbsToolbar` still draws it, like the user chooser, only when a user store
  // exists.
  const { icon, profileEditable = true, renderIcon, showProfileChooser = true, title } = props;
  return (
    <BreadcrumbsToolbar
      {...{ icon, renderIcon, showProfileChooser, title }}
      appName="brisko"
      appStore={StoreNames.BRISKO_CONTROLLER}
      uiStore={StoreNames.UI_STORE}
      routes={AppRouter.generateToolbarRoutes(AppRoutes.routes)}
      allowSelect={profileEditable}
      userChooser={ports.userChooser(DriveManager.getUser(), 'toolbar')}
      navigateAction={(url) => AppRouter.routerPush(url)}
    />
  );
}
