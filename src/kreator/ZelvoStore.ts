import { FluxStore } from '#actions/FluxStore';
import { lateHandler } from '#actions/lateHandler';
import { CheckEngineVersionChangedActionVO } from '#actions/vo/CheckEngineVersionChangedActionVO';
import { LoadAktowkaActionVO } from '#actions/vo/LoadAktowkaActionVO';
import { StoreSiteDataActionVO } from '#actions/vo/StoreSiteDataActionVO';
import { ZelvoCloseKreatorActionVO } from '#actions/vo/ZelvoCloseKreatorActionVO';
import { ZelvoGenerateActionVO } from '#actions/vo/ZelvoGenerateActionVO';
import { ZelvoStartKreatorActionVO } from '#actions/vo/ZelvoStartKreatorActionVO';
import { fetchComputation } from './fetchComputation';
import { ZelvoCloseKreatorAction } from './ZelvoCloseKreatorAction';
import { ZelvoControllerState } from './ZelvoControllerState';
import { ZelvoLoadAktowkaAction } from './ZelvoLoadAktowkaAction';
import { ZelvoStartKreatorAction } from './ZelvoStartKreatorAction';

/** Carries out the commands of the PIT wizard. */
export class ZelvoStore extends FluxStore {
  constructor() {
    super();
    this.register(ZelvoStartKreatorActionVO, ZelvoStartKreatorAction);
    this.register(ZelvoCloseKreatorActionVO, ZelvoCloseKreatorAction);
    this.registerCallback(
      CheckEngineVersionChangedActionVO,
      lateHandler(async () => (await import('./CheckEngineVersionChangedAction')).CheckEngineVersionChangedAction),
    );
    this.registerCallback(ZelvoGenerateActionVO, compute);
    this.registerCallback(
      StoreSiteDataActionVO,
      lateHandler(async () => (await import('./StoreSiteDataAction')).StoreSiteDataAction),
    );
    this.register(LoadAktowkaActionVO, ZelvoLoadAktowkaAction);
  }
}

/** Notes at once which wizard asks: it may be closed before the handler is there. */
async function compute(action: ZelvoGenerateActionVO): Promise<void> {
  const wizard = ZelvoControllerState.kreator;
  const { ZelvoGenerateAction } = await fetchComputation().catch((fault) => {
    // Its page waits for an answer.
    action.faultFunction?.(fault);
    throw fault;
  });
  Object.assign(new ZelvoGenerateAction(wizard), { action }).execute();
}
