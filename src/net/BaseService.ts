import { FaultVO } from '#lib/FaultVO';
import { Config } from '#settings/Config';
import { host } from '#settings/host';
import { shell } from '#util/shell';
import { BaseServiceLoadOperation, type RequestOptions, type ResponseType } from './BaseServiceLoadOperation';
import { ports } from './ports';

/** The one way to every server and data file. Each promise fails with a `FaultVO`. */
export class BaseService {
  /** Sends a request; who may want to interrupt it makes its operation himself. */
  static load<R = any>(url: string, options?: RequestOptions): Promise<R> {
    return new BaseServiceLoadOperation<R>(url, options).asyncExecute();
  }

  /** Reads a file that came with the application: in the phone shell from the phone's package. */
  static loadLocal<R = any>(url: string, responseType: ResponseType = 'json'): Promise<R> {
    return host.NATIVE_SHELL ? readFromPackage(url, responseType) : BaseService.load(url, { responseType, absoluteUrl: true });
  }
}

async function readFromPackage<R>(url: string, responseType: ResponseType): Promise<R> {
  while (!Config.IS_DEVICE_READY) await new Promise((resolve) => window.setTimeout(resolve, 500));
  console.log('BaseService', 'loadLocal', url);
  if (!shell().files) return BaseService.load(url, { responseType, absoluteUrl: true });
  return new Promise((resolve, reject) => {
    const onFault = (message: string) => reject(new FaultVO(FaultVO.STATUS_INTERNAL_CLIENT_ERROR, message));
    ports.readFile(url, responseType, resolve, onFault);
  });
}
