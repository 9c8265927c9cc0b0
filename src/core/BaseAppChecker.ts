export class BaseAppChecker {
  /** Whether the application can run in this browser at all. */
  static checkApp(): boolean {
    if (navigator.cookieEnabled) return true;
    window.alert('Aby korzystać z aplikacji musisz mieć włączoną obsługę plików cookies w Twojej przeglądarce.');
    return false;
  }
}
