import { ApPartnerConfig } from './ApPartnerConfig';
import { DefaultPartnerConfig } from './DefaultPartnerConfig';
import { OlvarPartnerConfig } from './OlvarPartnerConfig';

/** Partners whose edition differs in more than name and logo, by their codes. */
const EDITIONS = new Map<string, new () => DefaultPartnerConfig>([
  ['olvar', OlvarPartnerConfig],
  ['ap', ApPartnerConfig],
]);

export class PartnerConfigFactory {
  /** Links and switches of the partner with this code, in whatever case it is written. */
  static createPartner(name: string): DefaultPartnerConfig {
    return new (EDITIONS.get(name.toLowerCase()) ?? DefaultPartnerConfig)();
  }
}
