import type { ToolbarHeaderProps } from '#core/ToolbarHeader';
import { AppRouter } from '#routing/AppRouter';
import { StoreNames } from '#settings/StoreNames';
import { BriskoUserChooser } from '../account/BriskoUserChooser';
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
      <BriskoUserChooser modifier="toolbar" />
    </BreadcrumbsToolbar>
  );
}
