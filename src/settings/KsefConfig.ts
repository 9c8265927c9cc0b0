export class KsefConfig {
  /** The edition works with the demonstration servers of the national invoice system. */
  static IS_KSEF_DEMO = false;
}
