/** Milliseconds after which a step back has led nowhere. */
const LONGEST_STEP = 1000;

/** The address hash, written "#/" + route + query. Nothing is decoded: who wrote a value reads it. */
export class HasherUtil {
  /** A step back in the history that the browser has still to carry out. */
  private static _steppedBack: Promise<void> | null = null;

  /** Reports the hash at once and then each change of it, whoever made it. */
  static start(report: (hash: string) => void): void {
    window.addEventListener('hashchange', () => report(HasherUtil.getHash()));
    report(HasherUtil.getHash());
  }

  /** Route and query, as they stand in the address. */
  static getHash(): string {
    return location.hash.replace(/^#\/?/, '');
  }

  /** The route in the address, with its query when asked. */
  static getCurrentRoute(withQuery = false): string {
    const route = HasherUtil.getHash().replace(/^\//, '');
    return withQuery ? route : route.split('?')[0];
  }

  /** Goes to a hash, as a new entry of the browser's history. A step back that is under way would lead away from it again. */
  static setHash(hash: string): void {
    if (HasherUtil._steppedBack) HasherUtil._steppedBack.then(() => HasherUtil.setHash(hash));
    else location.hash = `/${hash}`;
  }

  static stepBack(entries = 1): void {
    HasherUtil._steppedBack = new Promise<void>((done) => {
      window.addEventListener('popstate', () => done(), { once: true });
      // The first entry has none before it.
      setTimeout(done, LONGEST_STEP);
    }).then(() => {
      HasherUtil._steppedBack = null;
    });
    history.go(-entries);
  }

  /** Puts another hash in place of the present entry of the history. */
  static replaceHash(hash: string): void {
    // `history.replaceState` would change the address without a word to anybody.
    location.replace(`${location.href.split('#')[0]}#/${hash}`);
  }
}
