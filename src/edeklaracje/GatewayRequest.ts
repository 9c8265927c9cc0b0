import { BaseServiceDefaults } from '#net/BaseServiceDefaults';
import { BaseServiceLoadOperation } from '#net/BaseServiceLoadOperation';
import { HttpHeaderNames } from '#net/HttpHeaderNames';

/** Milliseconds in which the gateway answers or does not: the relay in front of it gives up after half of that. */
const PATIENCE = 60_000;

/**
 * One message to the gateway. It is sent once, whatever becomes of it: whether again is for the person to say, and
 * receipts are asked for again in any case.
 */
export class GatewayRequest extends BaseServiceLoadOperation {
  constructor(address: string, message: string, waitTitle = '') {
    super(address, {
      data: message,
      responseType: 'text',
      headers: { [HttpHeaderNames.CONTENT_TYPE]: 'application/soap+xml; charset=utf-8' },
      absoluteUrl: true,
      waitTitle,
      retriedCount: BaseServiceDefaults.MAX_RETRIES,
      // The gateway's client tells of failures in its own words.
      silentFail: true,
    });
  }

  protected override _buildRequest(): RequestInit {
    const controller = new AbortController();
    setTimeout(() => controller.abort(), PATIENCE);
    return { ...super._buildRequest(), signal: controller.signal };
  }
}
