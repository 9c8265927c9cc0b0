/*
 * Feeds made-up version files to the operation through a mocked fetch and checks the three Config
 * values that result. The table runs through the thresholds and an answer that is no version file;
 * the last test changes the date instead of the file.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Config } from '#settings/Config';
import { LoadVersionXmlOperation } from './LoadVersionXmlOperation';

beforeEach(() => {
  // The operation sets this flag on its first run and skips the request afterwards, so without the
  // reset later cases would see old values.
  Config.TWOJEPIT_CHECKED = false;
});

// A switch holds when it is not 0 and not above the engine version: 181 passes, 182 does not. In
// the third row tep_win is met, yet it counts just where the assistant can run.
test.each<[answer: string, isOpen: boolean, withAmount: boolean, message: string]>([
  ['<version tep_srv="181" tep_poprzkwota="0" pfroff="Od 15 lutego"/>', true, false, 'Od 15 lutego'],
  ['<version tep_srv="182" tep_poprzkwota="1"/>', false, true, ''],
  ['<version tep_srv="0" tep_win="1"/>', false, false, ''],
  ['<html><br>Zaloguj się', false, false, 'Przepraszamy. Usługa wczytywania Twój e-PIT jest w tej chwili niedostępna.'],
])('%s', async (answer, isOpen, withAmount, message) => {
  vi.spyOn(window, 'fetch').mockResolvedValue(new Response(answer));
  await new LoadVersionXmlOperation().asyncExecute();
  const { TWOJEPIT_AVAILABLE, TWOJEPIT_MESSAGE, TWOJEPIT_POPRZKWOTA_AVAILABLE } = Config;
  expect([TWOJEPIT_AVAILABLE, TWOJEPIT_POPRZKWOTA_AVAILABLE, TWOJEPIT_MESSAGE]).toEqual([isOpen, withAmount, message]);
});

test('a program that was not renewed for its second year offers no prepared return: it would be one of another year', async () => {
  // The same tep_srv of 181 opens the service in the table, so the date alone makes the difference
  // here.
  vi.setSystemTime('2025-02-20T12:00:00+01:00');
  vi.spyOn(window, 'fetch').mockResolvedValue(new Response('<version tep_srv="181"/>'));
  await new LoadVersionXmlOperation().asyncExecute();
  expect(Config.TWOJEPIT_AVAILABLE).toBe(false);
});
