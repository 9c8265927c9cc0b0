/** What authorises a declaration. */
export enum SignMethod {
  /** The income of the year before the last. */
  INCOME = 1,
  /** An electronic signature. */
  SIGNATURE = 2,
}
