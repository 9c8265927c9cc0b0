import { HasherUtil } from '#routing/HasherUtil';

/** What lies over the page, the topmost last. */
const opened: (() => void)[] = [];
/** The entry of the browser's history at which the user is. */
let place = { href: '', isSpare: false };

/**
 * Lets the browser's Back close what lies over the page, while the page stays. To be called when it opens; what it returns,
 * when it has closed. Until then each Back asks for it once more.
 */
export function closeOnBack(close: () => void): () => void {
  opened.push(close);
  keepSpare();
  return () => {
    const index = opened.lastIndexOf(close);
    if (index >= 0) opened.splice(index, 1);
  };
}

/**
 * What lies over a page has a spare entry of that page to be closed from. Nothing steps back from it when it is closed
 * otherwise, since whoever closes it may be on his way to another page: a later Back passes over it.
 */
export function watchBack(): () => void {
  place = currentPlace();
  window.addEventListener('popstate', follow);
  window.addEventListener('hashchange', follow);
  return () => {
    window.removeEventListener('popstate', follow);
    window.removeEventListener('hashchange', follow);
  };
}

/** Goes to the entry before the present page. */
export function stepBack(): void {
  HasherUtil.stepBack(currentPlace().isSpare ? 2 : 1);
}

function currentPlace(): typeof place {
  return { href: location.href, isSpare: Boolean(history.state?.isSpare) };
}

function keepSpare(): void {
  // One more entry for the same address: the router hears nothing of it.
  if (!currentPlace().isSpare) history.pushState({ isSpare: true }, '');
  place = currentPlace();
}

function follow(): void {
  const before = place;
  place = currentPlace();
  const isBack = before.isSpare && !place.isSpare && before.href === place.href;
  if (isBack && !opened.length) HasherUtil.stepBack();
  if (isBack) opened.at(-1)?.();
  if (opened.length) keepSpare();
}
