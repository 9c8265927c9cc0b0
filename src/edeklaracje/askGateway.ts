import { FaultVO } from '#lib/FaultVO';
import { BriskoStats } from '#log/BriskoStats';
import { GTMEvents } from '#log/GTMEvents';
import { StatEvents } from '#log/StatEvents';
import type { EdeklaracjeSettings } from '#model/EdeklaracjeSettings';
import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { Dialogs } from '#ui/Dialogs';
import { GatewayRequest } from './GatewayRequest';

const OVERLOADED = 110;

/** Sends a message to the gateway; gives the text of the answer, in which a receipt lies as escaped text. */
export async function askGateway(settings: EdeklaracjeSettings, message: string, waitTitle = ''): Promise<string> {
  const { form, sendKavelGateway, test } = settings;
  const relay = `${Config.SECURE_PROD_URL}/online/proxy.php${test ? '?test=1' : ''}`;
  let text: string;
  // Until the answer is there, nobody changes what he has sent, or leaves it open to be changed.
  if (waitTitle) Dialogs.waitShow(waitTitle, { modal: true });
  try {
    text = await new GatewayRequest(sendKavelGateway ? relay : gatewayAddress(test), message).asyncExecute();
  } catch (fault) {
    BriskoStats.trackFormEvent(StatEvents.FORM_EDITOR_EDEKLARACJE_ERROR, form, { [GTMEvents.EDEKL_STATUS]: 0 });
    throw fault;
  } finally {
    if (waitTitle) Dialogs.waitHide();
  }
  if (text.toLowerCase().includes('operation timed out')) {
    throw new FaultVO(OVERLOADED, 'Bramka e-Deklaracji jest w tej chwili przeciążona.');
  }
  return text.replaceAll('&lt;', '<').replaceAll('&gt;', '>');
}

export function gatewayAddress(test: boolean): string {
  return test ? deployment.government.gatewayTest : deployment.government.gateway;
}

/** The relay in front of the gateway has waited for it in vain. */
export function isOverload({ status }: FaultVO): boolean {
  return status === OVERLOADED;
}
