import { KavelDriveSettings } from './KavelDriveSettings';

/** Who is logged in to the drive in this window. */
export class KavelDriveStatus {
  static isAuthenticated = false;
  /** Whose work this window holds: whoever was logged in here last and has not logged out. */
  static account: string | null = null;

  /** The drive has ended the login of that account, and its owner is not back yet. */
  static isLost = false;

  /** To which account belongs what is begun here now. */
  static get owner(): string | null {
    return KavelDriveStatus.isLost ? null : KavelDriveStatus.account;
  }

  /** Its owner has logged out, or somebody else has logged in, perhaps in another window. */
  static isOver(): boolean {
    const { account } = KavelDriveStatus;
    const isOthers = (KavelDriveSettings.account ?? account) !== account;
    return account !== null && (isOthers || !KavelDriveSettings.kvdEnabled);
  }
}
