import { SettingsModel } from '#settings/SettingsModel';
import { GTMEvents } from './GTMEvents';
import { Stats } from './Stats';

/** What the statistics ask of a form document. */
export interface TrackedForm {
  isFilled(): boolean;
  isBusiness(): boolean;
  getDefId(): string | null;
  getSymbol(): string | null;
  /** How the form may be sent by internet. */
  getSendType(): string | null;
}

type Params = Record<string, unknown>;

/** Events about forms. */
export class BriskoStats {
  /** An event about a form document; a filled business form marks its user as a business one for good. */
  static trackFormEvent(name: string, form: TrackedForm | null, params: Params = {}): void {
    if (form?.isFilled() && form.isBusiness()) SettingsModel.setProperty(SettingsModel.STATS_USER_BIZNES, true);
    const about = form && { ...describe(form.getDefId(), form.getSymbol()), [GTMEvents.FORM_SEND_TYPE]: form.getSendType() };
    Stats.trackEvent(name, { ...params, ...about });
  }

  static trackInvoiceFormEvent(name: string, form: TrackedForm | null, params: Params = {}): void {
    Stats.trackEvent(name, { ...params, ...(form && describe(form.getDefId(), form.getSymbol())) });
  }

  /** An event about a form definition. */
  static trackFormDefEvent(
    name: string,
    formDef: { id?: string | null; symbol?: string | null; send_internet?: unknown } | null,
    params: Params = {},
  ): void {
    const about = formDef && {
      ...describe(formDef.id, formDef.symbol),
      [GTMEvents.FORM_SEND_TYPE]: formDef.send_internet,
    };
    Stats.trackEvent(name, { ...params, ...about });
  }
}

function describe(id?: string | null, symbol?: string | null): Params {
  return { [GTMEvents.FORM_DEF_ID]: id || '', [GTMEvents.FORM_SYMBOL]: symbol || '' };
}
