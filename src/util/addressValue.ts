/** The last value that the page's address gives a name, in its query or behind the "?" of its hash; null without one. */
export function addressValue(name: string): string | null {
  const behindHash = location.hash.split('?')[1] ?? '';
  return new URLSearchParams(`${location.search.slice(1)}&${behindHash}`).getAll(name).at(-1) ?? null;
}
