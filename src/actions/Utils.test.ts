/*
 * Checks the links, download names, support details and clipboard notices that Utils makes. Utils
 * reads the shared Config object and the browser's navigator, so the tests set both: beforeEach
 * fills Config with made-up values, afterEach puts it back, and runOn imitates a device.
 * SettingsModel is not covered by that reset, so a test that writes to it tidies up itself.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Config } from '#settings/Config';
import { SettingsModel } from '#settings/SettingsModel';
import { UIActions } from './UIActions';
import { Utils } from './Utils';

/**
 * Read while the module loads, before beforeEach overwrites these members; taken any later,
 * afterEach would restore the test values.
 */
const { BASE_PARTNER, DOMAIN_URL, PUBLIC_URL } = Config;

/**
 * There is no entry for the Mac, which the test of the common download relies on.
 */
const LINKS = {
  zelvoSetupWinURL: 'https://pliki.example/down/setup_zelvo2023.exe',
  zelvoSetupLinURL: 'https://pliki.example/down/zelvo2023.air',
};

beforeEach(() => {
  Object.assign(Config, {
    APP_TYPE: 'zelvo',
    BASE_PARTNER: 'baza',
    DOMAIN_URL: 'zelvo.example',
    PUBLIC_URL: 'https://zelvo.example',
    PARTNER_CONFIG: { id: 'abc', type: '', config: LINKS },
  });
});

afterEach(() => {
  Object.assign(Config, {
    APP_TYPE: null,
    BASE_PARTNER,
    DOMAIN_URL,
    PUBLIC_URL,
    PARTNER_CONFIG: null,
    OPP_CONFIG: null,
    NATIVE_SHELL: false,
  });
});

/**
 * These navigator properties have getters and no setters, so the getters are replaced. Touch is
 * imitated by 5 touch points, its absence by 0.
 */
function runOn(agent: string, platform = '', touch = false): void {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(agent);
  vi.spyOn(navigator, 'platform', 'get').mockReturnValue(platform);
  vi.spyOn(navigator, 'maxTouchPoints', 'get').mockReturnValue(touch ? 5 : 0);
}

// The rows show that {P} and {D} are filled from Config while the unknown {S} stays. The partner
// text joins 'baza23', the encoded addon and the id 'abc'. An existing query is continued with &,
// and the first fragment moves to the end while '#x' is dropped.
test.each([
  ['{P}/pomoc', '', 'https://zelvo.example/pomoc?partner=baza23abc&pt='],
  ['{D}/faq?a=1#link_2#x', 'menu &', 'zelvo.example/faq?a=1&partner=baza23menu%20%26abc&pt=#link_2'],
  ['{S}/x/{D}', '', '{S}/x/zelvo.example?partner=baza23abc&pt='],
])('makes a link of %s', (template, addon, link) => {
  expect(Utils.getLinkURL(template, addon)).toBe(link);
});

test('puts partner and organisation into the name of a download', () => {
  runOn('Windows NT 10.0');
  expect(Utils.getDownloadURL()).toBe('https://pliki.example/down/setup_zelvo2023-partner-baza23abc.exe');
  // The id holds slashes and a question mark to show that they are encoded: '../../x?' becomes
  // '..%2F..%2Fx%3F' and adds no path or query to the address.
  Object.assign(Config, {
    PARTNER_CONFIG: { id: '../../x?', type: 'olvar', config: LINKS },
    OPP_CONFIG: { id: '0000123456' },
  });
  // With 0 here the name takes its number from OPP_CEL_NO, hence 'cel-7'.
  SettingsModel.setProperty(SettingsModel.OPP_CEL_STALY_NO, 0);
  SettingsModel.setProperty(SettingsModel.OPP_CEL_NO, 7);
  SettingsModel.setProperty(SettingsModel.OPP_GID, 12);
  expect(Utils.getDownloadURL('', 'menu')).toBe(
    'https://pliki.example/down/setup_zelvo2023-partner-baza23menu..%2F..%2Fx%3F-pt-olvar-opp-0000123456-cel-7-ogid-12.exe',
  );
  // afterEach resets Config alone, so these settings would otherwise carry over into later tests.
  for (const key of [SettingsModel.OPP_CEL_STALY_NO, SettingsModel.OPP_CEL_NO, SettingsModel.OPP_GID]) {
    SettingsModel.removeProperty(key);
  }
});

test('takes the common download for a system without its own, and none for an unknown program', () => {
  runOn('Macintosh');
  expect(Utils.getDownloadURL()).toMatch(/\.air$/);
  expect(Utils.getDownloadURL('inny')).toBe('');
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  Utils.downloadDesktopVersion('inny');
  expect(open).not.toHaveBeenCalled();
  Utils.downloadDesktopVersion();
  // The spy has counted since before the unknown program was tried, so one call in total means
  // that only the second attempt opened a window.
  expect(open).toHaveBeenCalledOnce();
});

// Some rows differ in a single condition: MacIntel with touch is no longer called a Mac, and
// Windows on a narrow screen counts as a mobile browser. The last row expects an empty description
// for a wide screen inside the phone application.
test.each<[string, string, boolean, boolean, boolean, string]>([
  ['Windows NT 10.0', 'Win32', true, true, false, 'Windows online'],
  ['Macintosh', 'MacIntel', false, true, false, 'Mac online'],
  ['Macintosh', 'MacIntel', true, true, false, 'Przeglądarka na komputer'],
  ['X11', 'Linux x86_64', false, true, false, 'Linux online'],
  ['Android 14', 'Linux armv8l', true, false, false, 'Android online'],
  ['iPhone', 'iPhone', true, false, false, 'iOS online'],
  ['Windows NT 10.0', 'Win32', false, false, false, 'Przeglądarka urządzenie mobilne'],
  ['Android 14', 'Linux armv8l', true, false, true, 'Android aplikacja'],
  ['iPhone', 'iPhone', true, false, true, 'iOS aplikacja'],
  ['iPad', 'iPad', true, true, true, ''],
])('describes %s on %s (touch: %s, wide: %s, phone application: %s)', (agent, platform, touch, wide, shell, description) => {
  runOn(agent, platform, touch);
  vi.spyOn(Config, 'isDesktop').mockReturnValue(wide);
  Config.NATIVE_SHELL = shell;
  expect(Utils.getWersjaBok()).toBe(description);
  // The text becomes a regular expression, hence the doubled backslashes; a new description with
  // special characters would have to be escaped. The list also fixes the number and order of the
  // lines.
  expect(Utils.getTechSupportData(false)).toEqual([
    expect.stringMatching(/^AppName: Zelvo online 2023/),
    expect.stringMatching(`^Wersja: ${description} .*\\(1022\\)$`),
    `UserAgent: ${agent}`,
    'UserID: ',
  ]);
});

test('tells the truth about a copied field', async () => {
  const notify = vi.spyOn(UIActions, 'showNotify').mockReturnValue(null);
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const write = vi.spyOn(navigator.clipboard, 'writeText').mockResolvedValue();
  await Utils.copyTextAndShowFieldName('61 1090', 'numer konta bankowego');
  expect(notify).toHaveBeenLastCalledWith('Pole numer konta bankowego zostało skopiowane do schowka');
  write.mockRejectedValue(new Error('refused'));
  // This await must not throw although the clipboard now refuses: the copying method has to turn
  // the rejection into an error notice.
  await Utils.copyTextAndShowFieldName('61 1090', 'numer konta bankowego');
  expect(notify).toHaveBeenLastCalledWith(expect.stringContaining('Nie udało się'), { style: 'error' });
});
