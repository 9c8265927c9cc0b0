import { updateConsent } from './analytics';
import { _showCookiesPolicy } from './loader';
import { isTesting, page } from './page';
import { pause } from './shell';

const YEAR = 365 * 24 * 60 * 60 * 1000;
const TIME_LIMIT = 5000;
/** When the application has started. */
const LATER = 3000;

/** The phone shell of iOS keeps no cookies. */
const keepsInStorage =
  page.NATIVE_SHELL &&
  (/^(iPhone|iPad|iPod)/.test(navigator.platform) || (navigator.userAgent.includes('Mac') && 'ontouchend' in document));

/** Asks the visitor once a year what may be stored, and tells everybody what was chosen. */
export class Consent {
  private readonly expires = new Date(Date.now() + YEAR);
  /** The logo of this page, which goes once the application has started. */
  private readonly logo = document.querySelector<HTMLImageElement>('#preloader-logotype');

  /** Tells at once what is known, then fetches the dialog and shows it when nothing was chosen yet. */
  async start(): Promise<void> {
    const cookieExist = this.checkCookieExist(page.COOKIE_NAME, '1');
    const detail = {
      cookieExist,
      adStorageExist: this.checkCookieExist('ad_storage', 'true'),
      stStorageExist: this.checkCookieExist('analytics_storage', 'true'),
    };
    document.dispatchEvent(new CustomEvent('cookie_exist', { detail }));

    let isAsked = false;
    const asked = new Promise<void>((resolve) => {
      const ask = () => {
        isAsked = true;
        resolve();
      };
      changeButton()?.addEventListener('click', ask, { once: true });
    });
    // Whoever has chosen needs the dialog only to change his mind.
    if (cookieExist) await Promise.race([asked, pause(LATER)]);
    const container = (await fetchDialog()) ?? (await fetchDialog());
    if (container) {
      this.bindDialog(document.body.appendChild(container), !cookieExist && !isTesting());
      if (isAsked) changeButton()!.click();
    } else if (!cookieExist) {
      // Nobody can be asked: the application starts without any consent, and the next visit asks again.
      page.CONSENT_UNASKED = true;
      announce();
    }
  }

  checkCookieExist(name: string, value: string): boolean {
    if (keepsInStorage) return localStorage.getItem(name) === value;
    return document.cookie.split('; ').includes(`${name}=${value}`);
  }

  setCookie(name: string, value: string, expires: Date): void {
    if (keepsInStorage) localStorage.setItem(name, value);
    // biome-ignore lint/suspicious/noDocumentCookie: the cookie store's own interface is missing in many browsers
    else document.cookie = `${name}=${value}; expires=${expires.toUTCString()}; path=/`;
  }

  private bindDialog(container: HTMLElement, isOpen: boolean): void {
    const find = <E extends HTMLElement>(selector: string) => container.querySelector<E>(selector)!;
    const modal = find('#cookiemodal');
    const description = find('.cookie-desc');
    const form = find('.cookie-form');
    const statistics = find<HTMLInputElement>('#st_storage');
    const advertising = find<HTMLInputElement>('#ad_storage');
    if (this.logo) Object.assign(find('#cookie-logo'), { src: this.logo.src, alt: this.logo.alt });

    // The application tells of what has another kind: until then the page does without it.
    for (const box of ['st_storage', 'ad_storage'] as const) {
      const partners = page.installation?.cookiePartners?.[box];
      if (!partners) continue;
      const list = find(`#${box}_partners`);
      list.hidden = false;
      for (const [textContent, href] of Object.entries(partners)) {
        list.append(' ', Object.assign(document.createElement('a'), { href, target: '_blank', textContent }));
      }
    }

    const show = (view: HTMLElement) => {
      description.hidden = view !== description;
      form.hidden = view !== form;
      view.querySelector<HTMLElement>('.cookie-accept')!.focus();
    };
    const open = (view: HTMLElement) => {
      statistics.checked = this.checkCookieExist('analytics_storage', 'true');
      advertising.checked = this.checkCookieExist('ad_storage', 'true');
      modal.hidden = false;
      show(view);
    };
    /** Who has chosen before may leave it at that. */
    const goBack = () => {
      if (this.checkCookieExist(page.COOKIE_NAME, '1')) modal.hidden = true;
      else show(description);
    };
    const accept = () => {
      this.accept(advertising.checked, statistics.checked);
      modal.hidden = true;
    };
    const acceptAll = () => {
      advertising.checked = statistics.checked = true;
      accept();
    };

    const actions: Record<string, () => void> = {
      'cookie-policy': _showCookiesPolicy,
      'cookie-change-desc': () => show(form),
      'cookie-change-form': goBack,
      'cookie-accepted-all': acceptAll,
      'cookie-accepted-form-all': acceptAll,
      'cookie-accepted-form': accept,
    };
    for (const [id, action] of Object.entries(actions)) find(`#${id}`).onclick = action;
    for (const heading of container.querySelectorAll<HTMLElement>('.cookieDescTitile')) {
      heading.onclick = () => heading.setAttribute('aria-expanded', String(!heading.classList.toggle('collapsed')));
    }
    changeButton()?.addEventListener('click', () => open(form));
    if (isOpen) open(description);
  }

  private accept(advertising: boolean, statistics: boolean): void {
    const values = {
      [page.COOKIE_NAME]: '1',
      ad_storage: advertising,
      ad_personalization: advertising,
      ad_user_data: advertising,
      analytics_storage: statistics,
    };
    for (const [name, value] of Object.entries(values)) this.setCookie(name, String(value), this.expires);
    updateConsent(advertising, statistics);
    announce();
  }
}

/** Opens the dialog again: the application's settings press it. */
const changeButton = () => document.getElementById('cookiemodal_show');

/** The dialog, or nothing when another page or none answers for it. */
async function fetchDialog(): Promise<HTMLElement | null> {
  const abort = new AbortController();
  const limit = setTimeout(() => abort.abort(), TIME_LIMIT);
  try {
    const answer = await fetch(page.COOKIE_PATH, { signal: abort.signal });
    const markup = new DOMParser().parseFromString(await answer.text(), 'text/html');
    return markup.getElementById('ciastka-container');
  } catch (error) {
    console.warn('consent', error);
    return null;
  } finally {
    clearTimeout(limit);
  }
}

function announce(): void {
  document.dispatchEvent(new CustomEvent('cookie_update', { detail: 'cookie update' }));
}
