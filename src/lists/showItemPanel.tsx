import { AppController } from '#actions/AppController';
import type { DBObject } from '#data/DBObject';
import { Dialog } from '#ui/Dialog';
import { PopupManager } from '#ui/PopupManager';
import { ItemDefinitions } from './ItemDefinitions';

const PANEL = 'drive-item-dialog';

/** The panel of an item, in a window of its own. */
export function showItemPanel(item: DBObject): void {
  const close = () => PopupManager.instance!.removeOverlay(PANEL);
  const panel = ItemDefinitions.getPageRenderer([item], ({ action }) => {
    if (action) AppController.handleAction(action);
    close();
  });
  const dialog = (
    <Dialog title={item.title} hasFooter={false} cancelable>
      {panel}
    </Dialog>
  );
  PopupManager.instance!.addOverlay(dialog, null, PANEL);
}
