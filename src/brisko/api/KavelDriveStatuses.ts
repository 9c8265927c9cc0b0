/** The drive's own codes, which stand in the answer beside the protocol's. */
export class KavelDriveStatuses {
  static readonly ERR_USER_NOT_LOGGED_NOT_AUTO_LOG = 1560;
  static readonly ERR_TECHNICAL_BREAK = 9995;
  /** The drive has a newer version of the record that was sent. */
  static readonly ERR_CONFLICT_VERSION: readonly number[] = [3601, 3820];
  /** With these nobody is asked to log in. */
  static readonly EXCLUDE_AUTO_LOG_STATUSES: readonly number[] = [KavelDriveStatuses.ERR_USER_NOT_LOGGED_NOT_AUTO_LOG];
}
