import type { BaseEvent } from './BaseEvent';
import { SimpleEvent } from './SimpleEvent';

/** Called with the event; each listener declares the event class that it expects. */
export type Listener = (event: any) => void;

/** Listens to an event whatever its payload. */
const ALL = '*';

/**
 * A list of listeners, called in the order in which they were added: first those of all events of a type, then those that
 * asked for the property that the event names.
 *
 * A dispatch walks the live list: a listener that is added meanwhile is still called, one that is removed before its turn
 * is not, and nobody else is skipped. JavaScript's `Map` iterates in just this way.
 */
export class EventDispatcher {
  /** By event type and property, each listener with its owner. Made with the first one, since most records never get any. */
  private _listeners?: Map<string, Map<Listener, object | null>>;
  private _notifyChangeEnabled = true;
  private _notifyChangePending = false;

  hasEventListener(type: string, listener: Listener): boolean {
    return this._listeners?.get(type)?.has(listener) ?? false;
  }

  /** Whether anybody hears all events of this type. */
  hasEventListeners(type: string): boolean {
    return Boolean(this._listeners?.get(type)?.size);
  }

  /** Adds a listener, for one property if it is named, unless it is already there; the first owner stays. */
  addEventListener(type: string, listener: Listener, owner: object | null = null, property = ALL): void {
    let listeners = this._listeners;
    // Not enumerable: whoever copies the members of a record must not take its listeners along.
    if (!listeners) Object.defineProperty(this, '_listeners', { value: (listeners = new Map()) });
    const key = keyOf(type, property);
    let ofType = listeners.get(key);
    if (!ofType) listeners.set(key, (ofType = new Map()));
    if (!ofType.has(listener)) ofType.set(listener, owner);
  }

  removeEventListener(type: string, listener: Listener, property = ALL): void {
    this._listeners?.get(keyOf(type, property))?.delete(listener);
  }

  /** Removes every listener that was added with this owner. */
  removeObjectListeners(owner: object | null): void {
    if (!owner || !this._listeners) return;
    for (const ofType of this._listeners.values()) {
      for (const [listener, itsOwner] of ofType) if (itsOwner === owner) ofType.delete(listener);
    }
  }

  hasObjectListeners(owner: object | null): boolean {
    if (!owner || !this._listeners) return false;
    for (const ofType of this._listeners.values()) {
      for (const itsOwner of ofType.values()) if (itsOwner === owner) return true;
    }
    return false;
  }

  /**
   * Calls the listeners of the event at once, each one time; an exception of one ends the dispatch and reaches the caller.
   */
  dispatchEvent(event: BaseEvent): void {
    const { payload, type } = event as SimpleEvent;
    const all = this._listeners?.get(type);
    if (all) for (const listener of all.keys()) listener(event);
    if (typeof payload !== 'string') return;
    const named = this._listeners?.get(keyOf(type, payload));
    if (named) for (const listener of named.keys()) if (!all?.has(listener)) listener(event);
  }

  /** Holds change notices back until `enableAutoUpdate`. */
  disableAutoUpdate(): void {
    this._notifyChangeEnabled = false;
  }

  /** Turns change notices on again and sends one if any was held back. */
  enableAutoUpdate(): void {
    this._notifyChangeEnabled = true;
    if (!this._notifyChangePending) return;
    this._notifyChangePending = false;
    this.notifyChange();
  }

  /** Tells the listeners that this object changed; the payload names the member, if it is one. */
  notifyChange(payload: any = null): void {
    if (!this._notifyChangeEnabled) this._notifyChangePending = true;
    else if (this._listeners) this.dispatchEvent(new SimpleEvent(SimpleEvent.CHANGE, this, payload));
  }
}

function keyOf(type: string, property: string): string {
  return property === ALL ? type : `${type} ${property}`;
}
