/*
 * Checks which way a consent goes out after a `cookie_exist` event. `startAnalytics` runs once for
 * both tests, so its listener and the `dataLayer` list are shared, and the list is emptied before
 * each test. The flag `NATIVE_SHELL` then decides between pushes onto that list and calls to the
 * plugin.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { startAnalytics } from './analytics';

const page = window as unknown as { dataLayer: unknown[]; NATIVE_SHELL: boolean; phoneShell: unknown };

startAnalytics();

beforeEach(() => {
  page.dataLayer.length = 0;
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout'] });
});

const choose = (adStorageExist: boolean, stStorageExist: boolean) =>
  document.dispatchEvent(new CustomEvent('cookie_exist', { detail: { adStorageExist, stStorageExist } }));

test('in a browser the tag manager finds the consent before the first event', () => {
  choose(false, true);
  // The two commands are `arguments` objects, not arrays, hence `Array.from` below; the event is a
  // plain object.
  const [consent, redaction, event] = page.dataLayer as ArrayLike<unknown>[];
  const ad = 'denied';
  expect([...Array.from(consent)]).toEqual([
    'consent',
    'default',
    { ad_storage: ad, ad_personalization: ad, ad_user_data: ad, analytics_storage: 'granted' },
  ]);
  expect(Array.from(redaction)).toEqual(['set', 'ads_data_redaction', true]);
  expect(event).toEqual({ event: 'default_consent' });
});

test('in the phone shell the consent waits for the plugin', async () => {
  // `passOn` reads this flag when the event arrives, so it must be set before `choose`.
  page.NATIVE_SHELL = true;
  const analytics = { kind: 'common', setConsent: vi.fn(async () => {}), logEvent: vi.fn() };
  choose(true, false);
  await vi.advanceTimersByTimeAsync(3500);
  page.phoneShell = { analytics, ready: async () => {} };
  expect(analytics.setConsent).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(500);
  const ad = 'GRANTED';
  const consent = { AD_STORAGE: ad, AD_PERSONALIZATION: ad, AD_USER_DATA: ad, ANALYTICS_STORAGE: 'DENIED' };
  expect(analytics.setConsent).toHaveBeenCalledExactlyOnceWith(consent);
  expect(analytics.logEvent).toHaveBeenCalledOnce();
});
