import { ActionsTypes } from '#actions/ActionsTypes';
import { Config } from '#settings/Config';
import { DataService } from './DataService';
import { DBItemShare } from './DBItemShare';
import type { DBObject } from './DBObject';
import { DBProfile } from './DBProfile';
import type { DBUser } from './DBUser';
import { DriveFeaturesConfig } from './DriveFeaturesConfig';
import { DrivePermissionsConfig } from './DrivePermissionsConfig';
import { SimpleCollection } from './SimpleCollection';
import { UserManager } from './UserManager';

const { PERMISSION_ALL, PERMISSION_SHARE, PERMISSION_UPDATE } = DrivePermissionsConfig;

/** Who may do what with profiles and items that are shared on the drive. */
export class DrivePermissions {
  /** The levels to choose from. */
  static getDataProvider(): SimpleCollection<{ id: string; title: string }> {
    const levels = Object.entries(DrivePermissionsConfig.TITLES);
    return new SimpleCollection(levels.map(([id, title]) => ({ id, title: Config.DEBUG ? `(${id}) ${title}` : title })));
  }

  /** The kinds of users to choose from: the values of `is_operator`. */
  static getUserTypesProvider(): SimpleCollection<{ id: boolean; title: string }> {
    return new SimpleCollection([
      { id: false, title: 'e-Klient' },
      { id: true, title: 'Operator' },
    ]);
  }

  static getDefaultShare(isOperator = false): DBItemShare {
    const share = new DBItemShare();
    share.is_operator = isOperator;
    share.permissions = isOperator && DriveFeaturesConfig.SHARE_PERMISSIONS_ENABLED ? PERMISSION_SHARE : PERMISSION_UPDATE;
    return share;
  }

  /** Whether the user's level on the item, or without one on the profile, is high enough. */
  static isUserAllowed(
    user: DBUser | null,
    profile: DBObject | null,
    item: DBObject | null = null,
    permission: number = PERMISSION_ALL,
  ): boolean {
    const { permissions = 0 } = item ?? profile ?? {};
    return Boolean(user) && permissions >= permission;
  }

  /** Whether the user may do this with a profile. On the device itself everything may be done. */
  static isAllowedProfileAction(
    user: DBUser | null,
    actionType: string,
    profile: DBProfile | null,
    inMenu = false,
    service = DataService.currentService,
  ): boolean {
    if (ActionsTypes.NOT_ALLOWED_ACTIONS.includes(actionType)) return false;
    if (!service || service.getKey() === DataService.DB_LOCAL) return true;
    const may = (permission: number) => DrivePermissions.isUserAllowed(user, profile, null, permission);
    switch (actionType) {
      case ActionsTypes.PROFILE_ADD_FORM:
      case ActionsTypes.PROFILE_ADD_ITEM:
        return inMenu || may(PERMISSION_UPDATE);
      case ActionsTypes.PROFILE_SHARE:
        return DriveFeaturesConfig.SHARE_ENABLED && may(PERMISSION_SHARE);
      case ActionsTypes.PROFILE_MODIFY:
        return may(PERMISSION_UPDATE);
      case ActionsTypes.PROFILE_REMOVE:
        // Whoever was given access can give it back.
        return Boolean(profile?.temp_owner && profile.hasShareByEmail(user?.email ?? '')) || may(PERMISSION_ALL);
    }
    return true;
  }

  /** Those of the profiles with which the signed-in user may do this. */
  static getAllowedProfiles(actionType: string, profiles: DBProfile[]): DBProfile[] {
    const user = UserManager.i?.user ?? null;
    return profiles.filter((profile) => DrivePermissions.isAllowedProfileAction(user, actionType, profile));
  }

  /** Whether the signed-in user may change or remove a share: never the owner's, his own or that of an item. */
  static isShareEditable(share: DBItemShare): boolean {
    const user = UserManager.i?.user ?? null;
    if (share.isOwner || (Config.isX59() && share.isUser) || share.user_mail === user?.email) return false;
    return share.parentVO instanceof DBProfile && DrivePermissions.isUserAllowed(user, share.parentVO);
  }
}
