import type { ReactNode } from 'react';
import { ToolbarHeader, type ToolbarHeaderProps } from '#core/ToolbarHeader';
import { Config } from '#settings/Config';
import { StoreNames } from '#settings/StoreNames';
import { Box } from '#ui/Box';
import { Toolbar } from '#ui/Toolbar';
import { useStoreState } from '#ui/useStoreState';
import { type Breadcrumb, Breadcrumbs } from './Breadcrumbs';

interface BreadcrumbsToolbarProps extends ToolbarHeaderProps {
  /** Name of the store whose state holds the page's `breadcrumbs`. */
  appStore: string;
  /** The first crumb, which leads to the start page. */
  appName: string;
  /** The last crumb. */
  title?: string | null;
  /** Crumbs between those of the store and the title. */
  additionalBreadcrumbs?: Breadcrumb[];
  navigateAction: (url: string) => void;
  /** What belongs to the user, on the right. */
  children?: ReactNode;
}

/** A page's toolbar with the trail that leads there, and with what belongs to the user. */
export function BreadcrumbsToolbar(props: BreadcrumbsToolbarProps) {
  const { additionalBreadcrumbs = [], appName, appStore, children, icon, navigateAction, renderIcon, title } = props;
  const { breadcrumbs = [] } = useStoreState(appStore) ?? {};
  const { menuOpen } = useStoreState(StoreNames.UI_STORE) ?? {};
  const items: Breadcrumb[] = [
    { name: appName, url: '', clickable: true },
    ...breadcrumbs,
    ...additionalBreadcrumbs,
    ...(title ? [{ name: title, url: '' }] : []),
  ];
  return (
    <Toolbar className="BasePageToolbar BreadcrumbsToolbar">
      <ToolbarHeader {...{ icon, renderIcon }} showNavButton={!menuOpen || Config.isMobile()}>
        <Breadcrumbs {...{ items, navigateAction }} />
      </ToolbarHeader>
      <Box hSpacing={6}>{children}</Box>
    </Toolbar>
  );
}
