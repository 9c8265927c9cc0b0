/** Milliseconds that the site has to answer before its line counts as dead. */
const PATIENCE = 5000;

let asked: Promise<Response | null> | null = null;

/** What the site says of this very script; nothing where the line is dead. Parts fail together, and ask once. */
export function askSite(): Promise<Response | null> {
  // Older browsers wait as long as they like.
  const signal = AbortSignal.timeout?.(PATIENCE);
  asked ??= fetch(import.meta.url, { method: 'HEAD', cache: 'no-store', signal })
    .catch(() => null)
    .finally(() => {
      asked = null;
    });
  return asked;
}

/** Functions whose modules have come: they stay for as long as the page is open, and need no line. */
const loaded = new Set<string>();

/**
 * Loads a module unless the line is known to be dead: many browsers never ask again for one that did not come, as long as the page is
 * open. What lies on the device itself, as in the phone application, comes without one.
 */
export async function importOnline<M>(load: () => Promise<M>): Promise<M> {
  const isRemote = location.protocol.startsWith('http');
  // The same function is written anew for each call; its text names the module.
  const name = String(load);
  if (isRemote && !loaded.has(name) && !navigator.onLine && !(await askSite())) throw new TypeError('No line');
  const module = await load();
  loaded.add(name);
  return module;
}
