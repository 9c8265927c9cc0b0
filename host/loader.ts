import drive from './images/drive.png';
import people from './images/people.png';
import rating from './images/rating.png';
import security from './images/security.png';
import { isTesting, page } from './page';
import { settings } from './settings';
import { _shellReady } from './shell';

const WAIT_WITHOUT_CONSENT = 2000;
const WAIT_BEFORE_SECOND_TRY = 1000;
/** After this time of silence the visitor hears that it takes long. */
const PATIENCE = 30_000;

/** Those that stand there at once have their address in the page. */
const PRELOADER_IMAGES = {
  'preloader-star': './images/android-star.png',
  'preloader-img1': people,
  'preloader-img2': rating,
  'preloader-img3': drive,
  'preloader-img4': security,
};

/** Loads the application once it is known whether the visitor has chosen about cookies. */
export function startLoader(): void {
  document.getElementById('preloader-missing')?.remove();
  // The application and other scripts of a page call these.
  const functions = {
    _createScript,
    _explainFailure,
    _getLicenseYear,
    _navigateToURL,
    _shellReady,
    _showCookiesPolicy,
    _showPreloader,
  };
  Object.assign(page, functions);
  const start = ({ detail }: CustomEventInit) => {
    _showPreloader();
    if (detail.cookieExist || isTesting()) {
      loadApplication();
      watchStart();
      return;
    }
    setTimeout(() => {
      document.querySelector('.preloader-didyouknow')?.removeAttribute('hidden');
      loadApplication();
    }, WAIT_WITHOUT_CONSENT);
    // The application waits for the choice, however long it takes.
    document.addEventListener('cookie_update', watchStart, { once: true });
  };
  document.addEventListener('cookie_exist', start, { once: true });
}

function _showPreloader(): void {
  if (page.appDir === 'zelvo') {
    for (const [id, source] of Object.entries(PRELOADER_IMAGES)) document.getElementById(id)?.setAttribute('src', source);
  }
  document.getElementById('preloader-wrapper')?.removeAttribute('hidden');
}

/** Adds the application's script; after a failure once more, and then the visitor is told. */
function loadApplication(): void {
  const url = `./zelvo.js?v=${page.v}${page.build_number ? `_${page.build_number}` : ''}`;
  // A script that breaks while it runs, say in an old browser, has been loaded all the same.
  const onBreak = ({ message }: ErrorEvent) => {
    const [fault] = /settings\.js: .*/.exec(message) ?? ['Zaktualizuj przeglądarkę i spróbuj ponownie.'];
    _explainFailure(`Nie udało się uruchomić aplikacji. ${fault}`);
  };
  const onLoad = () => removeEventListener('error', onBreak);
  const onLastError = async () => {
    sendErrorAnalytics(true);
    if (await canReload()) location.reload();
    else _explainFailure('Nie udało się wczytać aplikacji. Sprawdź połączenie z internetem i spróbuj ponownie.');
  };
  addEventListener('error', onBreak);
  _createScript(url, onLoad, () => {
    sendErrorAnalytics();
    // Under its old address a failed module stays failed, and so may those that it imports.
    setTimeout(() => _createScript(`${url}&again=1`, onLoad, onLastError), WAIT_BEFORE_SECOND_TRY);
  });
}

/** Whether the page would come anew, and was not loaded so already: in many browsers only another page asks again for a module. */
async function canReload(): Promise<boolean> {
  const [{ type }] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  if (type === 'reload') return false;
  const answer = await fetch(location.href).catch(() => null);
  return answer?.ok ?? false;
}

function _createScript(url: string, onload: () => void, onerror: () => void): void {
  document.body.append(Object.assign(document.createElement('script'), { type: 'module', src: url, onload, onerror }));
}

function sendErrorAnalytics(final = false): void {
  fetch(`/${page.appDir ? 'pit-online' : 'online'}/&errorMainJS&final=${final}`).catch(() => {});
}

function watchStart(): void {
  setTimeout(() => {
    if (document.querySelector('#preloader-content [role=alert]')) return;
    _explainFailure('Wczytywanie trwa dłużej niż zwykle. Poczekaj jeszcze chwilę albo spróbuj ponownie.');
  }, PATIENCE);
}

/** Puts a message and another try below the preloader's logo: seen until the application is there. */
function _explainFailure(text: string): void {
  const message = Object.assign(document.createElement('p'), { role: 'alert', textContent: text });
  const button = Object.assign(document.createElement('button'), {
    type: 'button',
    className: 'preloader-again',
    textContent: 'Spróbuj ponownie',
    onclick: () => location.reload(),
  });
  const logo = document.getElementById('preloader-logotype') ?? '';
  document.getElementById('preloader-content')?.replaceChildren(logo, message, button);
}

/** The year that the consent to the terms of use is given for; `simple` gives its last two digits. */
function _getLicenseYear(simple = false): string {
  return String(page.APP_YEAR).slice(simple ? -2 : 0);
}

export function _showCookiesPolicy(): void {
  const edition = page.invoice ? 'invoice' : page.eskrzynka ? 'inbox' : 'forms';
  const { site, partner } = settings[page.appDir === 'zelvo' ? 'zelvo' : edition];
  const url = `${site}/informacje-prawne/polityka-cookies/?partner=${partner}${_getLicenseYear(true)}`;
  if (page.NATIVE_SHELL) _navigateToURL(url);
  else window.open(url, '_blank');
}

/** Opens an address outside the application: in the phone's own web sheet or browser where there is one. */
async function _navigateToURL(url: string): Promise<void> {
  const { browser, webSheet } = page.phoneShell ?? {};
  const openWindow = () => window.open(url, '_blank', 'location=yes');
  if (webSheet) {
    if (await webSheet.isAvailable().catch(() => false)) {
      await webSheet.show(url, { bar: '#efefef', tint: '#84c341' }).catch((error) => console.error('loader', error));
    } else openWindow();
  } else if (browser && url.includes('https://')) browser.open(url, '_blank', 'location=yes');
  else openWindow();
}
