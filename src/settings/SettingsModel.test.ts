import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { BrowserUtil } from '#util/BrowserUtil';
import { SettingsModel } from './SettingsModel';

const changes = vi.fn();

beforeEach(() => {
  changes.mockReset();
  AppDispatcher.addEventListener(AppEvent.STORAGE_CHANGED, changes);
});

afterEach(() => {
  AppDispatcher.removeEventListener(AppEvent.STORAGE_CHANGED, changes);
});

const refuseWrites = () =>
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });

test.each([
  [true, true],
  [false, false],
  [5, '5'],
  ['tekst', 'tekst'],
  [null, null],
  [undefined, null],
])('%s is read back as %s', (written, read) => {
  SettingsModel.setProperty(SettingsModel.RECEIVER_EMAIL, written);
  expect(SettingsModel.getProperty(SettingsModel.RECEIVER_EMAIL)).toBe(read);
  expect(localStorage.getItem('settings.reciverEmail')).toBe(String(read));
  SettingsModel.removeProperty(SettingsModel.RECEIVER_EMAIL);
  expect(SettingsModel.getProperty(SettingsModel.RECEIVER_EMAIL)).toBeNull();
  expect(changes).toHaveBeenCalledTimes(2);
});

test('defaults are written once and leave what is stored', () => {
  localStorage.setItem('settings.MAIL_XML', 'null');
  SettingsModel.init();
  const read = ['UPPERCASE_AT_PRINT', 'TEXT_INPUT_FONT_WEIGHT', 'OPP', 'MAIL_XML', 'OPP_CEL_NO'] as const;
  expect(read.map((name) => SettingsModel.getProp(SettingsModel[name]))).toEqual([true, 'bold', null, null, '0']);
  changes.mockReset();
  SettingsModel.init();
  expect(changes).not.toHaveBeenCalled();
});

test('a value that the storage refuses wins over the older one until a write succeeds', () => {
  SettingsModel.setTempProperty('token', 'old');
  const refused = refuseWrites();
  SettingsModel.setTempProperty('token', 7);
  SettingsModel.initDefault('fresh', true);
  expect(SettingsModel.getTempProperty('token')).toBe(7);
  expect(SettingsModel.getProp('fresh')).toBe(true);
  refused.mockRestore();
  SettingsModel.setTempProperty('token', 'new');
  SettingsModel.memoryProperites.clear();
  expect(SettingsModel.getTempProperty('token')).toBe('new');
});

test('members of an object and properties of a page are kept side by side', () => {
  SettingsModel.setJSONProperty('menu', 'a', 1);
  SettingsModel.setJSONProperty('menu', 'b', [2], true);
  expect(SettingsModel.getJSONPropertyObject('menu')).toEqual({ a: 1, '92eb5ffee6ae2fec3ad71c777531578f': [2] });
  expect(SettingsModel.getJSONProperty('menu', 'b', true)).toEqual([2]);
  SettingsModel.setPageProperty('sort', 'date', 'deklaracje');
  SettingsModel.setPageProperty('width', 3, 'deklaracje');
  expect(SettingsModel.getPageProperty('sort', 'deklaracje')).toBe('date');
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  localStorage.setItem('pages.deklaracje', '{"sort":');
  expect(SettingsModel.getPageProperty('sort', 'deklaracje')).toBeNull();
});

test('the computer id lasts until the browser changes', () => {
  const name = BrowserUtil.BROWSER_NAME;
  BrowserUtil.BROWSER_NAME = 'Chrome';
  const id = SettingsModel.getComputerId();
  expect(id).toMatch(/^[0-9A-F-]{36}\|Chrome$/);
  expect(SettingsModel.getComputerId()).toBe(id);
  BrowserUtil.BROWSER_NAME = 'Firefox';
  expect(SettingsModel.getComputerId()).toMatch(/\|Firefox$/);
  BrowserUtil.BROWSER_NAME = name;
});
