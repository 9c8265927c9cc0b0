import { CommonCollections } from '#data/CommonCollections';
import { loadCollections } from '#data/loadCollections';
import { FaultVO } from '#lib/FaultVO';
import { BriskoCollections } from '#model/BriskoCollections';
import type { EdeklaracjeSettings } from '#model/EdeklaracjeSettings';
import { EdeklaracjeStatuses } from '#model/EdeklaracjeStatuses';
import { Config } from '#settings/Config';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { deliver } from './deliver';
import { fetchReceipt } from './fetchReceipt';
import { prepareFurther } from './furtherDeclarations';
import { clearTimer, startTimer } from './pollTimer';

/** Milliseconds for which a failed sending is shown. */
const NOTICE = 20_000;

/** Speaks with the government's gateway for e-declarations: delivers them, and asks for their receipts. */
export class EdeklaracjeService {
  /** A message is on its way: no round of questions for receipts starts. */
  static PENDING = false;

  /** One exchange about the form of the settings; gives its fault, if there is one. */
  static async exchange(settings: EdeklaracjeSettings, action = EdeklaracjeStatuses.ACTION_SEND): Promise<FaultVO | null> {
    const isDelivery = action === EdeklaracjeStatuses.ACTION_SEND;
    // The clock asks for receipts: nobody is to hear then that a list does not come.
    if (isDelivery) await loadCollections([BriskoCollections.instance.defDruki, CommonCollections.instance.defUrzedySkarbowe]);
    EdeklaracjeService.PENDING = true;
    clearTimer();
    let fault: FaultVO | null = null;
    try {
      await (isDelivery ? deliver(settings) : fetchReceipt(settings));
    } catch (reason) {
      fault = FaultVO.parseError(reason) ?? new FaultVO(FaultVO.STATUS_INTERNAL_SERVER_ERROR);
      console.warn('EdeklaracjeService', action, fault);
      const isTold = !isDelivery || !fault.showError || fault.status === FaultVO.STATUS_CANCELLED;
      if (!isTold) Dialogs.showNotify(fault.message, { style: MessageStyle.STYLE_ERROR, time: NOTICE });
    }
    EdeklaracjeService.PENDING = false;
    if (isDelivery && !fault) {
      for (const further of await prepareFurther(settings)) await EdeklaracjeService.exchange(further);
    }
    // The search for receipts goes on: soon after a delivery, while a round of questions goes on by itself.
    if (isDelivery) startTimer(Config.EDEKLARACJE_SEND_UPDATE_START);
    return fault;
  }
}
