import { AppDispatcher } from '#event/AppDispatcher';
import { ClassUtil } from '#util/ClassUtil';
import { nowTime } from '#util/clock';
import { copyDeep } from '#util/copyDeep';
import { UIDUtil } from '#util/UIDUtil';
import type { ActionVO } from './ActionVO';
import { AppController } from './AppController';
import { type ActionCallback, type ActionHandler, type ActionType, FluxDispatcher } from './FluxDispatcher';

/** A member of the state that took another value; a removed one comes with the value it had. */
export interface Change {
  /** The way to the member, such as "forms[2].title". */
  prop: string;
  value: any;
}

export interface HistoryEntry {
  stateVersion: number;
  changes: Change[];
  timestamp: number;
}

/** Called with the changes and whatever else the store has to say. */
export type StoreCallback = (changes: any, extra?: any) => void;

/**
 * One area of the application's state, with the handlers that change it.
 *
 * With cloning on, readers get a copy, and only members that really differ count as changes. That costs two JSON texts of
 * the whole state for each update, so a store with much state turns it off: the state is then changed in place, and every
 * update counts.
 */
export class FluxStore<S extends Record<string, any> = Record<string, any>> {
  /** For subclasses: operations of their own that screens call. */
  actions: any = null;
  readonly uid = UIDUtil.createUID();
  protected _state: S | null;
  private _stateCloned: S | null = null;
  private _stateVersion = 1;
  private _storesVersion = 0;
  private _changeHistory: HistoryEntry[] = [{ stateVersion: 1, changes: [], timestamp: nowTime() }];
  private readonly _stores = new Map<string, FluxStore>();
  private _disposed = false;
  private readonly _listeners = new Map<string, { subscriber: object; callback: StoreCallback }>();
  private readonly _ownDispatcher: FluxDispatcher | null;
  private readonly _cloning: boolean;

  constructor(state: S = {} as S, dispatcher: FluxDispatcher | null = null, cloning = true) {
    this._ownDispatcher = dispatcher;
    this._cloning = cloning;
    this._state = cloning ? copyDeep(state) : state;
    if (cloning) this._stateCloned = copyDeep(state);
    this.dispatch = this.dispatch.bind(this);
    this.dispatchAsync = this.dispatchAsync.bind(this);
  }

  get state(): S {
    return (this._cloning ? this._stateCloned : this._state) as S;
  }

  get stateVersion(): number {
    return this._stateVersion;
  }

  get storesVersion(): number {
    return this._storesVersion;
  }

  get name(): string {
    return ClassUtil.getClassName(this)!;
  }

  /** The child stores by name. */
  get stores(): ReadonlyMap<string, FluxStore> {
    return this._stores;
  }

  get changeHistory(): HistoryEntry[] {
    return this._changeHistory;
  }

  get lastChanges(): HistoryEntry | null {
    return this._changeHistory.at(-1) ?? null;
  }

  /** Merges the given members into the state, tells the subscribers and returns what changed. */
  setState(partial: Partial<S>): Change[] {
    let changes: Change[];
    if (this._cloning) {
      const merged = { ...this._state, ...partial } as S;
      changes = compare(toPlain(this._state), toPlain(merged));
      if (!changes.length) return changes;
      this._state = copyDeep(merged);
      this._stateCloned = copyDeep(merged);
      this._stateVersion++;
      this._changeHistory.push({ stateVersion: this._stateVersion, changes, timestamp: nowTime() });
    } else {
      changes = Object.entries(partial).map(([prop, value]) => ({ prop, value }));
      Object.assign(this._state!, partial);
      this._stateVersion++;
    }
    this.notify(changes);
    return changes;
  }

  registerStore(name: string, store: FluxStore): void {
    if (this.hasStore(name)) console.error(`FluxStore.registerStore already registered: ${name}`);
    this._stores.set(name, store);
    this._storesVersion++;
    this.notify([{ prop: `stores.${name}`, value: store }]);
  }

  /** Takes a child store out without disposing it. */
  unregisterStore(name: string): void {
    this._stores.delete(name);
    this._storesVersion++;
    this.notify([{ prop: `stores.${name}`, value: null }]);
  }

  getStore<T extends FluxStore = any>(name: string): T | undefined {
    return this._stores.get(name) as T | undefined;
  }

  hasStore(name: string): boolean {
    return this._stores.has(name);
  }

