import { BindableObject } from './BindableObject';
import type { DBUser } from './DBUser';

let current: UserManager | null = null;

/** Who is signed in to the drive, and the account flows: here they do nothing, a concrete manager fills them in. */
export class UserManager extends BindableObject {
  protected _user: DBUser | null = null;
  protected _isAuthenticated = false;
  protected _initialized = false;
  protected _isWorkingHard = false;
  protected _isSynchronizing = false;
  /** The stored token has expired. */
  needsRefresh = false;

  /** The manager in use. */
  static get i(): UserManager | null {
    return current;
  }

  static set i(manager: UserManager | null) {
    current = manager;
  }

  get user(): DBUser | null {
    return this._user;
  }

  set user(user: DBUser | null) {
    this._user = user;
    this.notifyChange('user');
    this.isAuthenticated = Boolean(user);
  }

  get isAuthenticated(): boolean {
    return this._isAuthenticated;
  }

  set isAuthenticated(value: boolean) {
    this.setFlag('isAuthenticated', value);
  }

  get initialized(): boolean {
    return this._initialized;
  }

  set initialized(value: boolean) {
    this.setFlag('initialized', value);
  }

  /** An account task is running. */
  get isWorkingHard(): boolean {
    return this._isWorkingHard;
  }

  set isWorkingHard(value: boolean) {
    this.setFlag('isWorkingHard', value);
  }

  get isSynchronizing(): boolean {
    return this._isSynchronizing;
  }

  set isSynchronizing(value: boolean) {
    this.setFlag('isSynchronizing', value);
  }

  get state() {
    const { isSynchronizing, needsRefresh, user } = this;
    return { isSynchronizing, needsRefresh, user };
  }

  /** The drive no longer knows the user. */
  handleSessionLost(): void {
    this.user = null;
  }

  /** The account flows; `source` names the view that asks. */
  login(_source = ''): void {}
  register(_source = ''): void {}
  logout(): void {}
  changePassword(): void {}
  resetPassword(): void {}
  deleteAccount(): void {}

  private setFlag(name: 'isAuthenticated' | 'initialized' | 'isWorkingHard' | 'isSynchronizing', value: boolean): void {
    if (this[`_${name}`] === value) return;
    this[`_${name}`] = value;
    this.notifyChange(name);
  }
}
