import { formatQuery } from './formatQuery';
import { agentNames, deviceKind, deviceName, isWindowsPhone, orientation, osName } from './platform';
import { StringUtil } from './StringUtil';

/** Parameters of an address; a name given more than once has all its values. */
export type QueryParams = Record<string, string | string[]>;

/** What the user agent tells of the browser. */
export interface BrowserProps {
  browser: string;
  os: string;
  platform: string;
  engine: string;
}

export interface CookieOptions {
  path?: string;
  domain?: string;
  /** How long the cookie lives, in seconds; without it until the browser closes. */
  maxAge?: number;
}

/** Browsers by what only their user agents hold: most of them also name the browsers further down. */
const BROWSERS: [name: string, pattern: RegExp][] = [
  ['Microsoft Edge', /\bEdg(e|A|iOS)?\//],
  ['Opera', /\b(OPR|OPiOS|Opera)\b/],
  ['Internet Explorer', /\b(MSIE|Trident)\b/],
  ['Firefox', /\b(Firefox|FxiOS)\//],
  ['Samsung Internet', /\bSamsungBrowser\//],
  ['Chrome', /(Chrome|CriOS)\//],
  ['Safari', /\bSafari\//],
];

const ENGINES: [name: string, pattern: RegExp][] = [
  ['EdgeHTML', /\bEdge\//],
  ['Trident', /\b(MSIE|Trident)\b/],
  ['Blink', /Chrome\//],
  ['WebKit', /\bAppleWebKit\//],
  ['Gecko', /\bGecko\//],
];

/** The browser in which the application runs, the address of its page, scrolling, the clipboard and cookies. */
export class BrowserUtil {
  static BROWSER_NAME = '';
  static BROWSER_PROPS: BrowserProps | null = null;
  static BROWSER_CHROME = false;
  static BROWSER_FIREFOX = false;
  static BROWSER_IE = false;
  /** Edge, old or new. */
  static BROWSER_EDGE = false;
  /** The engine of the new Edge, which Chrome and Opera share. */
  static BROWSER_EDGE_CHROMIUM = false;
  static BROWSER_OPERA = false;
  static BROWSER_SAFARI = false;
  static DEVICE_VENDOR_LG: string | null = null;
  static IS_LOCALHOST = false;
  static DEVICE_TYPE: string | null = null;
  static IS_IOS = false;
  static IS_IPHONE = false;
  static IS_ANDROID = false;
  static IS_WINDOWS_PHONE = false;
  static NAVIGATOR_PLATFORM = '';
  static NAVIGATOR_USERAGENT = '';
  static NAVIGATOR_LOCATION = '';
  static WINDOW_INITIAL_W = 0;
  static WINDOW_INITIAL_H = 0;

  private static _scrolling = 0;

  /** Learns the browser, the device and the window as they are at the start. */
  static init(): void {
    const agent = navigator.userAgent;
    const browser = firstMatch(BROWSERS, agent);
    const engine = firstMatch(ENGINES, agent);
    BrowserUtil.BROWSER_NAME = browser;
    BrowserUtil.BROWSER_PROPS = { browser, os: osName(), platform: deviceKind(), engine };
    BrowserUtil.BROWSER_CHROME = browser === 'Chrome';
    BrowserUtil.BROWSER_FIREFOX = browser === 'Firefox';
    BrowserUtil.BROWSER_IE = browser === 'Internet Explorer';
    BrowserUtil.BROWSER_EDGE = browser === 'Microsoft Edge';
    BrowserUtil.BROWSER_EDGE_CHROMIUM = engine === 'Blink';
    BrowserUtil.BROWSER_OPERA = browser === 'Opera';
    BrowserUtil.BROWSER_SAFARI = browser === 'Safari';
    BrowserUtil.DEVICE_VENDOR_LG = /LG/i.exec(agent)?.[0] ?? null;
    BrowserUtil.IS_LOCALHOST = ['localhost', '127.0.0.1'].includes(location.hostname) || location.protocol === 'file:';
    BrowserUtil.DEVICE_TYPE = deviceName();
    BrowserUtil.IS_IPHONE = agentNames('iPhone');
    BrowserUtil.IS_IOS = agentNames('iPad') || BrowserUtil.IS_IPHONE;
    BrowserUtil.IS_ANDROID = agentNames('Android');
    BrowserUtil.IS_WINDOWS_PHONE = isWindowsPhone();
    BrowserUtil.NAVIGATOR_PLATFORM = navigator.platform;
    BrowserUtil.NAVIGATOR_USERAGENT = agent;
    BrowserUtil.NAVIGATOR_LOCATION = location.href;
    BrowserUtil.WINDOW_INITIAL_W = window.innerWidth;
    BrowserUtil.WINDOW_INITIAL_H = window.innerHeight;
  }

  /** Whether the browser is Internet Explorer or the old Edge. */
  static isEdgeOrIE(): boolean {
    return !BrowserUtil.BROWSER_EDGE_CHROMIUM && (BrowserUtil.BROWSER_IE || BrowserUtil.BROWSER_EDGE);
  }

  /** Whether the page was opened by the redirection away from Internet Explorer. */
  static isRedirectedFromIE(): boolean {
    return location.href.includes('redirected');
  }

  /** Whether the browser is one whose storage does not last, so that records of the drive stay in memory. */
  static browsersCloudLocalStorageUnavailable(): boolean {
    return BrowserUtil.BROWSER_SAFARI;
  }

  /** Makes a part of a route of a title. */
  static formatRoute(text: string | null | undefined, lowerCase = false): string {
    const route = StringUtil.clearDiactricts(text).replace(/[ ,]/g, '-');
    return lowerCase ? route.toLowerCase() : route;
  }

  /** The parameters of the hash part (or of the given text) and, when asked, those of the address over them. */
  static getQueryParams(query = false, hash = true, text?: string | null): QueryParams {
    const params: QueryParams = Object.create(null);
    if (hash) {
      const part = text || location.hash.slice(1);
      for (const piece of (part.includes('?') ? part.split('?')[1] : part).split('&')) {
        const [name, value] = piece.split('=');
        if (name && value !== undefined) params[name] = value;
      }
    }
    return query ? Object.assign(params, BrowserUtil.getQueryString()) : params;
  }

  /** The parameters of the address; one without a value reads "true". */
  static getQueryString(): QueryParams {
    const params: QueryParams = Object.create(null);
    for (const piece of location.search.slice(1).split('&')) {
      const [name, text] = piece.split('=');
      if (!name) continue;
      const value = text === undefined ? 'true' : decode(text);
      params[name] = name in params ? [params[name], value].flat() : value;
    }
    return params;
  }

  /** Writes parameters as the query of an address. */
  static formatQueryParams(params: Record<string, unknown>, encode = true): string {
    return formatQuery(
      Object.entries(params).filter(([, value]) => value),
      encode,
    );
  }

  /** How the window lies now. */
  static screenOrientation(): 'landscape' | 'portrait' {
    return orientation();
  }

  /** Whether an on-screen keyboard seems to take a part of the window. */
  static isShowingKeyboard(): boolean {
    return window.innerHeight < BrowserUtil.WINDOW_INITIAL_H - 50;
  }

  /** Scrolls the element of that id to its end. */
  static scrollBottom(id: string): void {
    const element = document.getElementById(id);
    if (element) element.scrollTop = element.scrollHeight;
  }

  /** Scrolls the container (by default the one that positions the element) to the element, or to its own top. */
  static scrollToElement(element: HTMLElement, animate = true, top = false, container?: Element | null): void {
    const box = container ?? element.offsetParent;
    if (!box) return;
    // The body positions what nothing else does, but it is the page that scrolls.
    const scroller = box === document.body ? (document.scrollingElement ?? box) : box;
    const start = scroller.scrollTop;
    const target = top ? 0 : element.offsetTop - 5;
    const duration = animate ? Math.abs(element.offsetTop - start) / 2 : 0;
    const begin = performance.now();
    const step = () => {
      const part = duration ? Math.min((performance.now() - begin) / duration, 1) : 1;
      scroller.scrollTop = start + (target - start) * part * (2 - part);
      if (part < 1) BrowserUtil._scrolling = requestAnimationFrame(step);
    };
    cancelAnimationFrame(BrowserUtil._scrolling);
    step();
  }

  /** Copies the text to the clipboard and tells whether that worked. */
  static async copyToClipboard(text: string): Promise<boolean> {
    try {
      await navigator.clipboard.writeText(text);
      return true;
    } catch (error) {
      // What people copy (names, identifiers, accounts) stays out of the log.
      console.error('BrowserUtil.copyToClipboard', error);
      return false;
    }
  }

  /** The host without scheme, "www." and path; its last two labels unless all are asked for. */
  static getDomain(host: string, full = false): string {
    const name = host
      .replace(/^https?:\/\//i, '')
      .replace(/^www\./i, '')
      .split('/')[0];
    return full ? name : name.split('.').slice(-2).join('.');
  }

  /** Reads a cookie; undefined when there is none of that name. */
  static getCookie(name: string): string | undefined {
    const start = `${encodeURIComponent(name)}=`;
    const entry = document.cookie.split('; ').find((cookie) => cookie.startsWith(start));
    return entry && decode(entry.slice(start.length));
  }

  /** Sets a cookie. */
  static setCookie(name: string, value: string, { path, domain, maxAge }: CookieOptions = {}): void {
    const parts = [`${encodeURIComponent(name)}=${encodeURIComponent(value)}`];
    if (path) parts.push(`path=${path}`);
    if (domain) parts.push(`domain=${domain}`);
    if (maxAge !== undefined) parts.push(`max-age=${maxAge}`);
    // biome-ignore lint/suspicious/noDocumentCookie: the cookie store is missing in many web views
    document.cookie = parts.join('; ');
  }

  /** Removes a cookie; path and domain have to be those with which it was set. */
  static removeCookie(name: string, path?: string, domain?: string): void {
    BrowserUtil.setCookie(name, '', { path, domain, maxAge: 0 });
  }

  static getHostname(): string {
    return location.hostname;
  }

  static getPathname(): string {
    return location.pathname;
  }

  /** Names and versions of the browser's plug-ins, for the log. */
  static getBrowserPlugins(): string[] {
    return Array.from(navigator.plugins, ({ name, version }: Plugin & { version?: string }) =>
      version ? `${name} ${version}` : name,
    );
  }
}

function firstMatch(table: [name: string, pattern: RegExp][], agent: string): string {
  return table.find(([, pattern]) => pattern.test(agent))?.[0] ?? '';
}

/** Text with a broken escape comes through as written. */
function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
