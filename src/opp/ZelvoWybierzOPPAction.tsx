import { BaseAction } from '#actions/BaseAction';
import type { ZelvoWybierzOPPActionVO } from '#actions/vo/ZelvoWybierzOPPActionVO';
import { ZelvoCollections } from '#data/ZelvoCollections';
import { PopupManager } from '#ui/PopupManager';
import { KreatorOPPList } from './KreatorOPPList';

/** Lets the user choose an organisation for a field of a form. */
export class ZelvoWybierzOPPAction extends BaseAction<ZelvoWybierzOPPActionVO> {
  override execute(): void {
    const { fieldIdToChange, formFields, resultFunction } = this.action;
    const OPPClose = (commit: boolean, krs: string) => {
      if (!commit) return;
      if (fieldIdToChange) formFields.setValue(fieldIdToChange, krs);
      resultFunction?.(krs);
    };
    const chooser = <KreatorOPPList dataProvider={ZelvoCollections.instance.defOPP} onClose={OPPClose} />;
    PopupManager.instance?.addPopup(chooser, 'wybierz-opp');
  }
}
