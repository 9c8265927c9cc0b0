import type { ToolbarHeaderProps } from '#core/ToolbarHeader';
import { DriveManager } from '#data/DriveManager';
import { AppRouter } from '#routing/AppRouter';
import { StoreNames } from '#settings/StoreNames';
import { UserChooser } from '../account/UserChooser';
import { BriskoProfileChooser } from '../profiles/BriskoProfileChooser';
import { BreadcrumbsToolbar } from './BreadcrumbsToolbar';

interface BriskoPageToolbarProps extends ToolbarHeaderProps {
  title?: string | null;
  showProfileChooser?: boolean;
  /** Another profile can be chosen. */
  profileEditable?: boolean;
}

/** The toolbar of all pages of the forms edition. */
export function BriskoPageToolbar(props: BriskoPageToolbarProps) {
  const { icon, profileEditable = true, renderIcon, showProfileChooser = true, title } = props;
  return (
    <BreadcrumbsToolbar
      {...{ icon, renderIcon, title }}
      appName="brisko"
      appStore={StoreNames.BRISKO_CONTROLLER}
      navigateAction={(url) => AppRouter.routerPush(url)}
    >
      {showProfileChooser && <BriskoProfileChooser allowSelect={profileEditable} />}
      <UserChooser modifier="toolbar" user={DriveManager.getUser()} />
    </BreadcrumbsToolbar>
  );
}
