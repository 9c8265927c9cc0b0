/** Names of the drive's events in the statistics. */
export class ZelvoCloudStatEvents {
  static readonly CLOUD_DRIVE_LOGIN_START = 'cloud_drive_login_start';
  static readonly CLOUD_DRIVE_LOGIN_SUBMIT = 'cloud_drive_login_submit';
  static readonly CLOUD_DRIVE_LOGIN_SUCCESS = 'cloud_drive_login_success';
  static readonly CLOUD_DRIVE_LOGIN_FIRST_SUCCESS = 'cloud_drive_login_first_success';
  static readonly CLOUD_DRIVE_LOGOUT_SUBMIT = 'cloud_drive_logout';
  static readonly CLOUD_DRIVE_REGISTER_START = 'cloud_drive_register_start';
  static readonly CLOUD_DRIVE_REGISTER_SUBMIT = 'cloud_drive_register_submit';
  static readonly CLOUD_DRIVE_REGISTER_SUCCESS = 'cloud_drive_register_success';
  static readonly CLOUD_DRIVE_RESET_START = 'cloud_drive_reset_start';
  static readonly CLOUD_DRIVE_RESET_SUBMIT = 'cloud_drive_reset_submit';
  static readonly CLOUD_DRIVE_RESET_SUCCESS = 'cloud_drive_reset_success';
  static readonly CLOUD_DRIVE_CHANGE_PASSWORD_START = 'cloud_drive_change_password_start';
  static readonly CLOUD_DRIVE_CHANGE_PASSWORD_SUBMIT = 'cloud_drive_change_password_submit';
  static readonly CLOUD_DRIVE_CHANGE_PASSWORD_SUCCESS = 'cloud_drive_change_password_success';
  static readonly CLOUD_DRIVE_DELETE_ACCOUNT_START = 'cloud_drive_delete_account_start';
  static readonly CLOUD_DRIVE_DELETE_ACCOUNT_SUBMIT = 'cloud_drive_delete_account_submit';
  static readonly CLOUD_DRIVE_DELETE_ACCOUNT_SUCCESS = 'cloud_drive_delete_account_success';
  static readonly CLOUD_DRIVE_ENCRYPT_START = 'cloud_drive_encrypt_start';
  static readonly CLOUD_DRIVE_ENCRYPT_SUBMIT = 'cloud_drive_encrypt_submit';
  static readonly CLOUD_DRIVE_ENCRYPT_SUCCESS = 'cloud_drive_encrypt_success';
  static readonly CLOUD_DRIVE_ENCRYPT_FAULT = 'cloud_drive_encrypt_fault';
  static readonly CLOUD_DRIVE_DECRYPT_START = 'cloud_drive_decrypt_start';
  static readonly CLOUD_DRIVE_DECRYPT_SUBMIT = 'cloud_drive_decrypt_submit';
  static readonly CLOUD_DRIVE_SYNCHRONIZE = 'cloud_drive_synchronize';
  static readonly CLOUD_DRIVE_SETTINGS = 'cloud_drive_settings';
  static readonly CLOUD_DRIVE_BANNER_SHOW = 'cloud_drive_banner_show';
  static readonly CLOUD_DRIVE_BANNER_LOGIN = 'cloud_drive_banner_login';
  static readonly CLOUD_DRIVE_BANNER_REGISTER = 'cloud_drive_banner_register';
}
