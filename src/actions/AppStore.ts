import { getStoreInfo, type StoreInfo } from './FluxDebug';
import { FluxStore } from './FluxStore';

/** The root store, under which start-up registers all others by name. */
export class AppStore extends FluxStore {
  private static _instance: AppStore | null = null;

  static init(): void {
    AppStore._instance = new AppStore();
  }

  static get instance(): AppStore {
    return (AppStore._instance ??= new AppStore());
  }

  /** Every store with its state, history and handlers. */
  getAppStoresInfo(): StoreInfo {
    return getStoreInfo(this).stores;
  }

  /** The state of all stores in one record. */
  getAppStateInfo(): Record<string, any> {
    return getStoreInfo(this).state;
  }
}
