/** Where the data of drive users live. */
export class DriveDatabaseLocationTypes {
  static readonly DRIVE = 'drive';
  /** The premium profile server. */
  static readonly PREMIUM = 'premium';
  static readonly LOCAL = 'local';
  static readonly MYSQL = 'amf';
}
