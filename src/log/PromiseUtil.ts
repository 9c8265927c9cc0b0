/*
 * Turns a rejection reason of any type into one line of the log and, unless it is a cancelled
 * step, an application event. The line goes through console.error, so once LogUtil has wrapped the
 * console it is also posted, with the request id and the consent carried by the marker.
 */
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { FaultVO } from '#lib/FaultVO';
import { ClassUtil } from '#util/ClassUtil';
import { LogAdditionalData } from '#util/LogAdditionalData';
import { mask } from '#util/mask';
import { logText } from './logText';

export class PromiseUtil {
  /** Reports a failure that nobody caught: to the log, and to the application, which may tell the user. */
  static handlePromiseError(reason: any, source = 'Promise'): void {
    const type = ClassUtil.getClassName(reason) ?? '';
    const details: Record<string, unknown> = { reason, location: mask(location.href) };
    if (reason instanceof FaultVO && reason.status === FaultVO.STATUS_CANCELLED) {
      console.log(`[${source} cancelled] ${type}: `, logText(details));
      return;
    }
    // The message and stack of an Error are not enumerable, so they are copied into plain fields
    // that log and listeners can read.
    if (reason instanceof Error) Object.assign(details, { message: reason.message, stack: reason.stack });
    const data = reason?.data;
    // Only an explicit false, on the data or one level deeper, prevents the post; a missing flag
    // means yes.
    const send = data?.sendLog !== false && data?.data?.sendLog !== false;
    const marker = new LogAdditionalData(data?.request?.requestID ?? null, send);
    console.error(`[${source} Error] ${type}: ${describe(reason)}`, logText(details), marker);
    AppDispatcher.dispatchEvent(new AppEvent(AppEvent.APP_PROMISE_ERROR, PromiseUtil, details));
  }
}

function describe(reason: any): string {
  if (reason instanceof FaultVO) {
    return `${reason.status}, msg: ${reason.errorMessage}${reason.data ? `, data: ${logText(reason.data)}` : ''}`;
  }
  // Null and plain objects give an empty text here, while undefined gives "undefined". Their
  // content still reaches the log through the details.
  if (!(reason instanceof Error)) return typeof reason === 'object' ? '' : String(reason);
  const status = Object.hasOwn(reason, 'status') ? `${(reason as { status?: number }).status}, msg: ` : '';
  return `${status}${reason.message}, stack: ${reason.stack}`;
}
