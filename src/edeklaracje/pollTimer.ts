import { FormActions } from '#actions/FormActions';
import { Config } from '#settings/Config';

let REPEAT_TIMEOUT: ReturnType<typeof setTimeout> | undefined;

/** Has receipts asked for after so many seconds, or after the usual time. */
export function startTimer(seconds = 0): void {
  const delay = seconds || Config.EDEKLARACJE_UPDATE_INTERVAL;
  if (delay <= 0) return;
  clearTimer();
  REPEAT_TIMEOUT = setTimeout(FormActions.edeklUpdateUPO, delay * 1000);
}

export function clearTimer(): void {
  clearTimeout(REPEAT_TIMEOUT);
}
