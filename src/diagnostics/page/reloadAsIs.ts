import { LocalStorageProxy } from '#util/LocalStorageProxy';

/** Starts anew with what is stored now: nothing of this run is written over it while the page goes. */
export function reloadAsIs(): void {
  LocalStorageProxy.ENABLED = false;
  window.onbeforeunload = null;
  location.reload();
}
