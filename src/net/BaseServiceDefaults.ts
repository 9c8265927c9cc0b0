/** Numbers that callers of requests share. */
export const BaseServiceDefaults = {
  /** Automatic repeats of one request; given as the repeats already made, it turns them off. */
  MAX_RETRIES: 1,
  /** Milliseconds before the wait window opens. */
  DEFAULT_WAIT_TIME: 2000,
} as const;
