/** Where the data of drive users live. */
export class DriveDatabaseLocationTypes {
  /** The premium profile server. */
  static readonly PREMIUM = 'premium';
}
