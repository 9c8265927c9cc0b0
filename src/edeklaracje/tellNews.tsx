import { KreatorZakonczenieBanner } from '#offers/KreatorZakonczenieBanner';
import { isAtWork } from '#ui/isAtWork';
import { PopupManager } from '#ui/PopupManager';

const NEWS = 'sendingNews';

/** Tells what has become of a sending; somebody who is filling something in is offered it below the page. */
export function tellNews(title: string, button: string, tell: () => void): void {
  const manager = PopupManager.instance;
  // The last news is the one that counts: the list tells of all.
  manager?.removeOverlay(NEWS);
  if (!manager || !isAtWork()) tell();
  else manager.addOverlay(<KreatorZakonczenieBanner stays {...{ title, button }} content="" onAccept={tell} />, null, NEWS);
}
