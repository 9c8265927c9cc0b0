import { AppController } from '#actions/AppController';
import { Utils } from '#actions/Utils';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Stats } from '#log/Stats';
import { Config } from '#settings/Config';
import { Views } from '#settings/Views';
import { BrowserUtil } from '#util/BrowserUtil';
import { UIDUtil } from '#util/UIDUtil';
import { AppRoutes, type RouteEntry } from './AppRoutes';
import { HasherUtil } from './HasherUtil';

/** A visit of a page: two visits of one route have different `uid`s. */
export interface PageEntry extends RouteEntry {
  url: string;
  uid: string;
  props: Record<string, any>;
}

/** Turns the address hash into the current page and announces every change on the bus. */
export class AppRouter {
  static currentPage: PageEntry | null = null;
  static currentRoute: string | null = null;
  /** The route with its query. */
  static currentFullRoute: string | null = null;
  static currentHash = '';
  /** May refuse a route, and lead elsewhere itself. */
  static validateHashChange: ((route: string) => boolean) | null = null;

  /** What the window is called before a page gives it its own name. */
  private static _hostTitle?: string;

  /** Shows the page that the address names and follows the address from then on. */
  static start(): void {
    HasherUtil.start(AppRouter._hashChange);
  }

  /** Goes to a route; requests that end with the page are cut off. */
  static routerPush(route = '', force = true, toLowerCase = false, newWindow = false): void {
    AppController.unregisterAllAbortControllers();
    const formatted = BrowserUtil.formatRoute(route, toLowerCase);
    if (newWindow && !Config.NATIVE_SHELL) Utils.navigateToURL(`${location.origin}${location.pathname}#/${formatted}`, '_blank');
    else if (force && formatted === HasherUtil.getHash()) AppRouter._hashChange(formatted);
    else HasherUtil.setHash(formatted);
  }

  /** Goes to a route in place of the present one: Back does not return to it. */
  static routerReplace(route = ''): void {
    HasherUtil.replaceHash(route);
  }

  static setHash(hash: string): void {
    HasherUtil.setHash(hash);
  }

  static getHash(): string {
    return HasherUtil.getHash();
  }

  /** Gives the address another query; empty values are left out. */
  static routerReplaceQueryParams(params: Record<string, unknown>): void {
    const hash = HasherUtil.getHash();
    const changed = hash.split('?')[0] + BrowserUtil.formatQueryParams(params);
    if (changed !== hash) AppRouter.routerReplace(changed);
  }

  /** Sets one parameter of the query, whose value is written as it comes; an empty one removes it. */
  static routerReplaceQueryParam(key: string, value: unknown): void {
    const params = { ...BrowserUtil.getQueryParams(), [key]: value };
    AppRouter.routerReplace(`${AppRouter.currentRoute ?? ''}${BrowserUtil.formatQueryParams(params, false)}`);
  }

  /** Announces the title of the page, and whether the page has unsaved changes. */
  static setPageTitle(title = '', changed = false): void {
    announce(AppEvent.APP_PAGE_TITLE_CHANGE, { title, changed });
    if (Config.isBrisko()) {
      document.title = `${Config.DISPLAY_APP_NAME} - ${title || 'formalności wypełnione'}`;
    } else {
      AppRouter._hostTitle ??= document.title;
      document.title = title ? `${title} | ${AppRouter._hostTitle}` : AppRouter._hostTitle;
    }
  }

  static isCurrentPage(uid: string): boolean {
    return AppRouter.currentPage?.uid === uid;
  }

  /** Whether the current route contains the text, or one of the texts. */
  static includesView(views: string | string[]): boolean {
    return [views].flat().some((view) => AppRouter.currentRoute?.includes(view));
  }

  static hasPage(route: string): boolean {
    return findEntry(route) !== undefined;
  }

  /** The paths of all routes, under names such as "O_PROGRAMIE". */
  static generateToolbarRoutes(routes: Record<string, unknown>): Record<string, string> {
    const paths = Object.keys(routes).map((key) => [key.toUpperCase().replaceAll('-', '_'), `/${key}`]);
    return { HOME: '', ...Object.fromEntries(paths) };
  }

  private static _hashChange(hash: string): void {
    let route = HasherUtil.getCurrentRoute();
    if (AppRouter.validateHashChange && !AppRouter.validateHashChange(route)) return;

    const newFullRoute = HasherUtil.getCurrentRoute(true);
    const oldFullRoute = AppRouter.currentFullRoute;
    if (newFullRoute !== oldFullRoute) {
      Stats.trackAppview(`#${newFullRoute}`);
      AppRouter.currentFullRoute = newFullRoute;
      AppRouter.currentHash = hash;
      announce(AppEvent.APP_FULL_ROUTE_CHANGE, { oldFullRoute, newFullRoute, newHash: hash });
    }
    if (route === AppRouter.currentRoute) return;

    let entry = findEntry(route);
    if (!entry) {
      // On a phone "deklaracje" is the start page itself, and menus still point to it.
      if (route !== Views.MOJE_DEKLARACJE) console.warn(`route not found: ${route}`);
      route = AppRoutes.DEFAULT_ROUTE;
      AppRouter.routerReplace(route);
      entry = findEntry(route);
    }
    // The frame adds to a page's properties; the route keeps its own as they are.
    AppRouter.currentPage = { ...entry, url: route, uid: UIDUtil.createUID(), props: { ...entry?.props } };
    AppRouter.currentRoute = route;
    announce(AppEvent.APP_PAGE_CHANGE, AppRouter.currentPage);
    announce(AppEvent.APP_ROUTE_CHANGE, route);
    AppRouter.setPageTitle(entry?.label);
  }
}

function announce(type: string, payload: unknown): void {
  AppDispatcher.dispatchEvent(new AppEvent(type, AppRouter, payload));
}

/** The page of a route. Where a wizard owns the part before the first "/", only its steps count. */
function findEntry(route: string): RouteEntry | undefined {
  const [prefix] = route.split('/');
  const group = own(AppRoutes.routes, `${prefix}/`);
  if (group && 'routes' in group) return own(group.routes, route.slice(route.indexOf('/') + 1));
  return own(AppRoutes.routes, route) as RouteEntry | undefined;
}

/** An address may name "constructor". */
function own<V>(table: Record<string, V>, name: string): V | undefined {
  return Object.hasOwn(table, name) ? table[name] : undefined;
}
