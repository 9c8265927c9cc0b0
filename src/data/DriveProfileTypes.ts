/** Kinds of taxpayer profiles on the drive. */
export class DriveProfileTypes {
  static readonly TYPE_NORMAL = 1;
}
