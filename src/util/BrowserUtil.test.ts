import { afterEach, expect, test, vi } from 'vitest';
import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';
import { BrowserUtil } from './BrowserUtil';
import { HuaweiUtil } from './HuaweiUtil';

const KHTML = 'AppleWebKit/537.36 (KHTML, like Gecko)';
const CHROME = `${KHTML} Chrome/121.0.0.0`;
const MAC = 'Macintosh; Intel Mac OS X 10_15_7';

const initial = { ...BrowserUtil };

afterEach(() => {
  Object.assign(BrowserUtil, initial);
  Reflect.deleteProperty(document, 'ontouchend');
});

function runOn(agent: string, platform: string, touch = false): void {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(`Mozilla/5.0 ${agent}`);
  vi.spyOn(navigator, 'platform', 'get').mockReturnValue(platform);
  vi.spyOn(navigator, 'maxTouchPoints', 'get').mockReturnValue(touch ? 5 : 0);
  if (touch) Object.assign(document, { ontouchend: null });
  BrowserUtil.init();
}

test.each<[string, string, string, string, string, boolean]>([
  [`(Windows NT 10.0; Win64; x64) ${CHROME} Safari/537.36`, 'Win32', 'Chrome', 'Blink', 'Windows', false],
  [`(Windows NT 10.0; Win64; x64) ${CHROME} Safari/537.36 Edg/121.0.0.0`, 'Win32', 'Microsoft Edge', 'Blink', 'Windows', false],
  [`(Windows NT 10.0) ${CHROME} Safari/537.36 Edge/18.17763`, 'Win32', 'Microsoft Edge', 'EdgeHTML', 'Windows', true],
  ['(Windows NT 6.1; Trident/7.0; rv:11.0) like Gecko', 'Win32', 'Internet Explorer', 'Trident', 'Windows', true],
  [`(X11; Linux x86_64) ${CHROME} Safari/537.36 OPR/106.0.0.0`, 'Linux x86_64', 'Opera', 'Blink', 'Linux', false],
  ['(X11; Linux x86_64; rv:122.0) Gecko/20100101 Firefox/122.0', 'Linux x86_64', 'Firefox', 'Gecko', 'Linux', false],
  [`(${MAC}) ${KHTML} Version/17.2 Safari/605.1.15`, 'MacIntel', 'Safari', 'WebKit', 'MacOS', false],
])('knows the browser of %s', (agent, platform, browser, engine, os, old) => {
  runOn(agent, platform);
  expect(BrowserUtil.BROWSER_PROPS).toEqual({ browser, engine, os, platform: 'desktop' });
  expect(BrowserUtil.isEdgeOrIE()).toBe(old);
});

test.each<[string, string, boolean, string]>([
  [`(Windows NT 10.0; Win64) ${CHROME}`, 'Win32', false, 'isWindows isWindows7orLater isWindows10orLater isDesktopOnline'],
  ['(Windows NT 6.1) Firefox/100', 'Win32', false, 'isWindows isWindows7orLater isDesktopOnline'],
  ['(Windows NT 5.1) Firefox/50', 'Win32', false, 'isWindows isWindowsXP isDesktopOnline'],
  ['(Windows Phone 10.0; Nokia) Edge/15', 'Win32', true, 'isWindowsPhone'],
  [`(${MAC}) Safari/605`, 'MacIntel', false, 'isMac isDesktopOnline'],
  [`(${MAC}) Safari/605`, 'MacIntel', true, 'isIos isMac'],
  ['(iPhone; CPU iPhone OS 17_2 like Mac OS X) Safari/604', 'iPhone', true, 'isIos isMac'],
  [`(Linux; Android 14; Pixel 8) ${CHROME} Mobile`, 'Linux armv81', true, 'isAndroid'],
  [`(X11; Linux x86_64) ${CHROME}`, 'Linux x86_64', false, 'isLinux isDesktopOnline'],
])('knows the device of %s', (agent, platform, touch, expected) => {
  runOn(agent, platform, touch);
  const tests =
    'isIos isAndroid isWindowsPhone isMac isWindows isWindowsXP isWindows7orLater isWindows10orLater isLinux isDesktopOnline';
  const passed = tests.split(' ').filter((name) => (DeviceUtil as any)[name]());
  expect(passed.sort()).toEqual(expected.split(' ').sort());
});

test('takes no page inside the phone application for a desktop browser', () => {
  runOn(`(Windows NT 10.0) ${CHROME}`, 'Win32');
  Config.NATIVE_SHELL = true;
  expect(DeviceUtil.isDesktopOnline()).toBe(false);
  Config.NATIVE_SHELL = false;
});

test.each([
  ['(Linux; Android 10; VOG-L29) Chrome/100', true],
  ['(Linux; Android 9; BAH3-W09 Build/HUAWEI) Chrome/100', true],
  ['(Linux; Android 14; SM-G960F) Chrome/100', false],
])('knows the maker of %s', (agent, huawei) => {
  runOn(agent, 'Linux armv8l', true);
  expect(HuaweiUtil.isHuawei()).toBe(huawei);
});

test('reads the parameters of hash and address', () => {
  history.replaceState(null, '', '?testing=1&a=1&a=2&flag&part=50%&name=%C5%81o%C5%9B#/home?opp=123&x&=5');
  expect({ ...BrowserUtil.getQueryParams() }).toEqual({ opp: '123' });
  expect({ ...BrowserUtil.getQueryParams(true) }).toEqual({
    opp: '123',
    testing: '1',
    a: ['1', '2'],
    flag: 'true',
    part: '50%',
    name: 'Łoś',
  });
  expect({ ...BrowserUtil.getQueryParams(false, true, 'a=1&a=2') }).toEqual({ a: '2' });
  history.replaceState(null, '', location.pathname);
});

test('makes domains and routes', () => {
  expect(BrowserUtil.getDomain('https://www.online.zelvo.example/a.b')).toBe('zelvo.example');
  expect(BrowserUtil.getDomain('WWW.online.zelvo.example', true)).toBe('online.zelvo.example');
  expect(BrowserUtil.formatRoute('Wyślij e-Deklarację, teraz', true)).toBe('wyslij-e-deklaracje--teraz');
});

test('takes a window that lost more than 50 pixels for one with a keyboard', () => {
  BrowserUtil.WINDOW_INITIAL_H = window.innerHeight + 50;
  expect(BrowserUtil.isShowingKeyboard()).toBe(false);
  BrowserUtil.WINDOW_INITIAL_H += 1;
  expect(BrowserUtil.isShowingKeyboard()).toBe(true);
});

test('sets, reads and removes cookies', () => {
  BrowserUtil.setCookie('uwaga', 'a=1; b', { path: '/' });
  expect(BrowserUtil.getCookie('uwaga')).toBe('a=1; b');
  BrowserUtil.removeCookie('uwaga', '/');
  expect(BrowserUtil.getCookie('uwaga')).toBeUndefined();
});

test('tells whether a text was copied and keeps it out of the log', async () => {
  const write = vi.spyOn(navigator.clipboard, 'writeText').mockResolvedValue();
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(await BrowserUtil.copyToClipboard('85071200000')).toBe(true);
  write.mockRejectedValue(new Error('refused'));
  expect(await BrowserUtil.copyToClipboard('85071200000')).toBe(false);
  expect(log).toHaveBeenCalledWith('BrowserUtil.copyToClipboard', expect.any(Error));
});
