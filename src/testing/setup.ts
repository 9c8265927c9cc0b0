import '#util/globals';
import { afterEach, beforeEach, vi } from 'vitest';
import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { Config } from '#settings/Config';
import { SettingsModel } from '#settings/SettingsModel';

/** The day on which all tests run: the tax year of the build is the year before. */
export const TEST_DAY = new Date('2024-02-15T12:00:00+01:00');

// What a test left loading may fail after it, when nobody is there to tell.
AppController.registerActionCallback(ActionsTypes.APP_HANDLE_SERVICE_FAULT, () => {}, null, -1);

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: TEST_DAY });
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  localStorage.clear();
  sessionStorage.clear();
  SettingsModel.memoryProperites.clear();
  // Follows the chosen profile.
  Config.AKTUALNY_ROK_KREATORA = Config.AKTUALNY_ROK;
  document.body.replaceChildren();
  history.replaceState(null, '', location.pathname + location.search);
});
