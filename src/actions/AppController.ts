import type { ActionVO } from './ActionVO';
import { type AbortEntry, FluxAbortControllers } from './FluxAbortControllers';
import {
  type ActionCallback,
  type ActionHandler,
  type ActionType,
  FluxDispatcher,
  type PermissionHandler,
} from './FluxDispatcher';

/** Where the application registers and sends its commands. */
export class AppController {
  /** Starts with a new dispatcher; what was registered before stays behind. */
  static init(permissionHandler: PermissionHandler | null = null, name = 'AppController'): void {
    FluxDispatcher.instance = new FluxDispatcher(permissionHandler, name);
  }

  static get DISPATCHER(): FluxDispatcher {
    return FluxDispatcher.instance;
  }

  static get ABORT_CONTROLLERS(): FluxAbortControllers {
    return FluxAbortControllers.instance;
  }

  static registerActionHandler<A extends ActionVO>(
    type: ActionType<A>,
    handler: ActionHandler<A>,
    store: any = null,
    priority = 0,
  ): void {
    AppController.DISPATCHER.registerActionHandler(type, handler, store, priority);
  }

  static registerActionCallback<A extends ActionVO>(
    type: ActionType<A>,
    callback: ActionCallback<A>,
    store: any = null,
    priority = 0,
  ): void {
    AppController.DISPATCHER.registerActionCallback(type, callback, store, priority);
  }

  /** Sends a command and returns the result that its handlers left on it; a vetoed one has none. */
  static handleAction(action: ActionVO, allowAsync = false): any {
    AppController.DISPATCHER.handleAction(action, allowAsync);
    return action.result;
  }

  /** Sends a command and waits for each of its handlers; rejects with the first failure. */
  static async handleAsyncAction(action: ActionVO): Promise<any> {
    await AppController.DISPATCHER.handleAsyncAction(action);
    return action.result;
  }

  static unregisterAction(type: ActionType, store: any): void {
    AppController.DISPATCHER.unregisterAction(type, store);
  }

  static unregisterActions(types: ActionType[], store: any): void {
    AppController.DISPATCHER.unregisterActions(types, store);
  }

  static unregisterActionsByStore(store: any): void {
    AppController.DISPATCHER.unregisterActionsByStore(store);
  }

  static hasRegisteredAction(type: ActionType): boolean {
    return AppController.DISPATCHER.hasRegisteredAction(type);
  }

  static registerAbortController(entry: AbortEntry): void {
    AppController.ABORT_CONTROLLERS.registerAbortController(entry);
  }

  static unregisterAbortController(id: string): void {
    AppController.ABORT_CONTROLLERS.unregisterAbortController(id);
  }

  static unregisterAllAbortControllers(): void {
    AppController.ABORT_CONTROLLERS.unregisterAllAbortControllers();
  }
}
