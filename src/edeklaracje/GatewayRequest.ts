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
  constructor(address: string, message: string, waitTitle: string | null = null) {
    const headers = { [HttpHeaderNames.CONTENT_TYPE]: 'application/soap+xml; charset=utf-8' };
    // The gateway's client tells of failures in its own words.
    const showFaultDialog = false;
    const silentFail = true;
    super(
      address,
      null,
      null,
      message,
      'text',
      headers,
      true,
      showFaultDialog,
      waitTitle,
      undefined,
      BaseServiceDefaults.MAX_RETRIES,
      null,
      false,
      null,
      false,
      true,
      silentFail,
    );
  }

  protected override _buildRequest(): RequestInit {
    const controller = new AbortController();
    setTimeout(() => controller.abort(), PATIENCE);
    return { ...super._buildRequest(), signal: controller.signal };
  }
}
