import { FaultVO } from '#lib/FaultVO';
import type { FaultFunction, ResultFunction } from '#lib/Operation';
import { Config } from '#settings/Config';
import { host } from '#settings/host';
import { BaseServiceLoadOperation, type RequestHeaders, type ResponseType } from './BaseServiceLoadOperation';
import { ports } from './ports';

/** The one way to every server and data file. */
export class BaseService {
  /** Sends a request and hands its operation back, already under way. `_reserved` means nothing. */
  static load(
    url: string,
    resultFunction: ResultFunction | null,
    faultFunction: FaultFunction | null,
    data?: BodyInit | null,
    responseType?: ResponseType,
    headers?: RequestHeaders | null,
    absoluteUrl?: boolean,
    _reserved?: unknown,
    showFaultDialog?: boolean,
    waitTitle?: string | string[] | null,
    autoWaitTime?: number,
    retriedCount?: number,
    credentials?: RequestCredentials | null,
    timeoutDialog?: boolean,
    mode?: RequestMode | null,
    checkPending?: boolean,
    showAutoWaitTimeout?: boolean,
    silentFail?: boolean,
    method?: string | null,
  ): BaseServiceLoadOperation {
    const operation = new BaseServiceLoadOperation(
      url,
      resultFunction,
      faultFunction,
      data,
      responseType,
      headers,
      absoluteUrl,
      showFaultDialog,
      waitTitle,
      autoWaitTime,
      retriedCount,
      credentials,
      timeoutDialog,
      mode,
      checkPending,
      showAutoWaitTimeout,
      silentFail,
      method,
    );
    operation.execute();
    return operation;
  }

  /**
   * Reads a file that came with the application: in the phone shell, with `absoluteUrl`, from the phone's package, else as
   * `load` does.
   */
  static loadLocal(
    url: string,
    resultFunction: ResultFunction | null,
    faultFunction: FaultFunction | null,
    data?: BodyInit | null,
    responseType: ResponseType = 'json',
    headers?: RequestHeaders | null,
    absoluteUrl = false,
    reserved: unknown = true,
    showFaultDialog?: boolean,
    waitTitle?: string | string[] | null,
    autoWaitTime?: number,
    retriedCount?: number,
    checkPending = true,
  ): void {
    if (host.NATIVE_SHELL && absoluteUrl) {
      readFromPackage(url, responseType, resultFunction, faultFunction);
      return;
    }
    BaseService.load(
      url,
      resultFunction,
      faultFunction,
      data,
      responseType,
      headers,
      absoluteUrl,
      reserved,
      showFaultDialog,
      waitTitle,
      autoWaitTime,
      retriedCount,
      null,
      false,
      null,
      checkPending,
    );
  }
}

function readFromPackage(
  url: string,
  responseType: ResponseType,
  resultFunction: ResultFunction | null,
  faultFunction: FaultFunction | null,
): void {
  if (!Config.IS_DEVICE_READY) {
    window.setTimeout(() => readFromPackage(url, responseType, resultFunction, faultFunction), 500);
    return;
  }
  console.log('BaseService', 'loadLocal', url, 'absolute: true');
  const onFault = (message: string) => faultFunction?.(new FaultVO(FaultVO.STATUS_INTERNAL_CLIENT_ERROR, message));
  ports.readFile(url, responseType, (content) => resultFunction?.(content), onFault);
}
