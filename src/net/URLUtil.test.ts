import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Config } from '#settings/Config';
import { UIDUtil } from '#util/UIDUtil';
import { URLUtil } from './URLUtil';

const open = vi.fn();

beforeEach(() => {
  open.mockReset();
  vi.spyOn(window, 'open').mockImplementation(open);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});

afterEach(() => {
  Config.NATIVE_SHELL = false;
  delete (globalThis as { phoneShell?: unknown }).phoneShell;
});

test('writes and reads queries', () => {
  const params = { 'a b': 'ą', b: 0, c: '', d: null };
  expect(URLUtil.formatQueryParams(params)).toBe('?a%20b=%C4%85');
  expect(URLUtil.formatQueryParams(params, false, ['b'])).toBe('?a b=ą&b=0');
  expect(URLUtil.formatQueryParams({ c: '' })).toBe('');
  const data = new FormData();
  data.append('a', '0');
  data.append('b', '');
  expect(URLUtil.formatQueryParams(data)).toBe('?a=0');
  expect({ ...URLUtil.parseQueryParams('?a=1&b&c=2=3&a=%20') }).toEqual({ a: '%20', b: undefined, c: '2' });
  expect(URLUtil.getURLWithParams('/a?b=1', 'c=2', 'd=3')).toBe('/a?b=1&c=2&d=3');
});

test.each<[string, string | null]>([
  ['zelvo.example', 'http://zelvo.example'],
  ['ftp://zelvo.example', 'http://ftp://zelvo.example'],
  ['https://zelvo.example/a', 'https://zelvo.example/a'],
])('completes the address %s', (url, valid) => {
  expect(URLUtil.getValidURL(url)).toBe(valid);
});

test('opens addresses in a window of the browser and keeps their secrets out of the log', () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  URLUtil.navigateToURL('mailto:pomoc@zelvo.example');
  URLUtil.navigateToURL('zelvo:open', '_self');
  URLUtil.navigateToURL('https://zelvo.example/?a=1&olvartoken=abc#x', '_system');
  expect(open.mock.calls).toEqual([
    ['mailto:pomoc@zelvo.example', '_blank'],
    ['zelvo:open', '_self'],
    ['https://zelvo.example/?a=1&olvartoken=abc#x', '_blank'],
  ]);
  expect(log.mock.lastCall).toEqual(['Utils.navigateToURL', 'https://zelvo.example/?a=1&olvartoken=***#x', '_system']);
});

test('opens addresses from the phone application', () => {
  Config.NATIVE_SHELL = true;
  const browser = { open: vi.fn() };
  Object.assign(globalThis, { phoneShell: { webSheet: null, browser } });
  URLUtil.navigateToURL('https://zelvo.example/pit.pdf');
  URLUtil.navigateToURL('https://zelvo.example/', '_self');
  expect(browser.open.mock.calls).toEqual([
    ['https://zelvo.example/pit.pdf', '_system', 'location=yes'],
    ['https://zelvo.example/', '_self', 'location=yes'],
  ]);
  URLUtil.nativeShellNavigateToURL('market://details?id=a');
  expect(open).toHaveBeenCalledExactlyOnceWith('market://details?id=a', '_blank', 'location=yes');
});

test('makes ids of the agreed forms', () => {
  expect(UIDUtil.createUID()).toMatch(/^[\dA-F]{8}(-[\dA-F]{4}){3}-[\dA-F]{12}$/);
  expect(UIDUtil.createUID2()).toMatch(/^id[\dA-F]{32}$/);
  expect(UIDUtil.createUID(false).slice(20, 28)).toBe(Date.now().toString(16).toUpperCase().slice(-8));
  expect(UIDUtil.createUIDSimple()).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
  expect([36, 17, 16].map((length) => UIDUtil.createCustomUID(length).length)).toEqual([36, 17, 8]);
});
