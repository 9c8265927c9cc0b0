import { BindableObject } from '#data/BindableObject';
import type { FaultVO } from '#lib/FaultVO';

/** What the user enters in the forms of the account, and why the drive has refused it. */
export class KavelDriveLoginRegisterVO extends BindableObject {
  /** The view that was submitted. */
  action: string | null = null;
  login = '';
  loginConfirm = '';
  /** Where a password is changed or made, the new one. */
  password = '';
  passwordConfirm = '';
  currentPassword = '';
  firstName = '';
  /** Consents: to the terms, to electronic services, to marketing. */
  regulamin = false;
  elektroniczna = false;
  marketingowa = false;
  selectAll = false;
  rememberPassword = false;
  private _errors: FaultVO[] | null = null;

  get errors(): FaultVO[] | null {
    return this._errors;
  }

  set errors(errors: FaultVO[] | null) {
    if (this._errors === errors) return;
    this._errors = errors;
    this.notifyChange('errors');
  }

  formatErrors(): string {
    return this.errors?.map(({ errorMessage }) => errorMessage).join(' * ') || '?';
  }

  hasErrorStatus(status: number): boolean {
    return this.errors?.some((fault) => fault.status === status) ?? false;
  }

  /** Another view is shown: what was secret or refused in the last one goes. */
  changeType(): void {
    this.errors = null;
    this.password = '';
    this.passwordConfirm = '';
  }
}
