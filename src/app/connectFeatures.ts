import { AppStore } from '#actions/AppStore';
import { FormSaveOperation } from '#documents/FormSaveOperation';
import { ports as wizardPorts } from '#kreator/ports';
import { ZelvoStore } from '#kreator/ZelvoStore';
import { StoreNames } from '#settings/StoreNames';
import { connectFrame } from './connectFrame';
import { registerStandIns } from './standIns';

/** Joins every feature to the application: its store, its pages, what it contributes to menu and toolbars. */
export function connectFeatures(): void {
  connectFrame();
  Object.assign(wizardPorts, {
    saveForm: (form, onResult, onFault, showMessage) =>
      void new FormSaveOperation(form, onResult, onFault, null, showMessage).execute(),
  } satisfies Partial<typeof wizardPorts>);
  AppStore.instance.registerStore(StoreNames.ZELVO_STORE, new ZelvoStore());
  registerStandIns();
}
