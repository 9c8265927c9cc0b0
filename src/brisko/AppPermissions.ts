import { DataService } from '#data/DataService';
import type { DBProfile } from '#data/DBProfile';
import type { DBUser } from '#data/DBUser';
import { DrivePermissionsConfig } from '#data/DrivePermissionsConfig';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';

/** Decides which actions the user may run on a profile that others share with him. */
export class AppPermissions {
  /** The current taxpayer profile and the signed-in drive user, kept up to date by the forms store. */
  static profile: DBProfile | null = null;
  static user: DBUser | null = null;
  /** The actions that need a permission, by type. */
  static readonly CONTROLLED_ACTIONS: Record<string, { actionId: string; permission: number }> = {};

  /** Marks actions that need this permission on the profile. */
  static registerActions(actionIds: string[], permission = DrivePermissionsConfig.PERMISSION_UPDATE): void {
    for (const actionId of actionIds) AppPermissions.CONTROLLED_ACTIONS[actionId] = { actionId, permission };
  }

  /** The dispatcher's veto: tells the user why an action does not run. */
  static checkIsAllowedAction(actionId: string): boolean {
    if (AppPermissions.isAllowedAction(actionId)) return true;
    Dialogs.alert('Użytkownik nie posiada uprawnień do wykonania tej czynności w aktualnym profilu', {
      title: T.warning,
      ok: T.rozumiem,
      style: MessageStyle.STYLE_WARNING,
    });
    return false;
  }

  /** Whether the action may run. On the device itself everything may, as may what nobody controls. */
  static isAllowedAction(actionId: string): boolean {
    if (!actionId) throw new Error('AppPermissions.isAllowedAction invalid actionId');
    const { CONTROLLED_ACTIONS, profile, user } = AppPermissions;
    if (DataService.CURRENT_SERVICE_TYPE === DataService.DB_LOCAL || !profile || !user) return true;
    return !Object.hasOwn(CONTROLLED_ACTIONS, actionId) || profile.permissions >= CONTROLLED_ACTIONS[actionId].permission;
  }

  static getAllowedActions(actionIds: string[]): string[] {
    return actionIds.filter(AppPermissions.isAllowedAction);
  }

  /** Whether the signed-in user works on the returns of others; a user without any organisation has the role null. */
  static isAccountant(): boolean {
    const role = AppPermissions.user?.member_role_in_organization;
    return role === null || role === 'operator' || role === 'owner';
  }
}
