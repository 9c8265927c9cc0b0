import '#util/globals';
import { afterEach, beforeEach, vi } from 'vitest';

/** The day on which all tests run: the tax year of the build is the year before. */
export const TEST_DAY = new Date('2024-02-15T12:00:00+01:00');

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: TEST_DAY });
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  localStorage.clear();
  sessionStorage.clear();
  document.body.replaceChildren();
  history.replaceState(null, '', location.pathname + location.search);
});
