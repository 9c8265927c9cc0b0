import { DataService } from '#data/DataService';
import type { DBObject } from '#data/DBObject';
import { Operation } from '#lib/Operation';
import { PopupManager } from '#ui/PopupManager';
import { ItemRenameDialog } from './ItemRenameDialog';
import { loadDocument } from './loadDocument';

/** Gives a document a title of the user's own. */
export class ItemRenameOperation extends Operation<void> {
  constructor(readonly item: DBObject) {
    super();
  }

  override async execute(): Promise<void> {
    const item = await loadDocument(this.item);
    const onClose = async (commit: boolean, title: string, dialog: ItemRenameDialog) => {
      if (!commit) {
        this.applyCancel();
        return;
      }
      try {
        await DataService.getItemService(item)!.moveObject(DataService.TABLE_FORMS, item, { title, setDate: true });
      } catch {
        // The store has told why it refuses, and the dialog stays for another try.
        return;
      }
      dialog.forceClose();
      this.applyResult();
    };
    PopupManager.instance!.addOverlay(<ItemRenameDialog currentTitle={item.title ?? ''} preventCommitClose onClose={onClose} />);
  }
}
