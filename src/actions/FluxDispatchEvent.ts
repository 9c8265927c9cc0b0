import { BaseEvent } from '#event/BaseEvent';

/** Announces a command, its target, before it runs; a listener may prevent it. */
export class FluxDispatchEvent extends BaseEvent {
  static readonly HANDLE_ACTION = 'handleAction';
  static readonly HANDLE_ASYNC_ACTION = 'handleAsyncAction';
}
