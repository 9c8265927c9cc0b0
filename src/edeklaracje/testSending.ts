import { Config } from '#settings/Config';

/** Sendings to the gateway's test address are for developers, and for partners whose edition allows or demands them. */
export const testSending = {
  /** Whether the user may choose. */
  isOffered: (): boolean => Config.DEBUG || Boolean(Config.PARTNER_CONFIG?.config?.allowTestEdeklaracje),
  /** Whether a sending is a test to begin with. */
  isGiven: (): boolean => Config.DEBUG || Boolean(Config.PARTNER_CONFIG?.config?.forceTestEdeklaracje),
};
