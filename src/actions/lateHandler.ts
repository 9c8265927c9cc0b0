import { late } from '#lib/late';
import type { ActionVO } from './ActionVO';
import type { BaseAction } from './BaseAction';
import type { ActionCallback, ActionType } from './FluxDispatcher';

/** The handlers of a module, each by the command that it takes and by its name. */
export type HandlerRows<Module> = {
  [Name in keyof Module]: Module[Name] extends new () => BaseAction<infer A, any> ? [ActionType<A>, Name] : never;
}[keyof Module][];

/** Carries a command out by a handler that is fetched when it is needed for the first time. */
export function lateHandler<A extends ActionVO>(fetchHandler: () => Promise<new () => BaseAction<A, any>>): ActionCallback<A> {
  const fetch = late(fetchHandler);
  return async (action) => {
    const Handler = await fetch();
    await Object.assign(new Handler(), { action }).execute();
  };
}
