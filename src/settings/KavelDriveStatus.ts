import { KavelDriveSettings } from './KavelDriveSettings';

/** Who is logged in to the drive in this window. */
export class KavelDriveStatus {
  static isAuthenticated = false;
  /** Whose work this window holds: whoever was logged in here last and has not logged out. */
  static account: string | null = null;

  /** Its owner has logged out, or somebody else has logged in, perhaps in another window. */
  static isOver(): boolean {
    const { account } = KavelDriveStatus;
    const isOthers = (KavelDriveSettings.account ?? account) !== account;
    return account !== null && (isOthers || !KavelDriveSettings.kvdEnabled);
  }
}
