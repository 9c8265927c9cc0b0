import { DataService } from '#data/DataService';
import type { DBObject } from '#data/DBObject';
import { fetchPart } from '#lib/late';
import { Operation } from '#lib/Operation';
import { PopupManager } from '#ui/PopupManager';
import type { ItemRenameDialog } from './ItemRenameDialog';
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
    const { ItemRenameDialog: Rename } = await fetchPart(() => import('./ItemRenameDialog'));
    PopupManager.instance!.addOverlay(<Rename currentTitle={item.title ?? ''} preventCommitClose onClose={onClose} />);
  }
}
