/*
 * Runs the consent dialog in a browser page: `start` reads the cookies, fetches the dialog's
 * markup and binds it, and clicks on its buttons write cookies and send events. The listeners
 * added below stay for all tests and record into `events`, while the body and that list are made
 * fresh before each test and the cookies are removed after it. What `startAnalytics` passes on is
 * seen in `page.dataLayer`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startAnalytics } from './analytics';
import { Consent } from './consent';
import { page } from './page';

const NAMES = ['kavel-cookie-28', 'ad_storage', 'ad_personalization', 'ad_user_data', 'analytics_storage'];
const events: string[] = [];

startAnalytics();
for (const type of ['cookie_exist', 'cookie_update']) document.addEventListener(type, () => events.push(type));

const click = (id: string) => document.getElementById(id)!.click();
const cookies = () => Object.fromEntries(document.cookie.split('; ').map((cookie) => cookie.split('=')));
/**
 * A dialog that was never added gives `undefined`, which counts as closed too.
 */
const isOpen = () => document.getElementById('cookiemodal')?.hidden === false;

beforeEach(() => {
  // The browser itself decides whether a cookie has expired.
  vi.useRealTimers();
  events.length = 0;
  // New markup also drops the dialog of the test before, and with the old button the listeners
  // bound to it.
  document.body.innerHTML = '<button id="cookiemodal_show"></button>';
  page.COOKIE_PATH = '/lib/ciastka/ciastkoInfo.html';
});

afterEach(() => {
  // biome-ignore lint/suspicious/noDocumentCookie: as the page does
  for (const name of NAMES) document.cookie = `${name}=; max-age=0; path=/`;
});

test('a first visitor is asked; what he allows is kept and passed on', async () => {
  await new Consent().start();
  expect(isOpen()).toBe(true);
  // `cookie_exist` has already pushed the default consent here; once emptied, the list holds just
  // what the choice adds.
  page.dataLayer.length = 0;
  click('cookie-change-desc');
  click('st_storage');
  click('cookie-accepted-form');

  expect(isOpen()).toBe(false);
  expect(events).toEqual(['cookie_exist', 'cookie_update']);
  const ad = { ad_storage: 'false', ad_personalization: 'false', ad_user_data: 'false' };
  expect(cookies()).toMatchObject({ 'kavel-cookie-28': '1', analytics_storage: 'true', ...ad });
  const [consent, redaction, event] = page.dataLayer as ArrayLike<unknown>[];
  const denied = { ad_storage: 'denied', ad_personalization: 'denied', ad_user_data: 'denied' };
  expect(Array.from(consent)).toEqual(['consent', 'update', { ...denied, analytics_storage: 'granted' }]);
  expect(Array.from(redaction)).toEqual(['set', 'ads_data_redaction', true]);
  expect(event).toEqual({ event: 'cookie_consent_update' });
});

test('a consent names those who receive the data, with their policies', async () => {
  page.installation = { cookiePartners: { st_storage: { 'Licznik stron': 'https://licznik.example/cookies' } } };
  await new Consent().start();
  page.installation = undefined;
  const [analytics, advertising] = ['st', 'ad'].map((box) => document.getElementById(`${box}_storage_partners`)!);
  expect([analytics.hidden, advertising.hidden]).toEqual([false, true]);
  const link = analytics.querySelector('a')!;
  expect([link.textContent, link.href]).toEqual(['Licznik stron', 'https://licznik.example/cookies']);
});

test('who has chosen is not asked again, but may change his mind', async () => {
  await new Consent().start();
  click('cookie-accepted-all');
  // Ids are looked up in the whole document: a dialog left here would be found before the new one.
  document.getElementById('ciastka-container')!.remove();
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const started = new Consent().start();
  await vi.advanceTimersByTimeAsync(3000);
  await started;
  expect(isOpen()).toBe(false);

  click('cookiemodal_show');
  expect(isOpen()).toBe(true);
  const boxes = ['st_storage', 'ad_storage'].map((id) => (document.getElementById(id) as HTMLInputElement).checked);
  expect(boxes).toEqual([true, true]);
  click('ad_storage');
  // Going back saves nothing: the box is unticked, yet the cookie stays 'true'. The next opening
  // ticks the box again from the cookie, so it takes one more click to save 'false'.
  click('cookie-change-form');
  expect([isOpen(), cookies().ad_storage]).toEqual([false, 'true']);
  click('cookiemodal_show');
  click('ad_storage');
  click('cookie-accepted-form');
  expect(cookies()).toMatchObject({ ad_storage: 'false', ad_user_data: 'false', analytics_storage: 'true' });
});

test('the dialog opens at once for who asks for it, however early', async () => {
  // biome-ignore lint/suspicious/noDocumentCookie: as the page does
  document.cookie = 'kavel-cookie-28=1; path=/';
  const started = new Consent().start();
  // `start` binds its listener to the button before its first `await`, so this click is noted,
  // ends the wait of up to 3000 ms and is repeated once the dialog is bound.
  click('cookiemodal_show');
  await started;
  expect(isOpen()).toBe(true);
});

test('when nobody can be asked, the application starts without any consent', async () => {
  // Markup without `ciastka-container` gives no dialog, just like a failed request, hence the
  // second fetch.
  const fetch = vi.spyOn(window, 'fetch').mockImplementation(async () => new Response('<form>Zaloguj się</form>'));
  await new Consent().start();
  expect(fetch).toHaveBeenCalledTimes(2);
  expect(events).toEqual(['cookie_exist', 'cookie_update']);
  expect(page.CONSENT_UNASKED).toBe(true);
  expect(document.cookie).not.toContain('kavel-cookie-28');
});
