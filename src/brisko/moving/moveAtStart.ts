import { DriveManager } from '#data/DriveManager';
import { DBHelpers } from '#model/DBHelpers';
import { AppRouter } from '#routing/AppRouter';
import { Views } from '#settings/Views';
import { moveLocalProfiles } from './moveLocalProfiles';

/** The start may still ask about a document that was left open. */
const DELAY = 1000;

/** What was made without an account follows its owner to the drive, unless he is in the middle of a document. */
export function moveAtStart(): void {
  if (!DriveManager.isUser()) return;
  setTimeout(() => {
    const isBusy = AppRouter.includesView([Views.EDITOR, Views.KREATOR]) || DBHelpers.getLastTempEditedForm();
    if (!isBusy) void moveLocalProfiles({ ask: false, atStart: true });
  }, DELAY);
}
