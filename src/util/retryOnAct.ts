/** What people do, in the page and in the browser's own bar. */
const ACTS = ['click', 'keydown', 'hashchange'];

/** Loads something when it is first asked for, with one try: the next one comes when somebody has acted. */
export function retryOnAct<P>(load: () => Promise<P>): () => Promise<P> {
  let loaded: Promise<P> | null = null;
  return () => {
    if (loaded) return loaded;
    const asked = load();
    loaded = asked;
    const forget = () => {
      if (loaded === asked) loaded = null;
    };
    asked.catch(() => {
      for (const act of ACTS) addEventListener(act, forget, { capture: true, once: true });
    });
    return asked;
  };
}
