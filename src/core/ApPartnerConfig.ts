import { DefaultPartnerConfig } from './DefaultPartnerConfig';

/** The simulator's edition, which may present one organisation in its own way. */
export class ApPartnerConfig extends DefaultPartnerConfig {
  /** The organisation's KRS number, and all members that it is presented with ("_nazwa", "_opis", "_logo", "_url"). */
  krs = '';
  oppDef: Record<string, unknown> = {};

  override hasOppDefChange(oppId: string, field: string): boolean {
    return oppId === this.krs && field in this.oppDef;
  }

  override oppDefChange(_oppId: string, field: string): unknown {
    return this.oppDef[field];
  }
}
