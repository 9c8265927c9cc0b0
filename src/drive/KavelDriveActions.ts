/** The views of the account's forms. */
export class KavelDriveActions {
  static readonly LOGIN = 'login';
  static readonly REGISTER = 'register';
  static readonly CHANGE_PASS = 'change_password';
  static readonly RESET_PASS = 'reset';
  static readonly DELETE_ACCOUNT = 'delete_account';
  static readonly ENCRYPT = 'encrypt_account';
  static readonly DECRYPT = 'decrypt_account';
}
