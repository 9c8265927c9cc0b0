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

/** A folder or a file of the device. What fails rejects with `{ code }`. */
export interface ShellEntry {
  /** The address under which the device's other applications find it, URL-encoded. */
  address: string;
  /** A folder or a file in this folder, made where it is missing. */
  getFolder(name: string): Promise<ShellEntry>;
  getFile(name: string): Promise<ShellEntry>;
  /** The content written becomes the whole of the file. */
  createWriter(): Promise<{ write(content: Blob): Promise<void> }>;
  readText(): Promise<string>;
  /** The names of what is in this folder. */
  list?(): Promise<string[]>;
}

/** The device's files. */
export interface ShellFiles {
  /** Addresses of folders: of the application itself, its private data, the storage that the user sees, what the device backs up. */
  folders: { application: string; data: string; external: string; synced: string };
  resolve(address: string): Promise<ShellEntry>;
  /** Offers a file to other applications. */
  share(address: string): Promise<void>;
  /** Opens a file in the device's viewer; without one it rejects with `{ status, message }`. */
  open(address: string, mimeType: string): Promise<void>;
  /** Tells the phone application of an error in what it called back. */
  reportError(message: string): void;
}

/** Messages that reach the device though nobody uses the application. */
export interface ShellPush {
  /** Under which they reach this device. */
  getToken(): Promise<string>;
  hasPermission(): Promise<boolean>;
  /** Asks the user, and tells what he has said. */
  grantPermission(): Promise<boolean>;
  /** Hands over each message that comes while the application is open; what it gives back ends that. */
  onMessageReceived(listener: (message: unknown) => void): () => void;
}

/** What the phone application around the page offers. */
export interface PhoneShell {
  deviceModel: string;
  deviceId: string | null;
  webSheet: WebSheet | null;
  browser: { open(url: string, target: string, options: string): ShellWindow } | null;
  analytics: ShellAnalytics | null;
  files: ShellFiles | null;
  /** Asks for a rating within the application; rejects when the store does not. */
  storeReview: { ask(): Promise<void> } | null;
  /** Hands a link to the device's other applications. */
  share: ((link: { title: string; text?: string; url: string }) => Promise<void>) | null;
  /** Settles when the phone application can be used, also for those who ask late. */
  ready(): Promise<void>;
  /** The text with which the store started the installation ("utm_source=…"), if there is one. */
  installReferrer(): Promise<string | null>;
  push?: ShellPush;
  /** Opens the device's mail with a message that the user sends himself; rejects when there is none. */
  mail?(message: { subject: string; text: string; to: string[]; cc: string[]; files: string[] }): Promise<void>;
}

const ABSENT: PhoneShell = {
  deviceModel: '',
  deviceId: null,
  webSheet: null,
  browser: null,
  analytics: null,
  files: null,
  storeReview: null,
  share: null,
  ready: () => Promise.resolve(),
  installReferrer: () => Promise.resolve(null),
};

/** The phone application around this page; in a browser one that offers nothing. Nobody else touches its bridge. */
export function shell(): PhoneShell {
  return (globalThis as { phoneShell?: PhoneShell }).phoneShell ?? ABSENT;
}
