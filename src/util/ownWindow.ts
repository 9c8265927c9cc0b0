import { UIDUtil } from './UIDUtil';

let name = '';
let isShown = false;

/** The name of this window: that of its tab, which outlasts a reload, and one that is new with each page. */
export function ownWindow(): string {
  name ||= `${tabName()}-${UIDUtil.createUID(false)}`;
  return name;
}

/** The lock that a window holds as long as it is there. */
export function lockOf(window: string): string {
  return `window.${window}`;
}

/** From now on the other windows know of this one, until it ends, however that happens. */
export function showWindow(): void {
  // Only secure pages have locks.
  if (isShown || !globalThis.navigator?.locks) return;
  isShown = true;
  navigator.locks.request(lockOf(ownWindow()), () => new Promise(() => {})).catch(() => {});
}

function tabName(): string {
  const fresh = UIDUtil.createUID(false);
  try {
    const known = sessionStorage.getItem('tab');
    if (!known) sessionStorage.setItem('tab', fresh);
    return known ?? fresh;
  } catch {
    return fresh;
  }
}
