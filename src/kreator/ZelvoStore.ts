import { FluxStore } from '#actions/FluxStore';
import { lateHandler } from '#actions/lateHandler';
import { CheckEngineVersionChangedActionVO } from '#actions/vo/CheckEngineVersionChangedActionVO';
import { GenerateAndOpenZusDraFormActionVO } from '#actions/vo/GenerateAndOpenZusDraFormActionVO';
import { LoadAktowkaActionVO } from '#actions/vo/LoadAktowkaActionVO';
import { StoreSiteDataActionVO } from '#actions/vo/StoreSiteDataActionVO';
import { ZelvoCloseKreatorActionVO } from '#actions/vo/ZelvoCloseKreatorActionVO';
import { ZelvoGenerateActionVO } from '#actions/vo/ZelvoGenerateActionVO';
import { ZelvoStartKreatorActionVO } from '#actions/vo/ZelvoStartKreatorActionVO';
import { ZelvoWybierzOPPActionVO } from '#actions/vo/ZelvoWybierzOPPActionVO';
import { CheckEngineVersionChangedAction } from './CheckEngineVersionChangedAction';
import { StoreSiteDataAction } from './StoreSiteDataAction';
import { ZelvoCloseKreatorAction } from './ZelvoCloseKreatorAction';
import { ZelvoGenerateAction } from './ZelvoGenerateAction';
import { ZelvoLoadAktowkaAction } from './ZelvoLoadAktowkaAction';
import { ZelvoStartKreatorAction } from './ZelvoStartKreatorAction';

/** Carries out the commands of the PIT wizard. */
export class ZelvoStore extends FluxStore {
  constructor() {
    super();
    this.register(ZelvoStartKreatorActionVO, ZelvoStartKreatorAction);
    this.register(ZelvoCloseKreatorActionVO, ZelvoCloseKreatorAction);
    this.register(ZelvoGenerateActionVO, ZelvoGenerateAction);
    this.register(StoreSiteDataActionVO, StoreSiteDataAction);
    this.register(CheckEngineVersionChangedActionVO, CheckEngineVersionChangedAction);
    this.register(LoadAktowkaActionVO, ZelvoLoadAktowkaAction);
    this.registerCallback(
      GenerateAndOpenZusDraFormActionVO,
      lateHandler(async () => (await import('#podsumowanie/GenerateAndOpenZusDraFormAction')).GenerateAndOpenZusDraFormAction),
    );
    this.registerCallback(
      ZelvoWybierzOPPActionVO,
      lateHandler(async () => (await import('#opp/ZelvoWybierzOPPAction')).ZelvoWybierzOPPAction),
    );
  }
}
