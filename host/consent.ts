import { isTesting, page } from './page';

const YEAR = 365 * 24 * 60 * 60 * 1000;
const DIALOG_IDS = ['cookie-accepted-all', 'cookie-accepted-form-all', 'cookie-accepted-form'];

/** The phone shell of iOS keeps no cookies. */
const keepsInStorage = Boolean(
  page.NATIVE_SHELL &&
    (/iPhone|iPad|iPod/.test(navigator.platform) || (navigator.userAgent.includes('Mac') && 'ontouchend' in document)),
);

/** Asks the visitor once a year what may be stored, and tells everybody what he chose. */
export class Consent {
  private readonly expires = new Date(Date.now() + YEAR).toUTCString();

  /** Tells at once what is known, then fetches the dialog and shows it when nothing was chosen yet. */
  async start(): Promise<void> {
    const cookieExist = this.checkCookieExist(page.COOKIE_NAME, '1');
    const detail = {
      cookieExist,
      adStorageExist: this.checkCookieExist('ad_storage', 'true'),
      stStorageExist: this.checkCookieExist('analytics_storage', 'true'),
    };
    document.dispatchEvent(new CustomEvent('cookie_exist', { detail }));
    const markup = await this.fetchDialog();
    if (markup) this.addDialog(markup, !cookieExist && !isTesting());
    // Nobody can be asked: the application starts without any consent and asks another time.
    else if (!cookieExist) announce();
  }

  checkCookieExist(name: string, value: string): boolean {
    if (keepsInStorage) return localStorage.getItem(name) === value;
    return document.cookie.split('; ').includes(`${name}=${value}`);
  }

  setCookie(name: string, value: string, expires: string): void {
    if (keepsInStorage) localStorage.setItem(name, value);
    // biome-ignore lint/suspicious/noDocumentCookie: the cookie store's own interface is missing in many browsers
    else document.cookie = `${name}=${value}; expires=${expires}; path=/`;
  }

  private async fetchDialog(): Promise<string | null> {
    for (let attempt = 0; attempt < 2; attempt++) {
      try {
        const answer = await fetch(page.COOKIE_PATH);
        const text = await answer.text();
        if (answer.ok && text.includes('cookiemodal')) return text;
      } catch (error) {
        console.warn('consent', error);
      }
    }
    return null;
  }

  private addDialog(markup: string, isOpen: boolean): void {
    const holder = document.createElement('template');
    holder.innerHTML = markup;
    document.body.append(holder.content);
    const find = <E extends HTMLElement>(selector: string) => document.querySelector<E>(`#cookiemodal ${selector}`)!;
    const modal = document.getElementById('cookiemodal')!;
    const statistics = find<HTMLInputElement>('#st_storage');
    const advertising = find<HTMLInputElement>('#ad_storage');
    const onClick = (id: string, action: () => void) => find(`#${id}`).addEventListener('click', action);

    const showForm = (shown: boolean) => {
      find('.cookie-desc').hidden = shown;
      find('.cookie-form').hidden = !shown;
    };
    const open = () => {
      modal.hidden = false;
      (modal.querySelector('section:not([hidden]) footer button:last-child') as HTMLElement | null)?.focus();
    };
    find<HTMLImageElement>('#cookie-logo').src = './images/preload_logo.svg';
    statistics.checked = this.checkCookieExist('analytics_storage', 'true');
    advertising.checked = this.checkCookieExist('ad_storage', 'true');
    for (const heading of modal.querySelectorAll('.cookieDescTitile')) {
      heading.addEventListener('click', () => heading.classList.toggle('collapsed'));
    }
    onClick('cookie-policy', () => (page as any)._showCookiesPolicy());
    onClick('cookie-change-desc', () => showForm(true));
    onClick('cookie-change-form', () => showForm(false));
    for (const id of DIALOG_IDS) {
      onClick(id, () => {
        if (id.endsWith('-all')) statistics.checked = advertising.checked = true;
        this.accept(statistics.checked, advertising.checked);
        modal.hidden = true;
      });
    }
    document.getElementById('cookiemodal_show')?.addEventListener('click', () => {
      showForm(true);
      open();
    });
    modal.hidden = !isOpen;
    if (isOpen) open();
  }

  private accept(statistics: boolean, advertising: boolean): void {
    const values = {
      [page.COOKIE_NAME]: '1',
      ad_storage: advertising,
      ad_personalization: advertising,
      ad_user_data: advertising,
      analytics_storage: statistics,
    };
    for (const [name, value] of Object.entries(values)) this.setCookie(name, String(value), this.expires);
    passOn(statistics, advertising);
    announce();
  }
}

function announce(): void {
  document.dispatchEvent(new CustomEvent('cookie_update', { detail: 'cookie update' }));
}

/** Tells the tag manager, or the phone's own statistics, what may be stored from now on. */
function passOn(statistics: boolean, advertising: boolean): void {
  const ad = advertising ? 'granted' : 'denied';
  const consent = {
    ad_storage: ad,
    ad_personalization: ad,
    ad_user_data: ad,
    analytics_storage: statistics ? 'granted' : 'denied',
  };
  if (!page.NATIVE_SHELL) {
    command('consent', 'update', consent);
    command('set', 'ads_data_redaction', !advertising);
    page.dataLayer.push({ event: 'cookie_consent_update' });
    return;
  }
  const plugin = page.phoneShell?.analytics;
  if (!plugin) {
    console.error('consent', 'no statistics plugin');
  } else if (plugin.kind === 'huawei') {
    console.log('consent', 'this store knows no consent');
  } else {
    plugin
      .setConsent(Object.fromEntries(Object.entries(consent).map((entry) => entry.map((text) => text.toUpperCase()))))
      .then(() => plugin.logEvent('cookie_consent_update', {}))
      .catch((error) => console.error('consent', error));
  }
}

function command(..._parts: unknown[]): void {
  // biome-ignore lint/complexity/noArguments: the tag manager knows a command by this very kind of object.
  page.dataLayer.push(arguments);
}
