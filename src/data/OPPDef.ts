import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { SettingsModel } from '#settings/SettingsModel';
import { T } from '#texts/T';
import { ArrayUtil } from '#util/ArrayUtil';
import { safeParseInt } from '#util/conversions';
import { StringUtil } from '#util/StringUtil';
import { BindableObject } from './BindableObject';
import { SimpleCollection } from './SimpleCollection';

const { promoted, association } = deployment.organisations;

/** A public-benefit organisation to which a share of the tax may go. */
export class OPPDef extends BindableObject {
  /** The promoted foundation. */
  static readonly OPP_SOLVIA = promoted.krs;
  /** The association whose goals depend on the partner edition. */
  static readonly OPP_BREVIA = association.krs;

  /** KRS number of ten digits. */
  id: string;
  _nazwa = '';
  /** The organisation's whole record in the directory. */
  extData: any = null;
  _logo: string | null = null;
  banner: string | null = null;
  _url: string | null = null;
  woj = '';
  adres = '';
  _opis = '';
  /** Specific goals to choose from, separated by bars. */
  cele = '';
  /** Fixed goals, separated by bars. */
  cele_stale = '';
  /** Whether the organisation takes part in the programme, in the standard editions and in the Pertan edition. */
  attrs = 0;
  attrs1 = 0;
  partner = '';
  _promocja_1_proc: number | string = 0;
  /** The organisation is on the list that the application offers. */
  payed = false;
  mail = '';

  constructor(krs = '') {
    super();
    this._xmlType = 'com.kavel.data.OPPDef';
    this._serializeProps.push('nazwa', 'logo', 'url', 'opis', 'promocja_1_proc');
    this._deserializeOmit.push('cel_staly', 'cel', 'program_wybor_text', 'promocja_1_proc_text');
    this.id = krs;
  }

  get nazwa(): string {
    return this._ofPartner('_nazwa');
  }

  set nazwa(value: string) {
    this._nazwa = value;
  }

  get logo(): string | null {
    return this._ofPartner('_logo');
  }

  set logo(value: string | null) {
    this._logo = value;
  }

  get url(): string | null {
    return this._ofPartner('_url');
  }

  set url(value: string | null) {
    this._url = value;
  }

  get opis(): string {
    return this._ofPartner('_opis');
  }

  set opis(value: string) {
    this._opis = value;
  }

  /** From what the promotion was paid: 1 wholly, 2 partly from the taxpayers' share, anything else not from it. */
  get promocja_1_proc(): number | string {
    return this._promocja_1_proc;
  }

  set promocja_1_proc(value: number | string) {
    this._promocja_1_proc = value;
  }

  get promocja_1_proc_text(): string {
    return OPPDef.promocja_1_proc_text(this.promocja_1_proc);
  }

  /** The fixed goal that goes into a return, empty for an organisation that wants none. */
  get cel_staly(): string {
    const year = Config.AKTUALNY_ROK.slice(-2);
    if (Config.PARTNER_CONFIG?.pertan) return `PIT bankowa akcja Ovira ${year}`;
    const place = isConfigured() ? Math.max(1, setting(SettingsModel.OPP_CEL_STALY_NO)) : 1;
    const goal = this.cele_stale?.split('|')[place - 1];
    if (goal && !StringUtil.trim(goal)) return '';
    return (goal || `akcja Ovira ${year}`) + campaignSuffix();
  }

  /** The fixed goal, marked when the return came by a campaign of the organisation. */
  cel_staly_pobierz(ofCampaign: boolean): string {
    return this.cel_staly + (ofCampaign ? ' adopp' : '');
  }

  /** The specific goal that the link to the application chose. */
  get cel(): string {
    return (isConfigured() && goalsOf(this.cele)[setting(SettingsModel.OPP_CEL_NO) - 1]) || '';
  }

