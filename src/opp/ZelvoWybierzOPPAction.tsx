import { BaseAction } from '#actions/BaseAction';
import type { ZelvoWybierzOPPActionVO } from '#actions/vo/ZelvoWybierzOPPActionVO';
import { ZelvoCollections } from '#data/ZelvoCollections';
import { loadPages } from '#kreator/pages';
import { PopupManager } from '#ui/PopupManager';

/** Lets the user choose an organisation for a field of a form. */
export class ZelvoWybierzOPPAction extends BaseAction<ZelvoWybierzOPPActionVO> {
  override async execute(): Promise<void> {
    const { fieldIdToChange, formFields, resultFunction } = this.action;
    const OPPClose = (commit: boolean, krs: string) => {
      if (!commit) return;
      if (fieldIdToChange) formFields.setValue(fieldIdToChange, krs);
      resultFunction?.(krs);
    };
    // The chooser opens a dialog that comes with the pages of the wizard.
    const [{ KreatorOPPList }] = await Promise.all([import('./KreatorOPPList'), loadPages()]);
    const chooser = <KreatorOPPList dataProvider={ZelvoCollections.instance.defOPP} onClose={OPPClose} />;
    PopupManager.instance?.addPopup(chooser, 'wybierz-opp');
  }
}
