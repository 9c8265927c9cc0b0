import { expect, onTestFinished, test } from 'vitest';
import { KsefConfig } from '#settings/KsefConfig';
import { KsefTexts } from './KsefTexts';

test('texts follow the edition at the moment they are read', () => {
  const names = () => [[], [false, true], [true], [true, false, true]].map((flags) => KsefConfig.getKsefVersionName(...flags));
  const message = KsefTexts.getKsefPageMessage;
  expect(names()).toEqual(['KSeF', 'KSeF', '', ' ']);
  expect(KsefTexts.sendingToken).toBe('Wysyłanie tokena KSeF');
  KsefConfig.IS_KSEF_DEMO = true;
  onTestFinished(() => void (KsefConfig.IS_KSEF_DEMO = false));
  expect(names()).toEqual(['KSeF DEMO', 'KSeF (DEMO)', 'DEMO', '  DEMO']);
  expect(KsefTexts.sendingToken).toBe('Wysyłanie tokena KSeF DEMO');
  expect(message()).toContain('Już teraz możesz połączyć');
  expect(message()).toContain('dokumenty z KSeF DEMO');
});
