import { SettingsModel } from '#settings/SettingsModel';
import { ownWindow } from '#util/ownWindow';

/** What was typed in this window was, from now on, typed in another one, which is gone unless it holds its lock. */
export function endWindow(name: string): void {
  for (const [key, value] of Object.entries(localStorage)) {
    if (!key.startsWith('temp.form') || !key.endsWith(`.${ownWindow()}`)) continue;
    localStorage.removeItem(key);
    SettingsModel.memoryProperites.delete(key);
    localStorage.setItem(key.replace(ownWindow(), name), value);
  }
}
