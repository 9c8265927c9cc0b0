/** Gives requests the account's authorisation. */
export interface OAuthClient {
  hasToken(): boolean;
  /** Forgets the login. */
  clear(): void;
  /**
   * Makes sure that there is a token, a new one where the old one has run out. Throws when it would not be that of the account for
   * which somebody has begun something; without one it is that of whoever works here.
   */
  authorize(account?: string | null): Promise<void>;
  /** Adds the authorisation entry to the headers, or none without a token. */
  addAuthHeaderToDict(headers: Record<string, string>): void;
}

/** The account as all requests know it. */
export class UserApiState {
  static OAUTH_CLIENT: OAuthClient | null = null;
  /** The account user. */
  static USER: any = null;
  /** Analytics parameters copied into every account address. */
  static GA4_PARAMS: Record<string, string> | null = null;

  static getUserId(): string {
    return String(UserApiState.USER?.id ?? null);
  }
}
