import type { BaseEvent } from './BaseEvent';
import { EventDispatcher, type Listener } from './EventDispatcher';

/** The bus on which pages, stores, services and operations announce changes to each other. */
export class AppDispatcher {
  static readonly dispatcher = new EventDispatcher();

  static dispatchEvent(event: BaseEvent): void {
    AppDispatcher.dispatcher.dispatchEvent(event);
  }

  static addEventListener(type: string, listener: Listener, owner: object | null = null): void {
    AppDispatcher.dispatcher.addEventListener(type, listener, owner);
  }

  static removeEventListener(type: string, listener: Listener): void {
    AppDispatcher.dispatcher.removeEventListener(type, listener);
  }

  static removeObjectListeners(owner: object | null): void {
    AppDispatcher.dispatcher.removeObjectListeners(owner);
  }

  static hasObjectListeners(owner: object | null): boolean {
    return AppDispatcher.dispatcher.hasObjectListeners(owner);
  }
}
