import type { FaultVO } from '#lib/FaultVO';

/** What requests need of the screen and of the phone; the application fills it in. Until then nobody is there to answer. */
export const ports = {
  waitShow(_message: string | string[]): void {},
  waitHide(): void {},
  /** Some wait window is open. */
  hasWait(): boolean {
    return false;
  },
  /** Asks whether to try again; the confirming button wakes after `timeout` seconds. */
  timeoutAlert(
    _message: string,
    _timeout: number,
    _header: string,
    _yes: string,
    _no: string,
    onClose: (again: boolean) => void,
    _style: string,
    _timeoutType: number,
  ): void {
    onClose(false);
  },
  showNotify(_message: string, _style: string, _time: number): void {},
  /** The application's own notice of a failed service. */
  handleServiceFault(_fault: FaultVO): void {},
  /** Reads a file of the phone application's package. */
  readFile(_path: string, _type: string, _result: (content: any) => void, fault: (message: string) => void): void {
    fault('');
  },
};
