/** A page of its own, shown over the application by the phone. */
export interface WebSheet {
  isAvailable(): Promise<boolean>;
  /** Shows the address; the promise settles when the sheet has closed or could not open it. */
  show(url: string, colors: { bar: string; tint: string }): Promise<void>;
}

/** A window of the browser inside the phone application. */
export interface ShellWindow {
  onLoaded(listener: () => void): void;
  runScript(code: string): void;
}

/** Measuring by the phone application, in place of the tag manager of a browser. */
export interface ShellAnalytics {
  /** The Huawei store's own service takes events, but knows no consent. */
  kind: 'common' | 'huawei';
  setConsent(consent: Record<string, string>): Promise<void>;
  setUserId(id: string): void;
  logEvent(name: string, params: Record<string, unknown>): void;
}

/** What the phone application around the page offers. */
export interface PhoneShell {
  deviceModel: string;
  deviceId: string | null;
  webSheet: WebSheet | null;
  browser: { open(url: string, target: string, options: string): ShellWindow } | null;
  analytics: ShellAnalytics | null;
  /** Settles when the phone application can be used, also for those who ask late. */
  ready(): Promise<void>;
  /** The text with which the store started the installation ("utm_source=…"), if there is one. */
  installReferrer(): Promise<string | null>;
  /** Keeps a file where the user finds it; without this the browser's own download serves. */
  saveFile?(file: File): Promise<void>;
  /** Reads a text file of the application's own package. */
  readFile(path: string): Promise<string>;
}

const ABSENT: PhoneShell = {
  deviceModel: '',
  deviceId: null,
  webSheet: null,
  browser: null,
  analytics: null,
  ready: () => Promise.resolve(),
  installReferrer: () => Promise.resolve(null),
  readFile: (path) => Promise.reject(new Error(`No phone application to read ${path}`)),
};

/** The phone application around this page; in a browser one that offers nothing. Nobody else touches its bridge. */
export function shell(): PhoneShell {
  return (globalThis as { phoneShell?: PhoneShell }).phoneShell ?? ABSENT;
}
