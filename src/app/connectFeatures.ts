import { AppStore } from '#actions/AppStore';
import { BriskoAppStore } from '#documents/BriskoAppStore';
import { FormSaveOperation } from '#documents/FormSaveOperation';
import { pageLoaders } from '#kreator/pageLoaders';
import { ports as wizardPorts } from '#kreator/ports';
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
  pageLoaders.add(async () => {
    const { AkordeonProperties, ...pages } = await import('#kreator/pages/startPages');
    wizardPorts.stepHelp = (name) => AkordeonProperties[name];
    return pages;
  });
  pageLoaders.add(() => import('#przychody/pages'));
  AppStore.instance.registerStore(StoreNames.BRISKO_CONTROLLER, new BriskoAppStore());
  registerStandIns();
}
