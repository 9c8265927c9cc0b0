import { LocalDataService } from '#data/LocalDataService';
import { SettingsModel } from '#settings/SettingsModel';
import { LocalStorageProxy } from '#util/LocalStorageProxy';

/** Two bytes a letter. */
const LETTERS_PER_KB = 512;

/** Fills the browser's storage, to see what the application does when it is short of room. */
export class DebugUtils {
  /** Fills it to one kilobyte more than the size. What the browser refuses is not there. */
  static fillTestLocalStorage(size: number): void {
    DebugUtils.removeTestLocalStorage();
    const missing = size - LocalDataService.localStorageSize() + 1;
    if (missing > 0) LocalStorageProxy.setItem(SettingsModel.TEST_LOCAL_DATA, 'x'.repeat(missing * LETTERS_PER_KB));
  }

  static removeTestLocalStorage(): void {
    LocalStorageProxy.removeItem(SettingsModel.TEST_LOCAL_DATA);
  }
}
