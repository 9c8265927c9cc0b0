import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { BrowserUtil } from '#util/BrowserUtil';
import { LocalStorageProxy } from '#util/LocalStorageProxy';
import { MD5Util } from '#util/MD5Util';
import { UIDUtil } from '#util/UIDUtil';
import { SettingsKeys } from './SettingsKeys';

/** Keys whose newest value the storage refused: until it takes one, the memory alone knows them. */
const refused = new Set<string>();

/** The user's choices, flags and counters between runs. The keys are members of this class as well. */
export class SettingsModel extends SettingsKeys {
  /** Everything written since the page was loaded, by full storage key and as it was given. */
  static readonly memoryProperites = new Map<string, unknown>();

  /** Writes the defaults of settings that have none stored; the browser must be known by then. */
  static init(): void {
    const alphabeticKeyboard = BrowserUtil.isEdgeOrIE() || BrowserUtil.IS_IPHONE || !!BrowserUtil.DEVICE_VENDOR_LG;
    const defaults: [key: string, value: unknown][] = [
      [SettingsModel.UPPERCASE_AT_PRINT, true],
      [SettingsModel.TEXT_INPUT_FONT_WEIGHT, 'bold'],
      [SettingsModel.MENU_OPEN, true],
      [SettingsModel.OPP, null],
      [SettingsModel.OPPCEL, null],
      [SettingsModel.OPP_ZMIANA, false],
      [SettingsModel.OPP_CEL_NO, 0],
      [SettingsModel.OPP_CEL_STALY_NO, 0],
      [SettingsModel.PUSTY_CEL_STALY, false],
      [SettingsModel.MAIL_XML, true],
      [SettingsModel.SHOW_CLOUD_STEP, true],
      [SettingsModel.SHOW_PROMPTS_IN_DECLARATIONS, true],
      [SettingsModel.KID_DIALOG_SHOWN, false],
      [SettingsModel.PREVENT_EXIT_DIALOG_SHOWN, 0],
      [SettingsModel.TEP_AVAILABLE, false],
      [SettingsModel.KAVELID_KWOTA, false],
      [SettingsModel.TEP_MOCK, false],
      [SettingsModel.STATS_USER_BIZNES, false],
      [SettingsModel.REMEMBER_PASSWORD, false],
      [SettingsModel.DO_NOT_STORE_LOCAL_DATA, true],
      [SettingsModel.KLAWIATURA_ALFABETYCZNA, alphabeticKeyboard],
    ];
    for (const [key, value] of defaults) SettingsModel.initDefault(key, value);
  }

  /** Stores the value unless the setting has one, "null" included. */
  static initDefault(key: string, value: unknown): void {
    const fullKey = `settings.${key}`;
    if (LocalStorageProxy.hasProperty(fullKey)) return;
    if (!store(fullKey, value)) SettingsModel.memoryProperites.set(fullKey, value);
    changed('initDefault', { prop: key, value });
  }

  /** Stores the value; `notify` tells the application of it. */
  static setProperty(key: string, value: unknown, prefix = 'settings', notify = true): void {
    const fullKey = `${prefix}.${key}`;
    const given = value === undefined || value === 'undefined' ? null : value;
    store(fullKey, given);
    SettingsModel.memoryProperites.set(fullKey, given);
    if (notify) changed('setProperty', { prefix, prop: key, value: given });
  }

  /** The value: flags as flags, null for nothing, everything else as the text that was stored. */
  static getProperty(key: string, prefix = 'settings'): any {
    const fullKey = `${prefix}.${key}`;
    const memory = SettingsModel.memoryProperites;
    const stored = refused.has(fullKey) && memory.has(fullKey) ? null : LocalStorageProxy.getItem(fullKey);
    const value = stored === null || stored === 'null' ? memory.get(fullKey) : stored;
    if (value === undefined || value === 'undefined' || value === 'null') return null;
    return value === 'true' ? true : value === 'false' ? false : value;
  }

  static removeProperty(key: string, prefix = 'settings'): void {
    const fullKey = `${prefix}.${key}`;
    LocalStorageProxy.removeItem(fullKey);
    SettingsModel.memoryProperites.delete(fullKey);
    refused.delete(fullKey);
    changed('removeProperty', { prop: key, prefix });
  }

  static setProp(key: string, value: unknown): void {
    SettingsModel.setProperty(key, value);
  }

