import { late } from '#lib/late';
import type { ActionVO } from './ActionVO';
import type { BaseAction } from './BaseAction';
import type { ActionCallback, ActionType } from './FluxDispatcher';

/** The handlers of a module, each by the command that it takes and by its name. */
export type HandlerRows<Module> = {
  [Name in keyof Module]: Module[Name] extends new () => BaseAction<infer A, any> ? [ActionType<A>, Name] : never;
}[keyof Module][];

type Fetch<A extends ActionVO> = () => Promise<new () => BaseAction<A, any>>;

/** Carries a command out by a handler that is fetched when it is needed for the first time. */
export const lateHandler = <A extends ActionVO>(fetchHandler: Fetch<A>): ActionCallback<A> => handledBy(late(fetchHandler));

/** Carries a command out by a handler of a part that comes with others, or is there already: then it needs no connection. */
export function handledBy<A extends ActionVO>(fetchHandler: Fetch<A>): ActionCallback<A> {
  return async (action) => {
    const Handler = await fetchHandler();
    await Object.assign(new Handler(), { action }).execute();
  };
}
