import './installation';
import { afterEach, beforeEach, vi } from 'vitest';
import { Config } from '#settings/Config';
import { SettingsModel } from '#settings/SettingsModel';
import { TAX_YEARS } from '#settings/taxYears';
import { MemCache } from '#util/MemCache';
import { unmountAll } from './mount';

/** The day on which all tests run. A later tax year changes nothing for them: journeys try out the newest one. */
export const TEST_DAY = new Date('2024-02-15T12:00:00+01:00');
const TEST_YEAR = '2023';

beforeEach(() => {
  Config.AKTUALNY_ROK = TEST_YEAR;
  Config.PROFILE_YEARS = TAX_YEARS.filter((year) => year <= TEST_YEAR).map(Number);
  vi.useFakeTimers({ toFake: ['Date'], now: TEST_DAY });
  // It would lie over this page, which the browser then draws once a second for all tests that follow.
  vi.spyOn(window, 'open').mockReturnValue(null);
});

afterEach(() => {
  // What is still on the screen must not reach for what the mocks stand for.
  unmountAll();
  vi.useRealTimers();
  vi.restoreAllMocks();
  localStorage.clear();
  sessionStorage.clear();
  SettingsModel.memoryProperites.clear();
  MemCache.ITEMS.clear();
  document.body.replaceChildren();
  history.replaceState(null, '', location.pathname + location.search);
});
