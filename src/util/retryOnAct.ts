/** What people do, in the page, in the browser's own bar, and with their connection. */
const ACTS = ['click', 'keydown', 'hashchange', 'online'];

/** Loads something when it is first asked for, with one try: the next one comes when somebody has acted since. */
export function retryOnAct<P>(load: () => Promise<P>): () => Promise<P> {
  let loaded: Promise<P> | null = null;
  return () => {
    if (loaded) return loaded;
    const asked = load();
    loaded = asked;
    // In any order: a try may fail long after the line has come back.
    const open = new Set(['act', 'failure']);
    const listening = new AbortController();
    const note = (event: string) => {
      open.delete(event);
      if (open.size) return;
      listening.abort();
      loaded = null;
    };
    for (const act of ACTS) addEventListener(act, () => note('act'), { capture: true, signal: listening.signal });
    asked.then(
      () => listening.abort(),
      () => note('failure'),
    );
    return asked;
  };
}
