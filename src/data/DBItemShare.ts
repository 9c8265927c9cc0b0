import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { BindableObject } from './BindableObject';
import type { DBObject, ItemShare } from './DBObject';
import { DrivePermissionsConfig } from './DrivePermissionsConfig';

type UserType = 'owner' | 'creator' | 'user' | 'operator';

const USER_TYPE_ORDER: (UserType | null)[] = ['owner', 'creator', 'user', 'operator'];

/** What a drive user may do with a profile or an item of somebody else. */
export class DBItemShare extends BindableObject implements ItemShare {
  /** "owner", "creator" or "user". */
  type = 'user';
  /** The share is in force. */
  active = false;
  profile: any = null;
  profile_id: string | null = null;
  item: any = null;
  item_id: string | null = null;
  /** The user works in the organisation and is no client of it. */
  is_operator = false;
  /** A level of `DrivePermissionsConfig`, 0 for no access. */
  permissions = 0;
  user_mail: string | null = null;
  user: any = null;
  title = '';
  message: string | null = null;
  id: string | null = null;
  /** The profile or item that holds the share; hidden, so that copying and writing never follow it. */
  declare parentVO: DBObject | null;

  constructor() {
    super();
    this._xmlType = 'com.kavel.drive.model.DBItemShare';
    this._serializeJSONOmit.push('item', 'item_id', 'profile', 'active');
    Object.defineProperty(this, 'parentVO', { value: null, writable: true });
  }

  get userType(): UserType | null {
    if (this.type === 'owner' || this.type === 'creator') return this.type;
    if (this.type !== 'user') return null;
    return this.is_operator ? 'operator' : 'user';
  }

  /** The place of the user's kind in lists of shares. */
  get userTypeIndex(): number {
    return Math.max(0, USER_TYPE_ORDER.indexOf(this.userType));
  }

  get isOwner(): boolean {
    return this.userType === 'owner';
  }

  get isCreator(): boolean {
    return this.userType === 'creator';
  }

  /** The user is a client of the organisation. */
  get isUser(): boolean {
    return this.userType === 'user';
  }

  get isOperator(): boolean {
    return this.userType === 'operator';
  }

  get fullTitle(): string {
    const kinds = { owner: 'właściciel', creator: 'twórca', operator: Config.isX59() ? 'pracownik' : 'operator', user: 'klient' };
    return this.userType ? `${this.title} (${kinds[this.userType]})` : this.title;
  }

  get permissions$title(): string | undefined {
    if (!this.active) return 'Nieaktywny';
    return this.permissions === 0 ? 'Brak dostępu' : DrivePermissionsConfig.TITLES[this.permissions];
  }

  get type$icon(): string {
    if (this.isUser) return Config.isX59() ? Icons.EKLIENCI4 : Icons.USERS;
    return this.userType ? Icons.PERSON : Icons.CASH;
  }

  getTooltip(): string {
    const kinds = {
      owner: 'Właściciel organizacji',
      creator: 'Twórca profilu (np. pracownik)',
      operator: 'Pracownik w organizacji',
      user: 'Klient',
    };
    return this.userType ? kinds[this.userType] : 'Nieznany typ udziału';
  }

  /** A new share for a dialog to edit, of the same profile or item and the same kind. */
  localClone(): DBItemShare {
    const share = new DBItemShare();
    share.assignFields(this, ['is_operator', 'permissions', 'message', 'profile', 'item', 'parentVO']);
    share.profile_id = this.profile?.id ?? null;
    share.item_id = this.item?.id ?? null;
    return share;
  }
}
