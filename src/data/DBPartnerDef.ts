import type { Partner } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { BindableObject } from './BindableObject';
import { ports } from './ports';

const TYPES = ['olvar', 'pelido', 'dezozezoruz', 'tornex', 'gmina'];

/** What the publisher's login script leaves in the page. */
interface PublisherLogin {
  IsLogged?: () => string;
  GetCurrentToken?: () => string;
}

/** A partner for which an edition of the application is made. */
export class DBPartnerDef extends BindableObject implements Partner {
  _id: string;
  _config: any = null;
  _type = '';
  title = '';
  logo = '';
  banner = '';
  url = '';
  /** The banner's height as a share of its width. */
  bannerRatio = 0.2;

  constructor(code = '') {
    super();
    this._xmlType = 'com.kavel.data.DBPartnerDef';
    this._id = code;
  }

  /** The partner code. */
  get id(): string {
    return this._id;
  }

  set id(code: string | null) {
    if (code && !/[a-z\d]/i.test(code)) throw new Error('Invalid partner name');
    this._id = code || '';
    this._config = ports.partnerConfig(this._id);
  }

  /** Links and switches of the partner. */
  get config(): any {
    return (this._config ??= ports.partnerConfig(''));
  }

  /** The kind of partner; an unknown one changes nothing. */
  get type(): string {
    return this._type;
  }

  set type(value: string | null) {
    if (!value) this._type = '';
    else if (TYPES.includes(value)) this._type = value;
  }

  get isOlvar(): boolean {
    return this.type === 'olvar';
  }

  get isDezozezoruz(): boolean {
    return this.type === 'dezozezoruz';
  }

  get isTornex(): boolean {
    return this.type === 'tornex';
  }

  get pelido(): boolean {
    return this.id === 'pelido';
  }

  get pertan(): boolean {
    return this.id.includes('pert');
  }

  /** The group of editions that the charity's goals depend on, or the code itself. */
  get breviaPartner(): string {
    return deployment.partners.charityGroups.find((group) => this.id.startsWith(group)) ?? this.id;
  }

  /** Collections index only members that an item reports as its own. */
  override hasOwnProperty(name: PropertyKey): boolean {
    return name === 'id' || name === 'config' || Object.hasOwn(this, name);
  }

  override deserializeFromServer(data: any, extraNames: readonly string[] | null = null): void {
    const { breviaPartner: _, pertan: __, ...others } = data;
    super.deserializeFromServer(others, extraNames);
  }

  /** Adds what a link to the account pages tells of the partner. */
  urlParams(params: Record<string, string>): void {
    const login = globalThis as PublisherLogin;
    if ((this.isOlvar || this.isDezozezoruz) && String(login.IsLogged?.()) === '1') {
      params.olvartoken = login.GetCurrentToken?.() ?? '';
    }
    params.partner = this.id;
    params.pt = this.type;
  }
}
