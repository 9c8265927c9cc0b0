import drive from './images/drive.svg';
import people from './images/people.svg';
import rating from './images/rating.svg';
import security from './images/security.svg';
import { isTesting, page } from './page';
import { settings } from './settings';

const WAIT_WITHOUT_CONSENT = 2000;
const WAIT_BEFORE_SECOND_TRY = 1000;

const isPitEdition = page.appDir === 'zelvo';
const site = isPitEdition ? settings.sites.zelvo : settings.sites.forms;
const { partners } = settings;
const formsPartner = page.invoice ? partners.invoice : page.eskrzynka ? partners.inbox : partners.forms;
const partner = isPitEdition ? partners.zelvo : formsPartner;

/** Loads the application once it is known whether the visitor has chosen about cookies. */
export function startLoader(): void {
  Object.assign(page, { _getLicenseYear: getLicenseYear, _navigateToURL: navigateToURL, _showCookiesPolicy: showCookiesPolicy });
  addEventListener('load', () => {
    page.BODY_LOADED = true;
  });
  const start = (event: Event) => {
    showPreloader();
    const { cookieExist } = (event as CustomEvent<{ cookieExist: boolean }>).detail;
    if (cookieExist || isTesting()) loadApplication();
    else setTimeout(loadApplication, WAIT_WITHOUT_CONSENT);
  };
  document.addEventListener('cookie_exist', start, { once: true });
}

function showPreloader(): void {
  const images: Record<string, string> = {
    'preloader-dots': './images/preloader.gif',
    'preloader-star': './images/android-star.png',
    'preloader-logotype': './images/preload_logo.svg',
    'preloader-img1': people,
    'preloader-img2': rating,
    'preloader-img3': drive,
    'preloader-img4': security,
  };
  if (isPitEdition) {
    for (const [id, source] of Object.entries(images)) document.getElementById(id)?.setAttribute('src', source);
  }
  document.getElementById('preloader-wrapper')?.removeAttribute('hidden');
}

/** Adds the application's script; after a failure once more, and then the visitor is told. */
function loadApplication(): void {
  const version = page.v ? `?v=${page.v}${page.build_number ? `_${page.build_number}` : ''}` : '';
  addScript(`./zelvo.js${version}`, () => {
    sendErrorAnalytics(false);
    setTimeout(() => {
      // Under its old address a failed module stays failed.
      addScript(`./zelvo.js${version || '?'}&again=1`, () => {
        sendErrorAnalytics(true);
        explainFailure();
      });
    }, WAIT_BEFORE_SECOND_TRY);
  });
}

function addScript(url: string, onError: () => void): void {
  const script = document.createElement('script');
  Object.assign(script, { type: 'module', src: url, onerror: onError });
  document.body.append(script);
}

function sendErrorAnalytics(final: boolean): void {
  fetch(`/${page.appDir ? 'pit-online' : 'online'}/&errorMainJS&final=${final}`).catch(() => {});
}

function explainFailure(): void {
  const content = document.getElementById('preloader-content');
  if (!content) return;
  const message = document.createElement('p');
  message.setAttribute('role', 'alert');
  message.textContent = 'Nie udało się wczytać aplikacji. Sprawdź połączenie z internetem i spróbuj ponownie.';
  const button = document.createElement('button');
  Object.assign(button, {
    type: 'button',
    className: 'preloader-again',
    textContent: 'Spróbuj ponownie',
    onclick: () => location.reload(),
  });
  content.replaceChildren(message, button);
}

/** The year that the consent to the terms of use is given for; `simple` gives its last two digits. */
function getLicenseYear(simple = false): string {
  return String(page.APP_YEAR).slice(simple ? -2 : 0);
}

function showCookiesPolicy(): void {
  const url = `${site}/informacje-prawne/polityka-cookies/?partner=${partner}${getLicenseYear(true)}`;
  if (page.NATIVE_SHELL) navigateToURL(url);
  else window.open(url, '_blank');
}

/** Opens an address outside the application: in the phone's own web sheet or browser where there is one. */
async function navigateToURL(url: string): Promise<void> {
  const { browser = null, webSheet = null } = page.phoneShell ?? {};
  if (webSheet) {
    if (await webSheet.isAvailable()) await webSheet.show(url, { bar: '#efefef', tint: '#84c341' });
    else window.open(url, '_blank', 'location=yes');
  } else if (browser && url.includes('https://')) {
    browser.open(url, '_blank', 'location=yes');
  } else {
    window.open(url, '_blank', 'location=yes');
  }
}
