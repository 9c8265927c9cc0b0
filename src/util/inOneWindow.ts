/**
 * Takes a step that no two windows take at once. While another one is at it, this one hears so instead of waiting, and
 * `isFree` is false.
 */
export async function inOneWindow<R>(name: string, step: (isFree: boolean) => Promise<R>): Promise<R> {
  // Only secure pages have locks.
  if (!navigator.locks) return step(true);
  return navigator.locks.request(name, { ifAvailable: true }, (lock) => step(Boolean(lock)));
}