  /** Tells whether another organisation may be chosen. */
  get program_wybor_text(): string {
    const isFree = SettingsModel.getProperty(SettingsModel.OPP_ZMIANA) === true;
    return isFree || (!this.id && Config.PARTNER_CONFIG?.type !== 'gmina') ? T.dowolneOPP : T.niedowolneOPP;
  }

  get udzial(): number {
    return Config.PARTNER_CONFIG?.pertan ? this.attrs1 : this.attrs;
  }

  /** The specific goals to choose from, new on every reading; none where there is no choice. */
  get celeDataProvider(): SimpleCollection | null {
    if (setting(SettingsModel.OPP_CEL_NO)) return null;
    if (this.id === OPPDef.OPP_BREVIA) this.cele = associationGoals() ?? this.cele;
    const goals = goalsOf(this.cele);
    if (this.id === OPPDef.OPP_SOLVIA) ArrayUtil.shuffle(goals);
    if (goals.length < 2) return null;
    const items = goals.map((goal) => ({
      id: goal,
      title: goal,
      searchTitle: StringUtil.clearDiactricts(goal).toLowerCase(),
    }));
    const collection = new SimpleCollection(items, 'Cele szczegółowe', 'Znajdź cel szczegółowy');
    return Object.assign(collection, { dataField: 'title', searchField: 'searchTitle', searchInString: true });
  }

  /** Tells from what an organisation's promotion was paid. */
  static promocja_1_proc_text(kind: unknown, share = '1,5%'): string {
    const paid = { 1: 'sfinansowany', 2: 'współfinansowany' }[Number(kind)];
    if (!paid) return '';
    return `Materiał promocyjny został ${paid} ze środków finansowych pochodzących z ${share} podatku dochodowego od osób fizycznych.`;
  }

  /** Whether the desktop program may be offered: not in the edition of an organisation outside the list. */
  static canShowDesktopVersion(): boolean {
    return !isConfigured() || Config.OPP_CONFIG!.payed;
  }

  /** What users read when the receipt of a return has come that supports the promoted foundation. */
  static afterUPOMessage(krs: string, share = '1,5%'): string {
    if (krs !== OPPDef.OPP_SOLVIA) return '';
    const link = `<a href="${promoted.donations}" target="_blank" rel="noopener">Przekaż darowiznę przez system PayU</a>`;
    return `<div>Dziękujemy za Twój ${share}! Chcesz dodatkowo wesprzeć wybraną osobę?<br>Kliknij - ${link}</div>`;
  }

  /** A partner edition may present an organisation in its own way. */
  private _ofPartner(member: '_nazwa' | '_logo' | '_url' | '_opis'): any {
    const partner = Config.PARTNER_CONFIG?.config;
    return partner?.hasOppDefChange?.(this.id, '_url') ? partner.oppDefChange(this.id, member) : this[member];
  }
}

/** The application runs for one organisation. */
function isConfigured(): boolean {
  return Boolean(Config.OPP_CONFIG?.id);
}

function setting(key: string): number {
  return safeParseInt(SettingsModel.getProperty(key));
}

function campaignSuffix(): string {
  return (isConfigured() ? ' www' : '') + (Config.NATIVE_SHELL ? ' mobi' : ' online');
}

/** The list of organisations closes goals with "#", also where there is none. */
function goalsOf(text: string | null): string[] {
  if (!text || text === '|') return [];
  return text.split('|').map((goal) => goal.replace(/#$/, ''));
}

/** The association's goals in its own editions, by the group of the edition. */
function associationGoals(): string | undefined {
  const [parcel, secondParcel, own, education] = deployment.partners.charityGroups;
  const [first, second] = association.programmes;
  return {
    [parcel]: [first, second, association.name].join('|'),
    [education]: [second, first, association.name].join('|'),
    [own]: `${first} - program`,
    [secondParcel]: `${first} - projekt`,
  }[Config.PARTNER_CONFIG?.breviaPartner ?? ''];
}
