/** Paths of the drive server. */
export class KavelDriveRoutes {
  static readonly API_LOGIN = '/api/login';
  static readonly API_REFRESH = '/api/refresh';
  static readonly API_REGISTER = '/api/register';
  static readonly API_LOGOUT = '/api/logout';
  static readonly API_UPDATE_FILE = '/api/updateFile';
  static readonly API_GET_DATE = '/api/getDate';
  static readonly API_DELETE_ACCOUNT = '/api/deleteAccount';
  static readonly API_UPLOAD_MANY = '/api/uploadMany';
  static readonly API_DOWNLOAD_MANY = '/api/downloadMany';
  static readonly API_SYNC_FILES = '/api/syncFiles';
  static readonly API_CHANGE_PASSWORD = '/api/changePassword';
  static readonly API_RESET_PASSWORD = '/api/resetPassword';
  static readonly API_CHEK_AUTH = '/api/checkAuth';
  static readonly API_RESEND_ACTIVATION_LINK = '/api/resendActivationLink';
  static readonly API_LOCK_ACCOUNT = '/api/lockAccount';
  static readonly API_UNLOCK_ACCOUNT = '/api/unlockAccount';
}
