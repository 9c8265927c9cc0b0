import { version } from '../package.json';

export interface ShellAnalytics {
  /** The Huawei store's own service takes events, but knows no consent. */
  kind: 'common' | 'huawei';
  setConsent(consent: Record<string, string>): Promise<void>;
  logEvent(name: string, params: Record<string, unknown>): void;
}

/** What the phone application around the page offers. */
interface PhoneShell {
  webSheet: {
    isAvailable(): Promise<boolean>;
    show(url: string, colors: { bar: string; tint: string }): Promise<void>;
  } | null;
  browser: { open(url: string, target: string, options: string): unknown } | null;
  analytics: ShellAnalytics | null;
  /** Settles when the phone application can be used. */
  ready(): Promise<void>;
}

/** Globals of the page: by them its editions differ, and the application reads them too. */
interface Page {
  /** What this installation has of its own, as `settings.js` says it. */
  installation?: {
    services?: string;
    sites?: { zelvo?: string; forms?: string };
    secure?: { zelvo?: string; forms?: string };
    editions?: Record<string, { site: string; partner: string }>;
    /** Who receives what visitors allow, with the addresses of their policies, by the box that allows it. */
    cookiePartners?: { st_storage?: Record<string, string>; ad_storage?: Record<string, string> };
  };
  /** The page runs inside the phone shell, which says so itself. */
  NATIVE_SHELL?: boolean;
  phoneShell?: PhoneShell;
  /** The flavour, "zelvo" or "brisko", and its icons. */
  appDir: string;
  iconsDir: string;
  /** Under which names the consents to the terms of use and to cookies are kept. */
  licenseName: string;
  COOKIE_NAME: string;
  /** Version and build of the application's script. */
  v?: string;
  build_number?: string;
  /** The inbox edition and the invoicing edition of the forms flavour. */
  eskrzynka?: boolean;
  invoice?: boolean;
  APP_YEAR: number | '';
  COOKIE_PATH: string;
  /** The address that led here. */
  referrer?: string;
  /** Nobody could be asked for consent: the application starts without any. */
  CONSENT_UNASKED?: boolean;
  /** The list in which events wait for the tag manager. */
  dataLayer: unknown[];
}

export const page = window as unknown as Page;

page.appDir ??= 'zelvo';
page.iconsDir ??= 'iconszelvo';
page.licenseName ??= 'licenseAccepted_v2';
page.COOKIE_NAME ??= 'kavel-cookie-28';
page.v ??= version;
page.referrer ??= document.referrer;
page.APP_YEAR = page.appDir === 'zelvo' ? Number(import.meta.env.TAX_YEAR) : '';
page.COOKIE_PATH = './lib/ciastka/ciastkoInfo.html';

/** The address asks for a test run, which nobody answers questions of. */
export const isTesting = () => (location.search + location.hash).includes('testing=1');
