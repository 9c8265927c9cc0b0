/** Globals that the host page and its loader set before the application starts. */
export interface HostPage {
  /** What `settings.js` says: members of `deployment` in any number, and these. */
  installation?: Record<string, unknown> & {
    /** Where all services answer that have no address of their own. */
    services?: string;
    /** Read by the host page alone. */
    editions?: unknown;
    maker?: Record<string, unknown>;
    features?: Record<string, unknown>;
  };
  /** The page runs inside the phone shell. */
  NATIVE_SHELL?: boolean;
  appDir?: string;
  iconsDir?: string;
  licenseName?: string;
  COOKIE_NAME?: string;
  APP_YEAR?: number | '';
  /** Nobody could be asked for consent: the application starts without any. */
  CONSENT_UNASKED?: boolean;
  /** Version of the application and its label. */
  v?: string;
  v_label?: string;
  build_number?: string;
  CONFIG_DEBUG?: boolean | null;
  /** The year that the consent to the terms of use is given for; `simple` gives its last two digits. */
  _getLicenseYear?: (simple?: boolean) => string;
  /** Settles when the phone application around the page can be used, or has not come. */
  _shellReady?: () => Promise<void>;
  /** The address that led here. */
  referrer?: string;
  /** Tells the visitor on the preloader why there is no application, and offers another try. */
  _explainFailure?: (message: string) => void;
  /** The list in which events wait for the tag manager. */
  dataLayer?: unknown[];
}

/** The host page as the application sees it. */
export const host = globalThis as unknown as HostPage;
