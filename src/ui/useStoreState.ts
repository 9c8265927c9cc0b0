import { useCallback, useSyncExternalStore } from 'react';
import { AppStore } from '#actions/AppStore';
import type { FluxStore } from '#actions/FluxStore';

/** The state of a store, given itself or by name, for a function component; null while no store of that name is there. */
export function useStoreState(store: FluxStore | string): any {
  const found = typeof store === 'string' ? AppStore.instance.getStore(store) : store;
  // The root store tells when one of that name is registered.
  const followed = found ?? AppStore.instance;
  const subscribe = useCallback(
    (changed: () => void) => {
      const id = followed.subscribe(followed, changed);
      return () => followed.unsubscribe(null, id);
    },
    [followed],
  );
  useSyncExternalStore(subscribe, () => (found ? found.stateVersion : followed.storesVersion));
  return found?.state ?? null;
}
