import { host } from '#settings/host';

const NO_COOKIES = 'Aby korzystać z aplikacji, musisz mieć włączoną obsługę plików cookies w swojej przeglądarce.';

export class BaseAppChecker {
  /** Whether the application can run in this browser at all; the visitor hears why it cannot. */
  static checkApp(): boolean {
    if (navigator.cookieEnabled) return true;
    window.alert(NO_COOKIES);
    host._explainFailure?.(NO_COOKIES);
    return false;
  }
}