  static getProp(key: string): any {
    return SettingsModel.getProperty(key);
  }

  /** Keeps state of the running work. */
  static setTempProperty(key: string, value: unknown): void {
    SettingsModel.setProperty(key, value, 'temp');
  }

  static getTempProperty(key: string): any {
    return SettingsModel.getProperty(key, 'temp');
  }

  static removeTempProperty(key: string): void {
    SettingsModel.removeProperty(key, 'temp');
  }

  /** Removes all stored entries whose full key begins with the text. */
  static removeAllPropeties(prefix: string): void {
    LocalStorageProxy.removeAllProperties(prefix);
  }

  /** Keeps a value until the page is left, under its full key. */
  static setMemoryProperty(fullKey: string, value: unknown): void {
    SettingsModel.memoryProperites.set(fullKey, value);
  }

  static getMemoryProperty(fullKey: string): any {
    return SettingsModel.memoryProperites.get(fullKey) ?? null;
  }

  static clearAllUserData(): void {
    for (const key of [SettingsModel.USER_EMAIL, SettingsModel.USER_FIRST_NAME]) SettingsModel.removeProperty(key);
  }

  /** Sets one member of the object that is stored under the key. */
  static setJSONProperty(key: string, member: string, value: unknown, hashMember = false): void {
    const object = SettingsModel.getJSONPropertyObject(key);
    object[memberName(member, hashMember)] = value;
    SettingsModel.setProperty(key, JSON.stringify(object));
  }

  static getJSONProperty(key: string, member: string, hashMember = false): any {
    return SettingsModel.getJSONPropertyObject(key)[memberName(member, hashMember)] ?? null;
  }

  /** The object stored under the key, an empty one for none. */
  static getJSONPropertyObject(key: string): Record<string, any> {
    return parseObject(SettingsModel.getProperty(key));
  }

  /** Keeps a property of a page; without a page that of the present address. */
  static setPageProperty(name: string, value: unknown, page = currentPage()): void {
    const properties = parseObject(LocalStorageProxy.getItem(`pages.${page}`));
    properties[name] = value;
    LocalStorageProxy.setItem(`pages.${page}`, JSON.stringify(properties));
  }

  static getPageProperty(name: string, page = currentPage()): any {
    return parseObject(LocalStorageProxy.getItem(`pages.${page}`))[name] ?? null;
  }

  /** An id of this browser on this computer, made when it is first asked for or the browser has changed. */
  static getComputerId(): string {
    const browser = SettingsModel.getComputerName(true).slice(0, 20);
    const stored = SettingsModel.getProperty(SettingsModel.COMPUTER_ID);
    const storedBrowser = stored?.split('|')[1];
    if (stored && (storedBrowser === undefined || storedBrowser === browser)) return stored;
    const id = UIDUtil.createUID() + (browser && `|${browser}`);
    SettingsModel.setProperty(SettingsModel.COMPUTER_ID, id);
    return id;
  }

  /** The browser's name, followed by its own description unless `short`. */
  static getComputerName(short = false): string {
    const name = BrowserUtil.BROWSER_NAME || '';
    return short ? name : `${name} - ${navigator.userAgent}`;
  }
}

/** Hands the value to the storage; false when it did not take it and still holds an older one or none. */
function store(fullKey: string, value: unknown): boolean {
  LocalStorageProxy.setItem(fullKey, value);
  const taken = LocalStorageProxy.ENABLED && LocalStorageProxy.getItem(fullKey) === String(value);
  if (taken) refused.delete(fullKey);
  else refused.add(fullKey);
  return taken;
}

function changed(operation: string, payload: unknown): void {
  AppDispatcher.dispatchEvent(new AppEvent(AppEvent.STORAGE_CHANGED, `SettingsModel.${operation}`, payload));
}

function memberName(member: string, hash: boolean): string {
  return (hash && MD5Util.getMD5(member)) || member;
}

function currentPage(): string {
  return `${location.search}#${location.hash}`;
}

/** A damaged entry counts as none: it must not lock a page for ever. */
function parseObject(text: unknown): Record<string, any> {
  try {
    const value = JSON.parse(String(text || null));
    if (value && typeof value === 'object') return value;
  } catch (error) {
    console.warn('SettingsModel', 'damaged entry', error);
  }
  return {};
}
