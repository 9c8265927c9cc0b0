/*
 * Runs the start-up step against real settings and a real address, then reads the outcome from
 * Config and SettingsModel. The partner list, the settings and the address outlive a single test,
 * so the hook below clears what an earlier run has left. The table covers the choice between
 * address and stored partner, the second test what a later login may change.
 */
import { beforeEach, expect, test } from 'vitest';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Config } from '#settings/Config';
import { SettingsModel } from '#settings/SettingsModel';
import { InitPartnerOperation } from './InitPartnerOperation';

Config.APP_TYPE = Config.APP_TYPE_ZELVO;
Object.assign(globalThis, { defPartners: [{ id: 'olvar', title: 'Olvar', type: 'olvar' }] });

beforeEach(() => {
  // Each run of the operation adds a login listener under this owner. Left in place, those of
  // earlier runs would also answer the login below.
  AppDispatcher.removeObjectListeners(InitPartnerOperation);
  SettingsModel.setProperty(SettingsModel.PARTNER, null);
  SettingsModel.setProperty(SettingsModel.PARTNER_TYPE, null);
});

// The type is the one of the list entry unless "pt" names another. The "-" has neither letter nor
// digit, so it leaves no partner, and the stored "olvar" does not step in because the address did
// give a value.
test.each<[address: string, stored: string | null, id: string, type: string]>([
  ['?partner=olvar', null, 'olvar', 'olvar'],
  ['?partner=OLVAR&pt=gmina', null, 'OLVAR', 'gmina'],
  ['?partner=<b>gazeta</b>', 'olvar', 'gazeta', ''],
  ['', 'olvar', 'olvar', 'olvar'],
  ['?partner=-', 'olvar', '', ''],
  [`?partner=${'a'.repeat(200)}`, null, 'a'.repeat(100), ''],
])('the address "%s" after a visit for %s leads to the partner "%s"', async (address, stored, id, type) => {
  location.hash = `/${address}`;
  SettingsModel.setProperty(SettingsModel.PARTNER, stored);
  await new InitPartnerOperation().asyncExecute();
  expect(Config.PARTNER_CONFIG).toMatchObject({ id, type });
  expect(SettingsModel.getProperty(SettingsModel.PARTNER)).toBe(id);
});

test('an account brings its partner along, unless the address names one', async () => {
  const logIn = (partner: string) => AppDispatcher.dispatchEvent(new AppEvent(AppEvent.APP_USER_GET, { partner }));
  await new InitPartnerOperation().asyncExecute();
  logIn('olvar');
  expect(Config.getPartner()).toBe('olvar');
  // The operation does not run again: its listener reads the address at the moment of the login,
  // so "gazeta" blocks "inny" without becoming the partner itself.
  location.hash = '/?partner=gazeta';
  logIn('inny');
  expect(Config.getPartner()).toBe('olvar');
});
