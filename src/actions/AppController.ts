import type { ActionVO } from './ActionVO';
import { type ActionCallback, type ActionType, FluxDispatcher } from './FluxDispatcher';

/** Where the application registers and sends its commands. */
export class AppController {
  /** Starts with a new dispatcher; what was registered before stays behind. */
  static init(): void {
    FluxDispatcher.instance = new FluxDispatcher();
  }

  static get DISPATCHER(): FluxDispatcher {
    return FluxDispatcher.instance;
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
}
