import { DBObject } from './DBObject';
import { DBOrganization } from './DBOrganization';

/** A user of the cloud drive. */
export class DBUser extends DBObject {
  static readonly TYPE_NORMAL = 0;
  static readonly TYPE_ADMIN = 1;

  name: string | null = null;
  /** The user's identity in shares. */
  email: string | null = null;
  login: string | null = null;
  /** The partner edition of the account. */
  partner?: string = undefined;
  partner_type?: string = undefined;
  surname: string | null = null;
  account_id: string | null = null;
  /** The profile that he chose last, on whichever device. */
  last_profile_id: string | null = null;
  member_role_in_organization?: 'owner' | 'operator' | 'customer' | null = undefined;
  avatar_path: string | null = null;
  organization: DBOrganization | null = null;
  /** Ids at the accounting service and at the publisher. */
  pelido_id: string | null = null;
  olvar_id?: string = undefined;
  /** The record that holds the user; hidden, so that copying and writing never follow it. */
  declare _parentVO: any;

  constructor() {
    super();
    this._xmlType = 'com.kavel.data.DBUser';
    this._deserializeTypes.organization = DBOrganization;
    Object.defineProperty(this, '_parentVO', { value: null, writable: true });
  }

  get parentVO(): any {
    return this._parentVO;
  }

  set parentVO(value: any) {
    this._parentVO = value;
  }

  getTitle(): string | null {
    return this.name || this.email;
  }

  getFullTitle(): string | null {
    return this.name ? `${this.name} (${this.email})` : this.email;
  }

  get hasClients(): boolean {
    return Boolean(this.organization?.clients?.length);
  }

  get hasCompanyLogo(): boolean {
    return Boolean(this.organization?.logo_path);
  }
}
