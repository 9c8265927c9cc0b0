import type { FaultFunction, ResultFunction } from '#lib/Operation';
import { BaseService } from './BaseService';
import type { ResponseType } from './BaseServiceLoadOperation';

export interface RequestOptions {
  data?: BodyInit;
  responseType?: ResponseType;
  /** A relative path goes to the product server. */
  absoluteUrl?: boolean;
  showFaultDialog?: boolean;
  /** Several texts take turns. */
  waitTitle?: string | string[];
  /** Milliseconds before the wait window opens, 0 for none. */
  autoWaitTime?: number;
  showAutoWaitTimeout?: boolean;
  retriedCount?: number;
  /** The user is asked whether to try again. */
  timeoutDialog?: boolean;
  /** Nobody is told of a failure. */
  silentFail?: boolean;
}

/** Sends a request; an option that is left out is as the request layer has it. */
export function request(
  url: string,
  result: ResultFunction | null,
  fault: FaultFunction | null,
  options: RequestOptions = {},
): void {
  BaseService.load(
    url,
    result,
    fault,
    options.data,
    options.responseType,
    null,
    options.absoluteUrl,
    null,
    options.showFaultDialog,
    options.waitTitle,
    options.autoWaitTime,
    options.retriedCount,
    null,
    options.timeoutDialog,
    null,
    false,
    options.showAutoWaitTimeout,
    options.silentFail,
  );
}
