import { PopupManager } from '#ui/PopupManager';
import { KavelID } from './KavelID';
import { KavelIDManager } from './KavelIDManager';
import { KwotaPoprzRokDialog } from './KwotaPoprzRokDialog';

/** Whether last year's income can be read; where the assistant has never been, its installation is offered first. */
export async function prepareToReadIncome(): Promise<boolean> {
  if (KavelID.isInstalledKavelID() || (await KavelIDManager.i.connect())) return true;
  return new Promise((resolve) => PopupManager.instance!.addOverlay(<KwotaPoprzRokDialog onClose={resolve} />));
}
