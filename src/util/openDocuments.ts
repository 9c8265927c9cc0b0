/** Milliseconds in which the page that stood in this window before lets go of its documents. */
const PATIENCE = 5000;

/** What ends the hold on each document that is this window's. */
const held = new Map<string, () => void>();

const lockOf = (id: string) => `document.${id}`;

/**
 * Tells the other windows that a document is open in this one: until it is let go, it is not theirs to offer or remove. The hold
 * ends with the window, however that ends. Several windows may have it open.
 */
export function holdDocument(id: string): void {
  // Only secure pages have locks.
  if (held.has(id) || !globalThis.navigator?.locks) return;
  const letGo = new Promise<void>((resolve) => held.set(id, resolve));
  navigator.locks.request(lockOf(id), { mode: 'shared' }, () => letGo).catch(() => held.delete(id));
}

/**
 * Makes a document this window's alone, for it to offer, open or remove; false when another window has it. At its start a page
 * waits for the one before it.
 */
export async function claimDocument(id: string, isAtStart = true): Promise<boolean> {
  if (held.has(id) || !navigator.locks) return true;
  // A page that starts on a slow machine may hear of the end of its patience first: only who has the lock now decides.
  return (isAtStart && (await take(id, { signal: AbortSignal.timeout(PATIENCE) }))) || take(id, { ifAvailable: true });
}

function take(id: string, options: LockOptions): Promise<boolean> {
  return new Promise((answer) => {
    const hold = (lock: Lock | null) => {
      answer(lock !== null);
      return lock && new Promise<void>((letGo) => held.set(id, letGo));
    };
    navigator.locks.request(lockOf(id), options, hold).catch(() => answer(false));
  });
}

export function releaseDocument(id: string | undefined): void {
  if (!id) return;
  held.get(id)?.();
  held.delete(id);
}
