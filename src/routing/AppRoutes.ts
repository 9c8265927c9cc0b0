import type { ComponentType, ReactElement } from 'react';
import type { ClassFactory } from '#actions/ClassFactory';

export interface RouteEntry {
  comp?: ComponentType<any>;
  /** A ready page, which counts before a class. */
  component?: ReactElement<any>;
  /** Fetches the page's class when the page is opened, for a page that starts without one. */
  load?: () => Promise<ComponentType<any>>;
  /** Runs in place of a page: the one on show stays. */
  operation?: new () => { execute(): void };
  /** The page's title. */
  label?: string;
  icon?: string;
  props?: Record<string, any>;
  params?: Record<string, any>;
}

/** The pages of one wizard. The group's key ends with "/", and a page's route is that key and its own. */
export interface RouteGroup {
  type: 'group';
  routes: Record<string, RouteEntry>;
}

export interface SettingsEntry {
  comp: ClassFactory;
  label: string;
  icon: string;
  /** Off while there is nothing to set, like before a login. */
  isOffered?(): boolean;
}

/** Which page belongs to which route. Filled at start-up; wizards add and drop their steps while they run. */
export class AppRoutes {
  static routes: Record<string, RouteEntry | RouteGroup> = {};
  /** The pages of the settings, by the id of their view. */
  static settingsRoutes: Record<string, SettingsEntry> = {};
  /** Shown when the address names no known page. */
  static DEFAULT_ROUTE = '';

  static getSettingsPage(id?: string | null): SettingsEntry | undefined {
    const entry: SettingsEntry | undefined = AppRoutes.settingsRoutes[id ?? ''];
    return entry?.isOffered?.() === false ? undefined : entry;
  }

  static get state() {
    const { routes, settingsRoutes, DEFAULT_ROUTE } = AppRoutes;
    return { routes, settingsRoutes, DEFAULT_ROUTE };
  }
}
