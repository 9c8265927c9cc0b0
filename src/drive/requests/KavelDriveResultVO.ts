/** An answer of the drive to a request about the account. */
export interface KavelDriveResultVO {
  status?: string;
  message?: string;
  token_type: string;
  /** Seconds. */
  expires_in: number;
  access_token: string;
  refresh_token: string;
  userMail: string;
  userFirstName: string;
  isFirstLogin?: unknown;
  /** The server's time in seconds. */
  date?: number;
}
