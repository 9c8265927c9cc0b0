import { AppRouter } from '#routing/AppRouter';
import { PopupManager } from './PopupManager';

/** Somebody fills something in or has a dialog to answer: what comes unasked may cover none of it. */
export function isAtWork(): boolean {
  const { currentPopups, currentWait, numOverlays } = PopupManager.instance!;
  const isInField = document.activeElement?.matches('input, select, textarea');
  return Boolean(
    currentPopups.length || currentWait || numOverlays || isInField || AppRouter.includesView(['editor', 'kreator']),
  );
}
