import { BaseServiceDefaults } from '#net/BaseServiceDefaults';
import { BaseServiceLoadOperation } from '#net/BaseServiceLoadOperation';
import { HttpHeaderNames } from '#net/HttpHeaderNames';

/**
 * One message to the gateway. It is sent once, whatever becomes of it: whether again is for the person to say, and
 * receipts are asked for again in any case.
 */
export class GatewayRequest extends BaseServiceLoadOperation {
  constructor(address: string, message: string) {
    super(address, {
      data: message,
      responseType: 'text',
      headers: { [HttpHeaderNames.CONTENT_TYPE]: 'application/soap+xml; charset=utf-8' },
      absoluteUrl: true,
      waitTitle: '',
      retriedCount: BaseServiceDefaults.MAX_RETRIES,
      // The gateway's client tells of failures in its own words.
      silentFail: true,
    });
  }
}
