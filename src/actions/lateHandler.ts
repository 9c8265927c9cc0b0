import { FaultVO } from '#lib/FaultVO';
import type { BaseAction } from './BaseAction';
import type { ActionCallback } from './FluxDispatcher';

/** Carries a command out by a handler that is fetched when it is needed for the first time. */
export function lateHandler(fetchHandler: () => Promise<new () => BaseAction<any, any>>): ActionCallback {
  return async (action) => {
    const Handler = await fetchHandler().catch((error) => {
      console.warn('lateHandler', error);
      throw new FaultVO(FaultVO.STATUS_SERVICE_UNAVAILABLE);
    });
    await Object.assign(new Handler(), { action }).execute();
  };
}
