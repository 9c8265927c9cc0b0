import { AppController } from '#actions/AppController';
import { ProfileActionVO } from '#actions/vo/ProfileActionVO';
import { ProfileSelectActionVO } from '#actions/vo/ProfileSelectActionVO';
import type { DBProfile } from '#data/DBProfile';
import { DriveManager } from '#data/DriveManager';
import { DrivePermissions } from '#data/DrivePermissions';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';

/** Sends the commands on taxpayer profiles, as far as the user has the right to them. */
export class ProfileActions {
  /** Runs an action, given by its type or its menu entry, on a profile. */
  static handleProfileAction(profile: DBProfile | null, action: string | { id: string }): void {
    const type = typeof action === 'string' ? action : action.id;
    if (!profile || DrivePermissions.isAllowedProfileAction(DriveManager.getUser(), type, profile)) {
      AppController.handleAction(new ProfileActionVO(type, profile), true);
      return;
    }
    const message = `Użytkownik nie posiada uprawnień do wykonania tej akcji dla profilu: ${profile.title}`;
    Dialogs.alert(message, { title: T.warning, ok: T.rozumiem, style: MessageStyle.STYLE_WARNING });
  }

  /** Makes a profile current and, with `redirect`, shows its documents. */
  static selectProfile(profile: DBProfile, redirect = true): void {
    AppController.handleAction(new ProfileSelectActionVO(profile, redirect), true);
  }
}
