import { Config } from './Config';
import { deployment } from './deployment';

/** The connection of the editions for invoices with the national invoice system. */
export class KsefConfig {
  /** The edition works with the system's demonstration servers. */
  static IS_KSEF_DEMO = false;
  static AVAILABLE = false;

  // Keys under which is kept what the user has seen, and when costs were last fetched
  static readonly POPUP_SHOWN_DISABLE = 'ksefPopupShownDisable';
  static readonly POPUP_SHOWN_COUNTER = 'ksefPopupShownCounter';
  static readonly LAST_COST_SYNC = 'ksefLastCostSync';
  static readonly INVITATION_POPUP_SHOWN_DISABLE = 'invitationPopupShownDisable';
  static readonly READY_FOR_KSEF_POPUP_SHOWN = 'readyForKsefPopupShown';

  static get URL_INSTRUCTION(): string {
    return Config.isInvoice() ? deployment.invoicing.help : deployment.invoicing.helpElsewhere;
  }

  /** What the system is called: with its name or after it, in the demonstration also in brackets. */
  static getKsefVersionName(withoutKsef = false, inBrackets = false, leadingSpace = false): string {
    const demo = KsefConfig.IS_KSEF_DEMO ? [inBrackets ? '(DEMO)' : 'DEMO'] : [];
    if (!withoutKsef) return ['KSeF', ...demo].join(' ');
    return [...(leadingSpace ? [' '] : []), ...demo].join(' ');
  }
}
