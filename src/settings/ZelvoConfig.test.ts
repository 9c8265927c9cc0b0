import { afterEach, expect, test, vi } from 'vitest';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { CommonApiUtil } from '#net/CommonApiUtil';
import { base64decode } from '#util/conversions';
import { BaseConfig } from './BaseConfig';
import { Config } from './Config';
import { GraylogConfig } from './GraylogConfig';
import { host } from './host';
import { SettingsModel } from './SettingsModel';
import { Version } from './Version';
import { ZelvoConfig } from './ZelvoConfig';
import { ZelvoModel } from './ZelvoModel';

const original = { config: { ...Config }, graylog: { ...GraylogConfig } };

afterEach(() => {
  Object.assign(Config, original.config);
  Object.assign(GraylogConfig, original.graylog);
  CommonApiUtil.app = null;
  host.NATIVE_SHELL = host.CONFIG_DEBUG = host.v = undefined;
});

test.each([
  ['zelvo.example', false, 'PROD'],
  ['test.zelvo.example', false, 'TEST'],
  ['test.zelvo.example', true, 'PROD'],
  ['online.test.zelvo.example', false, 'TEST'],
  ['online.dev.zelvo.example', false, 'DEV'],
  ['localhost', false, 'DEV'],
  ['10.0.0.7', false, undefined],
])('%s, in the phone shell: %s, works with the servers of %s', (hostname, shell, environment) => {
  Object.assign(Config, { NATIVE_SHELL: shell, APP_ENV: undefined });
  ZelvoConfig.initServers(hostname);
  expect(Config.APP_ENV).toBe(environment);
  expect(Config.BRISKO_SERVER_URL).toBe(`${location.origin}/api`);
});

test('servers learn which application asks them', () => {
  host.v = '5.1';
  ZelvoConfig.initCustomConfig();
  CommonApiUtil.initApp();
  const headers = CommonApiUtil.getDefaultHeaders(true, false, 'R1');
  expect(Object.keys(headers)).toEqual(['X-APP', 'X-REQUEST-ID', 'Accept']);
  expect(Object.entries(JSON.parse(base64decode(headers['X-APP'])))).toEqual([
    ['type', 'zelvo'],
    ['name', 'Zelvo online 2023'],
    ['version', '5.1'],
    ['build', ''],
    ['dbVersion', '1022'],
    ['os', 'online'],
    ['device', 'desktop'],
    ['localTime', 'Thu, 15 Feb 2024 11:00:00 GMT'],
  ]);
  expect(CommonApiUtil.getDefaultHeaders(false, true, 'R1')).toEqual({ Accept: 'application/json' });
});

test('the first run makes the client id, later ones keep it', () => {
  BaseConfig.initClientId();
  const id = Config.CLIENT_ID;
  expect([id.length, Config.FIRST_RUN]).toEqual([36, true]);
  Config.FIRST_RUN = false;
  BaseConfig.initClientId();
  expect([Config.CLIENT_ID, Config.FIRST_RUN]).toEqual([id, false]);
});

test('a setting turns debugging on unless the host page decides', () => {
  SettingsModel.setProp(SettingsModel.FORCE_DEBUG, true);
  host.CONFIG_DEBUG = false;
  BaseConfig.initDebug();
  expect(Config.DEBUG).toBe(false);
  host.CONFIG_DEBUG = undefined;
  BaseConfig.initDebug();
  expect(Config.DEBUG).toBe(true);
});

test('the full version names device and catalogue', () => {
  host.v = '5.1';
  expect(Version.getFullVersion()).toBe('Wersja 5.1 online (1022)');
  SettingsModel.setProp(SettingsModel.DRUKI_VERSION, 1030);
  expect(Version.getFullVersion('', false)).toBe('5.1 (1030)');
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('Android Mobile');
  Config.NATIVE_SHELL = true;
  expect(Version.getFullVersion()).toBe('Wersja 16.12.2 android (1030)');
});

test('after a logout the account is known by the digest of its e-mail alone', () => {
  const model = new ZelvoModel();
  SettingsModel.setProp(SettingsModel.USER_EMAIL, 'a');
  model.account.userID = '77';
  expect(ZelvoModel.getUserID()).toBe('77');
  AppDispatcher.dispatchEvent(new AppEvent(AppEvent.APP_USER_UNLOGGED));
  expect(ZelvoModel.getUserID()).toBe('0cc175b9c0f1b6a831c399e269772661');
  expect(ZelvoModel.getValidItemId('id0a1b')).toBe('id0A1B');
  AppDispatcher.removeObjectListeners(model);
  ZelvoModel.instance = null;
});
