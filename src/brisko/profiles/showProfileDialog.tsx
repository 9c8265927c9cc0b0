import type { DBProfile } from '#data/DBProfile';
import { PopupManager } from '#ui/PopupManager';
import { ProfileAddModifyDialog } from './ProfileAddModifyDialog';

/** Lets the user add a profile, which is the answer, or change one. */
export function showProfileDialog(
  profile: DBProfile | null,
  adding: boolean,
  onClose: (added: DBProfile | null) => void,
  addButtonLabel?: string,
): void {
  const close = (commit: boolean, saved: DBProfile) => onClose(commit ? saved : null);
  const dialog = <ProfileAddModifyDialog {...{ addButtonLabel, adding, profile }} onClose={close} />;
  if (!PopupManager.instance?.addOverlay(dialog, null, 'ProfileAddModifyDialog')) onClose(null);
}
