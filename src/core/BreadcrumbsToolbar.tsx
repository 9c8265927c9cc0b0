import type { ReactNode } from 'react';
import { AppStore } from '#actions/AppStore';
import { Config } from '#settings/Config';
import { StoreNames } from '#settings/StoreNames';
import { Box } from '#ui/Box';
import { Toolbar } from '#ui/Toolbar';
import { useStoreState } from '#ui/useStoreState';
import { type Breadcrumb, Breadcrumbs } from './Breadcrumbs';
import { ports } from './ports';

import { ToolbarHeader, type ToolbarHeaderProps } from './ToolbarHeader';

interface BreadcrumbsToolbarProps extends ToolbarHeaderProps {
  /** Name of the store whose state holds the page's `breadcrumbs`. */
  appStore: string;
  uiStore: string;
  /** The first crumb, which leads to `HOME` of the routes. */
  appName: string;
  routes: Record<string, string>;
  /** The last crumb. */
  title?: string | null;
  /** Crumbs between those of the store and the title. */
  additionalBreadcrumbs?: Breadcrumb[];
  navigateAction: (url: string) => void;
  notificationsRenderer?: ReactNode;
  showProfileChooser?: boolean;
  /** The profile may be changed. */
  allowSelect?: boolean;
  userChooser?: ReactNode;
}

/** A page toolbar with the trail to the page and, where users sign in, what belongs to the user. */
export function BreadcrumbsToolbar(props: BreadcrumbsToolbarProps) {
  const { additionalBreadcrumbs = [], appName, icon, navigateAction, renderIcon, routes, title } = props;
  const appState = useStoreState(props.appStore);
  const { menuOpen } = useStoreState(props.uiStore) ?? {};
  const items: Breadcrumb[] = [
    { name: appName, url: routes.HOME, clickable: true },
    ...(appState?.breadcrumbs ?? []),
    ...additionalBreadcrumbs,
    ...(title ? [{ name: title, url: '' }] : []),
  ];
  return (
    <Toolbar className="BasePageToolbar BreadcrumbsToolbar">
      <ToolbarHeader {...{ icon, renderIcon }} showNavButton={!menuOpen || Config.isMobile()}>
        <Breadcrumbs {...{ items, navigateAction }} />
      </ToolbarHeader>
      {AppStore.instance.hasStore(StoreNames.USER_STORE) && (
        <Box hSpacing={6}>
          {props.notificationsRenderer}
          {props.showProfileChooser && ports.profileChooser(Boolean(props.allowSelect))}
          {props.userChooser}
        </Box>
      )}
    </Toolbar>
  );
}
