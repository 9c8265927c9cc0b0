import { AppDispatcher } from '#event/AppDispatcher';
import { FaultVO } from '#lib/FaultVO';
import { ClassUtil } from '#util/ClassUtil';
import { ActionVO } from './ActionVO';
import type { BaseAction } from './BaseAction';
import { BaseAsyncAction } from './BaseAsyncAction';
import { ClassFactory } from './ClassFactory';
import { FluxDispatchEvent } from './FluxDispatchEvent';

/** A command's type, or its class. */
export type ActionType<A extends ActionVO = any> = A['type'] | (new (...args: any[]) => A);
/** What carries out such commands. */
export type ActionHandler<A extends ActionVO = any> = (new () => BaseAction<A, any>) | ClassFactory<new () => BaseAction<A, any>>;
export type ActionCallback<A extends ActionVO = any> = (action: A) => unknown;
/** Whether a command of that type may run. */
export type PermissionHandler = (actionId: string) => boolean;

interface Entry {
  handler?: ActionHandler;
  callback?: ActionCallback;
  store: any;
  priority: number;
  /** Where the entry was first stored; for the store viewer. */
  index: number;
}

/** An entry as the store viewer shows it. */
export interface ActionInfo {
  handler?: string;
  callback?: ActionCallback;
  index: number;
  storeName?: string;
  priority: number;
}

/** Runs everything that stores registered for a command's type, from the highest priority down. */
export class FluxDispatcher {
  private static _instance: FluxDispatcher | null = null;
  /** By action id; an id without entries is not kept. Within an id each entry has a priority of its own. */
  private readonly _actions = new Map<string, Entry[]>();
  private readonly _permissionHandler: PermissionHandler | null;
  private readonly _name: string;

  constructor(permissionHandler: PermissionHandler | null = null, name = 'FluxDispatcher') {
    this._permissionHandler = permissionHandler;
    this._name = name;
  }

  static get instance(): FluxDispatcher {
    return (FluxDispatcher._instance ??= new FluxDispatcher());
  }

  static set instance(dispatcher: FluxDispatcher) {
    FluxDispatcher._instance = dispatcher;
  }

  /** The name under which entries are kept: a command's type, a text itself, or the name of a class. */
  static getActionId(value: ActionVO | ActionType): string {
    if (typeof value === 'string') return value;
    return (value instanceof ActionVO && value.type) || ClassUtil.getClassName(value)!;
  }

  registerActionHandler<A extends ActionVO>(
    type: ActionType<NoInfer<A>>,
    handler: ActionHandler<A>,
    store: any = null,
    priority = 0,
  ): void {
    this._register(type, { handler, store, priority, index: 0 });
  }

  registerActionCallback<A extends ActionVO>(
    type: ActionType<A>,
    callback: ActionCallback<A>,
    store: any = null,
    priority = 0,
  ): void {
    this._register(type, { callback, store, priority, index: 0 });
  }

  /** Removes the store's entries for the type. */
  unregisterAction(type: ActionType, store: any): void {
    const id = FluxDispatcher.getActionId(type);
    const others = this._actions.get(id)?.filter((entry) => entry.store !== store);
    if (others?.length) this._actions.set(id, others);
    else this._actions.delete(id);
  }

  unregisterActions(types: ActionType[], store: any): void {
    for (const type of types) this.unregisterAction(type, store);
  }

  unregisterActionsByStore(store: any): void {
    this.unregisterActions([...this._actions.keys()], store);
  }

  hasRegisteredAction(type: ActionType): boolean {
    return this._actions.has(FluxDispatcher.getActionId(type));
  }

  /**
   * Runs the command's handlers and callbacks to their end and returns it, or nothing when it was vetoed. An asynchronous
   * handler is only started, and `allowAsync` says that this is meant.
   */
  handleAction(action: ActionVO, allowAsync = false): ActionVO | undefined {
    const source = `${this._name}.handleAction`;
    const entries = this._admit(action, FluxDispatchEvent.HANDLE_ACTION, source, 'Invalid action: ');
    for (const entry of entries ?? []) {
      try {
        if (entry.callback) {
          entry.callback(action);
        } else {
          const handler = this._makeHandler(entry, action);
          const isAsync = handler instanceof BaseAsyncAction;
          if (isAsync && !allowAsync) {
            console.error(`${source} actionOperation is async:`, action.type, " - use 'handleAsyncAction'");
          }
          // Nobody waits for an asynchronous handler here, so it must end by itself when it fails.
          if (isAsync) handler.executeWrapped();
          else handler.execute();
        }
      } catch (error) {
        console.error(`${source} ${entry.callback ? 'callback' : 'handler'} error`, error);
        throw error;
      }
      if (this._isStopped(action, source)) break;
    }
    return entries && action;
  }

