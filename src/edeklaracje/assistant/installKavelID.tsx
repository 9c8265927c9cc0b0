import { PopupManager } from '#ui/PopupManager';
import { KavelIdDialog } from './KavelIdDialog';

/** Leads through the installation of the assistant; gives whether the user says that it is there. */
export function installKavelID(): Promise<boolean> {
  return new Promise((resolve) => PopupManager.instance!.addOverlay(<KavelIdDialog onClose={resolve} />));
}
