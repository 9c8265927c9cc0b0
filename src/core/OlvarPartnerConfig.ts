import { Config } from '#settings/Config';
import { DefaultPartnerConfig } from './DefaultPartnerConfig';

/** The edition of the publisher. */
export class OlvarPartnerConfig extends DefaultPartnerConfig {
  override logoURL = Config.OLVAR_URL;
}