  /** Runs the command's handlers and callbacks one after another, each to its end; rejects with the first failure. */
  async handleAsyncAction(action: ActionVO): Promise<ActionVO | undefined> {
    const source = `${this._name}.handleAsyncAction`;
    const entries = this._admit(action, FluxDispatchEvent.HANDLE_ASYNC_ACTION, source, 'Invalid async action: ');
    for (const entry of entries ?? []) {
      try {
        if (entry.callback) {
          await entry.callback(action);
        } else {
          const handler = this._makeHandler(entry, action);
          await (handler instanceof BaseAsyncAction ? handler.asyncExecute() : handler.execute());
        }
      } catch (error) {
        if (error instanceof FaultVO && error.status !== FaultVO.STATUS_CANCELLED) {
          console.warn(`${source} handler error`, error);
        }
        throw error;
      }
      if (this._isStopped(action, source)) break;
    }
    return entries && action;
  }

  getActionInfo({ handler, callback, index, store, priority }: Entry): ActionInfo {
    const rest = { index, storeName: store?.name, priority };
    if (callback) return { callback, ...rest };
    return { handler: ClassUtil.getClassName(handler instanceof ClassFactory ? handler.generator : handler), ...rest };
  }

  /** The entries of a store, or of all stores, by action id. */
  getActionsInfo(store: any = null): Record<string, ActionInfo[]> {
    const ids = [...this._actions.keys()].sort();
    const infoOf = (id: string) =>
      this._actions
        .get(id)!
        .filter((entry) => !store || entry.store === store)
        .map(this.getActionInfo);
    return Object.fromEntries(ids.map((id) => [id, infoOf(id)]));
  }

  private _register(type: ActionType, entry: Entry): void {
    const id = FluxDispatcher.getActionId(type);
    const entries = this._actions.get(id);
    const same = entries?.findIndex(({ priority }) => priority === entry.priority) ?? -1;
    if (!entries) {
      this._actions.set(id, [entry]);
    } else if (same >= 0) {
      console.warn(
        `${this._name}._storeRegisteredAction`,
        "can't register multiple action with the same priority - overriding:",
        id,
        this.getActionInfo(entries[same]),
      );
      entry.index = entries[same].index;
      entries[same] = entry;
    } else {
      entry.index = entries.length;
      entries.push(entry);
    }
  }

  /** The entries that the command is to run through, highest priority first, or nothing when it is vetoed. */
  private _admit(action: ActionVO, eventType: string, source: string, refusal: string): Entry[] | undefined {
    const id = FluxDispatcher.getActionId(action);
    const event = new FluxDispatchEvent(eventType, action);
    AppDispatcher.dispatchEvent(event);
    if (event.isDefaultPrevented() || (this._permissionHandler && !this._permissionHandler(id))) return undefined;

    const entries = this._actions.get(id);
    if (!entries) {
      console.error(source, refusal, id);
      throw new Error(refusal + id);
    }
    // A list of its own for each dispatch: sorting must not reorder one that another dispatch is walking through.
    const sorted = [...entries].sort((a, b) => b.priority - a.priority);
    this._actions.set(id, sorted);
    return sorted;
  }

  private _makeHandler({ handler, store }: Entry, action: ActionVO): BaseAction {
    const factory = handler instanceof ClassFactory ? handler : new ClassFactory(handler);
    const instance: BaseAction = factory.getInstance();
    instance.action = action;
    instance.store = store;
    console.log(this._name, action.type, instance.name);
    return instance;
  }

  private _isStopped(action: ActionVO, source: string): boolean {
    if (action.preventNext) console.log(source, action.type, 'next action skipped');
    return action.preventNext;
  }
}
