import { readFileSync } from 'node:fs';
import { type BrowserContextOptions, devices, type Page } from 'playwright-core';
import { expect } from 'vitest';
import type { PhoneShell, ShellEntry } from '#util/shell';
import { DEFAULT_DAY } from '../services/options';
import { ANSWERED } from './answered';
import type { Application } from './application';

export type PhoneSystem = 'android' | 'ios';

/** How this phone differs from one that has everything. */
interface PhoneOptions {
  system: PhoneSystem;
  /** Milliseconds after which the bridge stands in the page, and as many again until it can be used. */
  late?: number;
  /** The version in the store, newer than this one. */
  newest?: string;
}

const FOLDERS = { application: 'file:///app', data: 'file:///data', external: 'file:///sd/', synced: 'file:///synced' };

const SYSTEMS: Record<PhoneSystem, BrowserContextOptions> = {
  android: { userAgent: devices['Pixel 7'].userAgent, viewport: { width: 375, height: 700 } },
  ios: { userAgent: devices['iPhone 13'].userAgent, viewport: { width: 390, height: 664 } },
};

/** Stands in for the phone application around the page: what it was asked for, and the files that it keeps. */
export class Phone {
  /** The device's files by their addresses. */
  readonly files = new Map<string, Buffer>();
  /** What the page has asked of the phone, the latest last. */
  readonly calls: [name: string, ...values: unknown[]][] = [];
  page!: Page;

  private constructor(private readonly application: Application) {}

  /** Opens the application as somebody who has answered what is asked at the first start. */
  static async open(application: Application, options: PhoneOptions): Promise<Phone> {
    const phone = new Phone(application);
    phone.page = await application.newPage({
      ...SYSTEMS[options.system],
      hasTouch: true,
      isMobile: true,
    });
    const { page } = phone;
    await page.exposeFunction('askPhone', (name: string, ...values: any[]) => phone.answer(name, values));
    await page.addInitScript(installBridge, { ...options, folders: FOLDERS, answered: ANSWERED });
    await page.context().addCookies([{ name: 'kavel-cookie-28', value: '1', url: application.address }]);
    if (options.newest) {
      const body = `<version android="${options.newest}"/>`;
      await page.route('**/wersja.xml*', (route) => route.fulfill({ body, headers: { 'Access-Control-Allow-Origin': '*' } }));
    }
    await page.clock.install({ time: `${DEFAULT_DAY}T12:00+01:00` });
    await phone.start();
    return phone;
  }

  /** The application is opened, also once more. */
  async start(): Promise<void> {
    await this.page.goto('about:blank');
    await this.page.goto(this.application.address);
    await this.page.locator('#app').waitFor();
  }

  /** What was asked of the phone under a name, each time with its values. */
  asked(name: string): unknown[][] {
    return this.calls.filter(([called]) => called === name).map(([, ...values]) => values);
  }

  /** Waits until the page has asked for something, and gives its values. */
  async waitFor(name: string): Promise<unknown[]> {
    await expect.poll(() => this.calls.map(([called]) => called)).toContain(name);
    return this.asked(name).at(-1)!;
  }

  /** The services are out of reach from now on, or again there; the phone still has what came with the application. */
  async setNetwork(isThere: boolean): Promise<void> {
    const services = `${this.application.servicesAddress}**`;
    if (isThere) await this.page.context().unroute(services);
    else await this.page.context().route(services, (route) => route.abort('internetdisconnected'));
  }

  /** The device's Back: it leaves the application where the page has nothing to go back to. */
  async pressBack(): Promise<void> {
    await this.page.evaluate(() => history.back());
  }

  /** Another application comes to the front. */
  async putAway(): Promise<void> {
    await this.page.evaluate(() => {
      Object.defineProperty(document, 'hidden', { value: true });
      document.dispatchEvent(new Event('visibilitychange'));
    });
  }

  private answer(name: string, values: any[]): unknown {
    if (name === 'read') return this.read(values[0]);
    if (name === 'write') {
      const [address, content] = values;
      this.files.set(address, Buffer.from(content, 'base64'));
      return null;
    }
    if (name === 'list') {
      const folder = `${values[0].replace(/\/$/, '')}/`;
      return [...this.files.keys()].flatMap((address) => (address.startsWith(folder) ? address.slice(folder.length) : []));
    }
    this.calls.push([name, ...values]);
    return null;
  }

  private read(address: string): string | null {
    const inPackage = `${FOLDERS.application}/www/`;
    if (!address.startsWith(inPackage)) return this.files.get(address)?.toString() ?? null;
    try {
      return readFileSync(`dist/app/${address.slice(inPackage.length)}`, 'utf8');
    } catch {
      return null;
    }
  }
}

interface Bridge extends PhoneOptions {
  folders: typeof FOLDERS;
  answered: typeof ANSWERED;
}

/** Runs in the page, before anything else does. */
function installBridge({ answered, folders, late = 0, system }: Bridge): void {
  if (self !== top || location.href === 'about:blank') return;
  Object.assign(localStorage, answered);
  localStorage.setItem('kavel-cookie-28', '1');
  const ask = (globalThis as any).askPhone as (name: string, ...values: unknown[]) => Promise<any>;
  const tell = async (name: string, ...values: unknown[]) => void (await ask(name, ...values));
  const encode = async (content: Blob) => {
    const bytes = new Uint8Array(await content.arrayBuffer());
    return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
  };
  const entryAt = (path: string): ShellEntry => {
    const child = async (name: string) => entryAt(`${path.replace(/\/$/, '')}/${name}`);
    return {
      address: encodeURI(path),
      getFolder: child,
      getFile: child,
      createWriter: async () => ({ write: async (content) => tell('write', path, await encode(content)) }),
      readText: async () => {
        const text = await ask('read', path);
        if (text === null) throw { code: 1 };
        return text;
      },
      list: () => ask('list', path),
    };
  };
  const isIOS = system === 'ios';
  const bridge: PhoneShell = {
    deviceModel: isIOS ? 'iPhone14,5' : 'Pixel 7',
    deviceId: 'device-1',
    webSheet: isIOS ? { isAvailable: async () => true, show: (url) => tell('web sheet', url) } : null,
    browser: {
      open: (url, target) => {
        void tell('browser', url, target);
        return { onLoaded: () => {}, runScript: () => {} };
      },
    },
    analytics: {
      kind: 'common',
      setConsent: (consent) => tell('consent', consent),
      setUserId: () => {},
      logEvent: (event) => void tell('event', event),
    },
    files: {
      folders,
      resolve: async (address) => entryAt(decodeURI(address)),
      share: (address) => tell('share', address),
      open: (address, mimeType) => tell('view', address, mimeType),
      reportError: (message) => void tell('error', message),
    },
    storeReview: { ask: () => tell('review') },
    share: (link) => tell('share link', link.url),
    ready: () => new Promise((resolve) => setTimeout(resolve, late)),
    installReferrer: async () => (isIOS ? null : 'utm_source=partner-sklep'),
    mail: ({ subject }) => tell('mail', subject),
    push: {
      getToken: async () => 'push-token-1',
      hasPermission: async () => false,
      grantPermission: async () => true,
      onMessageReceived: () => () => {},
    },
  };
  if (isIOS) Object.defineProperty(navigator, 'platform', { value: 'iPhone' });
  Object.assign(globalThis, { NATIVE_SHELL: true, open: (url: string) => void tell('window', url) });
  setTimeout(() => Object.assign(globalThis, { phoneShell: bridge }), late);
}
