/** The address hash, written "#/" + route + query. Nothing is decoded: who wrote a value reads it. */
export class HasherUtil {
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

  /** Goes to a hash, as a new entry of the browser's history. */
  static setHash(hash: string): void {
    location.hash = `/${hash}`;
  }

  /** Puts another hash in place of the present entry of the history. */
  static replaceHash(hash: string): void {
    // `history.replaceState` would change the address without a word to anybody.
    location.replace(`${location.href.split('#')[0]}#/${hash}`);
  }
}
