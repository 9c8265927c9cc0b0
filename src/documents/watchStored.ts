import { readValue } from '#data/itemStorage';
import { Origin } from '#data/Origin';
import { otherWindows } from '#util/otherWindows';

interface Stored {
  state: Origin;
  storeAgain: () => void;
}

/** What this window has stored last, by its key. */
const ownStates = new Map<string, Stored>();

/**
 * A window hears of what another one stores only after its own work, and may write over it meanwhile. Then the window whose
 * document is gone stores it again, which leads it beside the other one.
 */
export function watchStored(key: string, state: Origin, storeAgain: () => void): void {
  ownStates.set(key, { state, storeAgain });
  // Once, however often it is added.
  window.addEventListener('storage', hearOtherWindows);
}

const hearOtherWindows = otherWindows((changed) => {
  // What lives in memory has its copy under a longer key.
  const key = [...ownStates.keys()].find((known) => changed?.endsWith(known));
  const value = key && readValue(key);
  if (!key || !value) return;
  const { state, storeAgain } = ownStates.get(key)!;
  const other = new Origin(value);
  if (other.equals(state)) return;
  ownStates.delete(key);
  // Whoever knew of it has counted on.
  if (other.version <= state.version) storeAgain();
});
