import { beforeEach, expect, test, vi } from 'vitest';
import { Config } from '#settings/Config';
import { ProtocolUtils } from './ProtocolUtils';

beforeEach(() => {
  Config.APP_TYPE = Config.APP_TYPE_ZELVO;
  return () => {
    Config.APP_TYPE = null;
  };
});

test('the desktop program is told what to open, and nothing that an id smuggles in', () => {
  const launch = vi.spyOn(ProtocolUtils, '_handleLaunch').mockImplementation(() => {});
  ProtocolUtils.launchDesktopBrisko('12', { id: '7&-view-x' }, null, false, 'jpk');
  expect(launch).toHaveBeenCalledWith('zelvo://-dblocation-drive&-dbprofile-12&-form-7%26-view-x&-view-jpk');
});

test.each([
  ['?formId=5', '&formularz_5'],
  ['?formId=5%26-form-1', ''],
  ['', ''],
])('the address "%s" adds "%s" to the question', (address, end) => {
  location.hash = `/${address}`;
  const question = 'zelvo://?Aplikacja jest zainstalowana na komputerze - kliknij Uruchom aplikację';
  expect(ProtocolUtils.getUrl()).toBe(question + end);
});

test.each([
  ['?opp=0000000000&gov=1', 1],
  ['?opp=0000262774&gov=1', 0],
  ['?opp=0000262774', 1],
])('at the address "%s" the program is offered %d times', (address, times) => {
  location.hash = `/${address}`;
  const launch = vi.spyOn(ProtocolUtils, '_handleLaunch').mockImplementation(() => {});
  ProtocolUtils.init();
  expect(launch).toHaveBeenCalledTimes(times);
});
