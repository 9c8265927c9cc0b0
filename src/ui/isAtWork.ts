import { AppRouter } from '#routing/AppRouter';
import { PopupManager } from './PopupManager';

/** Somebody fills something in or has a dialog to answer: what comes unasked may cover none of it. */
export function isAtWork(): boolean {
  const { currentOverlays, currentPopups, currentWait } = PopupManager.instance!;
  // What is no dialog, such as an advert below the page, waits for nobody.
  const hasDialog = currentOverlays.some(({ options }) => options.modal);
  const isInField = document.activeElement?.matches('input, select, textarea');
  return Boolean(currentPopups.length || currentWait || hasDialog || isInField || AppRouter.includesView(['editor', 'kreator']));
}
