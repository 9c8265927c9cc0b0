interface RetryQuestion {
  title: string;
  ok: string;
  no: string;
  style: string;
  timeout: number;
  timeoutType: number;
}

/** What requests need of the screen and of the phone; the application fills it in. Until then nobody is there to answer. */
export const ports = {
  waitShow(_message: string | string[]): void {},
  waitHide(): void {},
  /** Some wait window is open. */
  hasWait(): boolean {
    return false;
  },
  /** Asks whether to try again; the confirming button wakes after `timeout` seconds. */
  timeoutAlert(_message: string, _options: RetryQuestion): Promise<boolean> {
    return Promise.resolve(false);
  },
  showNotify(_message: string, _options: { style: string; time: number }): void {},
  /** Reads a file of the phone application's package. */
  readFile(_path: string, _type: string, _result: (content: any) => void, fault: (message: string) => void): void {
    fault('');
  },
};
