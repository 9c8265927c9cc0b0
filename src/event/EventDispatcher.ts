import type { BaseEvent } from './BaseEvent';
import { SimpleEvent } from './SimpleEvent';

/** Called with the event; each listener declares the event class that it expects. */
export type Listener = (event: any) => void;

/**
 * A list of listeners, called in the order in which they were added.
 *
 * A dispatch walks the live list: a listener that is added meanwhile is still called, one that is removed before its turn
 * is not, and nobody else is skipped. JavaScript's `Map` iterates in just this way.
 */
export class EventDispatcher {
  /** By event type, each listener with its owner. Made with the first listener, since most records never get one. */
  private _listeners?: Map<string, Map<Listener, object | null>>;
  private _notifyChangeEnabled = true;
  private _notifyChangePending = false;

  hasEventListener(type: string, listener: Listener): boolean {
    return this._listeners?.get(type)?.has(listener) ?? false;
  }

  /** Whether anybody would hear an event of this type. */
  hasEventListeners(type: string): boolean {
    return Boolean(this._listeners?.get(type)?.size);
  }

  /** Adds a listener unless it is already there for this type; the first owner stays. */
  addEventListener(type: string, listener: Listener, owner: object | null = null): void {
    let listeners = this._listeners;
    // Not enumerable: whoever copies the members of a record must not take its listeners along.
    if (!listeners) Object.defineProperty(this, '_listeners', { value: (listeners = new Map()) });
    let ofType = listeners.get(type);
    if (!ofType) listeners.set(type, (ofType = new Map()));
    if (!ofType.has(listener)) ofType.set(listener, owner);
  }

  removeEventListener(type: string, listener: Listener): void {
    this._listeners?.get(type)?.delete(listener);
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

  /** Calls the listeners of the event's type at once; an exception of one ends the dispatch and reaches the caller. */
  dispatchEvent(event: BaseEvent): void {
    const ofType = this._listeners?.get(event.type);
    if (ofType) for (const listener of ofType.keys()) listener(event);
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
    if (this._notifyChangeEnabled) this.dispatchEvent(new SimpleEvent(SimpleEvent.CHANGE, this, payload));
    else this._notifyChangePending = true;
  }
}
