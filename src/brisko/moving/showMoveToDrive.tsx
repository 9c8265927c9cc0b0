import { DriveManager } from '#data/DriveManager';
import { PopupManager } from '#ui/PopupManager';
import { BriskoDriveInfoDialog } from './BriskoDriveInfoDialog';
import { moveLocalProfiles } from './moveLocalProfiles';

/** Moves what is on this device to the drive; whoever is not signed in there reads what it is good for. */
export async function showMoveToDrive(title: string | undefined): Promise<void> {
  if (DriveManager.isUser()) await moveLocalProfiles({ ask: false });
  else PopupManager.instance!.addOverlay(<BriskoDriveInfoDialog title={title || undefined} />);
}
