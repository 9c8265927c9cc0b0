import type { DBForm } from '#model/DBForm';
import { KreatorZakonczenieBanner } from '#offers/KreatorZakonczenieBanner';
import { HasherUtil } from '#routing/HasherUtil';
import { isAtWork } from '#ui/isAtWork';
import { PopupManager } from '#ui/PopupManager';

const NEWS = 'sendingNews';

/**
 * Tells what has become of a sending; somebody who is filling something in is offered it below the page. Who still has the
 * sent document open can fill in nothing there.
 */
export function tellNews({ id }: DBForm, title: string, button: string, tell: () => void): void {
  const manager = PopupManager.instance;
  // The last news is the one that counts: the list tells of all.
  manager?.removeOverlay(NEWS);
  if (!manager || !isAtWork() || HasherUtil.getCurrentRoute(true).includes(id)) tell();
  else manager.addOverlay(<KreatorZakonczenieBanner stays {...{ title, button }} content="" onAccept={tell} />, null, NEWS);
}
