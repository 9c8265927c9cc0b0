import { FluxStore } from '#actions/FluxStore';
import { lateHandler } from '#actions/lateHandler';
import { FormEdeklRefreshStatusActionVO } from '#actions/vo/FormEdeklRefreshStatusActionVO';
import { FormEdeklSendActionVO } from '#actions/vo/FormEdeklSendActionVO';
import { FormEdeklShowSendUPOActionVO } from '#actions/vo/FormEdeklShowSendUPOActionVO';
import { FormEdeklShowWaitMailDialogActionVO } from '#actions/vo/FormEdeklShowWaitMailDialogActionVO';
import { FormEdeklUpdateUPOActionVO } from '#actions/vo/FormEdeklUpdateUPOActionVO';
import { FormShowXMLActionVO } from '#actions/vo/FormShowXMLActionVO';
import { Show414PageActionVO } from '#actions/vo/Show414PageActionVO';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { late } from '#lib/late';
import { OpenDeliveries } from './OpenDeliveries';
import { startTimer } from './pollTimer';

/** Carries out the commands about the sending of forms, and asks for receipts from the moment on that there are documents. */
export class EdeklaracjeStore extends FluxStore {
  constructor() {
    super();
    this.registerCallback(
      FormEdeklRefreshStatusActionVO,
      lateHandler(async () => (await import('./FormEdeklRefreshStatusAction')).FormEdeklRefreshStatusAction),
    );
    this.registerCallback(
      FormEdeklSendActionVO,
      lateHandler(async () => (await import('./FormEdeklSendAction')).FormEdeklSendAction),
    );
    this.registerCallback(
      FormEdeklShowSendUPOActionVO,
      lateHandler(async () => (await import('./FormEdeklShowSendUPOAction')).FormEdeklShowSendUPOAction),
    );
    this.registerCallback(
      FormEdeklShowWaitMailDialogActionVO,
      lateHandler(async () => (await import('./FormEdeklShowWaitMailDialogAction')).FormEdeklShowWaitMailDialogAction),
    );
    this.registerCallback(
      FormShowXMLActionVO,
      lateHandler(async () => (await import('./FormShowXMLAction')).FormShowXMLAction),
    );
    this.registerCallback(
      Show414PageActionVO,
      lateHandler(async () => (await import('./Show414PageAction')).Show414PageAction),
    );
    this.registerCallback(FormEdeklUpdateUPOActionVO, updateReceipts);
    AppDispatcher.addEventListener(AppEvent.DB_INITIALIZED, start, this);
  }
}

/** Asked for by the clock: where they do not come, the site has rest until somebody acts. */
const fetchSettling = late(() => import('./settleDeliveries'));
const fetchUpdate = late(() => import('./FormEdeklUpdateUPOAction'));

async function start(): Promise<void> {
  startTimer();
  await forgetFiled().catch((error) => console.warn('EdeklaracjeStore', error));
  // Documents may come later, from the drive, also while the first look is still on its way.
  AppDispatcher.addEventListener(AppEvent.DB_COLLECTION_LOADED, settle);
  await settle();
}

async function forgetFiled(): Promise<void> {
  if (OpenDeliveries.areFiled()) await (await fetchSettling()).forgetFiled();
}

async function settle(): Promise<void> {
  if (OpenDeliveries.all().length) await (await fetchSettling()).settleDeliveries();
}

async function updateReceipts(): Promise<void> {
  try {
    if (OpenDeliveries.areFiled()) await (await fetchSettling()).settleFiled();
    const { FormEdeklUpdateUPOAction } = await fetchUpdate();
    new FormEdeklUpdateUPOAction().execute();
  } catch (error) {
    // Nobody waits for it here: the next time will do.
    console.log('EdeklaracjeStore', error);
    startTimer();
  }
}
