/** Whether the user is logged in to the drive. */
export class KavelDriveStatus {
  static isAuthenticated = false;
}
