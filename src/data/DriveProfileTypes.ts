/** Kinds of taxpayer profiles on the drive. */
export class DriveProfileTypes {
  static readonly TYPE_ESKRZYNKA = 0;
  static readonly TYPE_NORMAL = 1;
  static readonly TYPE_FULL = 2;
}
