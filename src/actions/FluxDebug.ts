/*
 * Turns a tree of stores into plain data by walking it twice: once for a description of each store
 * with its handlers, once for the bare state. Both walks recurse through `mapStores` and need a
 * tree without cycles, or they would not end.
 */
import { type ActionInfo, FluxDispatcher } from './FluxDispatcher';
import type { FluxStore, HistoryEntry } from './FluxStore';

/** A store as plain data, for the store viewer. */
export interface StoreInfo {
  state?: Record<string, any>;
  name?: string;
  stateVersion?: number;
  changeHistory?: HistoryEntry[];
  uid?: string;
  actions?: Record<string, ActionInfo[]>;
  stores?: Record<string, StoreInfo>;
}

/** The tree of stores, their merged state and all registered handlers. */
export function getStoreInfo(store: FluxStore) {
  // `stores` holds the description of the given store itself; its children are one level down, in
  // `stores.stores`.
  return { stores: describe(store), state: mergeState(store), actions: FluxDispatcher.instance.getActionsInfo() };
}

function describe(store: FluxStore): StoreInfo {
  const { state, name, stateVersion, changeHistory, uid, stores } = store;
  const actions = FluxDispatcher.instance.getActionsInfo(store);
  // Spreading undefined, null or 0 adds no key, so a store without handlers has no `actions` at
  // all rather than an empty record.
  return {
    ...(state && { state, name, stateVersion, changeHistory, uid }),
    ...(Object.keys(actions).length && { actions }),
    ...(stores.size && { stores: mapStores(stores, describe) }),
  };
}

function mergeState(store: FluxStore): Record<string, any> {
  // Children are spread last: a child registered as 'user' hides a state field `user` of its
  // parent.
  return { ...store.state, ...mapStores(store.stores, mergeState) };
}

function mapStores<V>(stores: ReadonlyMap<string, FluxStore>, of: (store: FluxStore) => V): Record<string, V> {
  return Object.fromEntries([...stores].map(([name, store]) => [name, of(store)]));
}
