/** Numbers that callers of requests share. */
export class BaseServiceDefaults {
  /** Automatic repeats of one request; given as the repeats already made, it turns them off. */
  static readonly MAX_RETRIES = 1;
  /** Milliseconds before the wait window opens. */
  static readonly DEFAULT_WAIT_TIME = 2000;
}
