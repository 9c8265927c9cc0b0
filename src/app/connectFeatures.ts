import { AppStore } from '#actions/AppStore';
import { ZelvoStore } from '#kreator/ZelvoStore';
import { StoreNames } from '#settings/StoreNames';
import { connectFrame } from './connectFrame';
import { registerStandIns } from './standIns';

/** Joins every feature to the application: its store, its pages, what it contributes to menu and toolbars. */
export function connectFeatures(): void {
  connectFrame();
  AppStore.instance.registerStore(StoreNames.ZELVO_STORE, new ZelvoStore());
  registerStandIns();
}