  /** Registers a handler class for a type of command, for as long as the store lives. */
  register<A extends ActionVO>(type: ActionType<NoInfer<A>>, handler: ActionHandler<A>, priority = 0): void {
    if (this.isDispatcherAvailable()) this._dispatcher.registerActionHandler(type, handler, this, priority);
    else this._warnDisposed('register', type);
  }

  registerCallback<A extends ActionVO>(type: ActionType<A>, callback: ActionCallback<A>, priority = 0): void {
    if (this.isDispatcherAvailable()) this._dispatcher.registerActionCallback(type, callback, this, priority);
  }

  unregister(type: ActionType): void {
    if (this.isDispatcherAvailable()) this._dispatcher.unregisterAction(type, this);
    else this._warnDisposed('unregister', type);
  }

  /** Hands a command to the application's dispatcher and returns its result. */
  dispatch(action: ActionVO): any {
    return AppController.handleAction(action);
  }

  dispatchAsync(action: ActionVO): Promise<any> {
    return AppController.handleAsyncAction(action);
  }

  /** Returns the id of the new subscription. */
  subscribe(subscriber: object, callback: StoreCallback): string {
    const id = UIDUtil.createUID();
    this._listeners.set(id, { subscriber, callback });
    return id;
  }

  /** Ends one subscription by its id, or all of a subscriber. */
  unsubscribe(subscriber: object | null, id?: string | null): void {
    if (id) {
      this._listeners.delete(id);
    } else if (subscriber) {
      for (const [itsId, entry] of this._listeners) if (entry.subscriber === subscriber) this._listeners.delete(itsId);
    } else {
      console.error(`${this.name}.unsubscribe`, 'invalid params');
    }
  }

  hasListener(subscriber: object): boolean {
    return [...this._listeners.values()].some((entry) => entry.subscriber === subscriber);
  }

  numListeners(): number {
    return this._listeners.size;
  }

  notify(changes: any, extra?: any): void {
    for (const { callback } of this._listeners.values()) callback(changes, extra);
  }

  isDispatcherAvailable(): boolean {
    return !this._disposed;
  }

  /** Ends the store, its children, their handlers and what they listened to. */
  dispose(): void {
    if (this._disposed) return;
    this._disposed = true;
    this._listeners.clear();
    this.actions = null;
    this._state = null;
    this._stateCloned = null;
    this._changeHistory = [];
    this._dispatcher.unregisterActionsByStore(this);
    AppDispatcher.removeObjectListeners(this);
    this.disposeStores();
  }

  disposeStores(): void {
    for (const store of this._stores.values()) store.dispose();
    this._stores.clear();
  }

  /** Asked for when needed: start-up replaces the application's dispatcher after the first store was made. */
  private get _dispatcher(): FluxDispatcher {
    return this._ownDispatcher ?? FluxDispatcher.instance;
  }

  private _warnDisposed(operation: string, type: ActionType): void {
    console.warn(`Calling ${operation} on disposed or uninitialized store! Action: ${FluxDispatcher.getActionId(type)}`);
  }
}

/** The form in which states are compared. */
function toPlain(state: unknown): any {
  return JSON.parse(JSON.stringify(state));
}

/** The leaf changes between two plain values of one kind: members of both first, then the added, then the removed ones. */
function compare(before: any, after: any, path = ''): Change[] {
  const pathOf = (name: string) => (Array.isArray(before) ? `${path}[${name}]` : path ? `${path}.${name}` : name);
  const changes: Change[] = [];
  for (const name of Object.keys(before)) {
    if (!Object.hasOwn(after, name)) continue;
    const [old, value, prop] = [before[name], after[name], pathOf(name)];
    if (kindOf(old) !== kindOf(value)) changes.push({ prop, value: old }, { prop, value });
    else if (typeof old === 'object' && old) changes.push(...compare(old, value, prop));
    else if (old !== value) changes.push({ prop, value });
  }
  for (const name of Object.keys(after)) {
    if (!Object.hasOwn(before, name)) changes.push({ prop: pathOf(name), value: after[name] });
  }
  for (const name of Object.keys(before)) {
    if (!Object.hasOwn(after, name)) changes.push({ prop: pathOf(name), value: before[name] });
  }
  return changes;
}

function kindOf(value: unknown): string {
  if (value === null) return 'null';
  return Array.isArray(value) ? 'list' : typeof value;
}
