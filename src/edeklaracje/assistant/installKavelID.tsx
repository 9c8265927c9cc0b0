import { PopupManager } from '#ui/PopupManager';
import { KavelID } from './KavelID';
import { KavelIDManager } from './KavelIDManager';
import { KavelIdDialog } from './KavelIdDialog';

/** Whether the assistant can be asked; where it has never been, its installation comes first. */
export async function ensureKavelID(): Promise<boolean> {
  return KavelID.isInstalledKavelID() || (await KavelIDManager.i.connect()) || installKavelID();
}

/** Leads through the installation of the assistant; gives whether the user says that it is there. */
export function installKavelID(): Promise<boolean> {
  return new Promise((resolve) => PopupManager.instance!.addOverlay(<KavelIdDialog onClose={resolve} />));
}
