import { afterEach, beforeEach, vi } from 'vitest';
import { SettingsModel } from '#settings/SettingsModel';
import { unmountAll } from './mount';

/** The day on which all tests run: the tax year of the build is the year before. */
export const TEST_DAY = new Date('2024-02-15T12:00:00+01:00');

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: TEST_DAY });
});

afterEach(() => {
  // What is still on the screen must not reach for what the mocks stand for.
  unmountAll();
  vi.useRealTimers();
  vi.restoreAllMocks();
  localStorage.clear();
  sessionStorage.clear();
  SettingsModel.memoryProperites.clear();
  document.body.replaceChildren();
  history.replaceState(null, '', location.pathname + location.search);
});
