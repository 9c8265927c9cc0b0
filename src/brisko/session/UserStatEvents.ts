/** How statistics call what a user does with his account. */
export class UserStatEvents {
  static readonly LOGIN_FIRST_SUCCESS = 'login_first_success';
  static readonly MANAGE_CLIENTS = 'manage_clients';
  static readonly BRISKO_ACCOUNT_LOGOUT = 'brisko_account_logout';
  static readonly BRISKO_ACCOUNT_LOGIN_START = 'brisko_account_login_start';
  static readonly BRISKO_ACCOUNT_LOGIN_SUCCESS = 'brisko_account_login_success';
  static readonly BRISKO_ACCOUNT_LOGIN_ERROR = 'brisko_account_login_error';
  static readonly BRISKO_ACCOUNT_MANAGE_ACCOUNT = 'brisko_account_manage_account';
  static readonly BRISKO_ACCOUNT_REGISTER_START = 'brisko_account_register_start';
}
