import { deployment } from './deployment';

/** Settings of the log server's client. */
export class GraylogConfig {
  static GRAYLOG_URL = `${deployment.servers.other.log}/api/logger/log`;
  static CLIENT_ID = 'brisko-online';
  /** Signs every record and is never sent. */
  static CLIENT_SECRET = deployment.keys.logClientSecret;
  /** Beginning of all request ids. */
  static GRAYLOG_REQUEST_ID_PREFIX = '';
  /** Off until the consent is known. */
  static ENABLED = false;
  static DB_ACCOUNT_ID: string | null = '';
  static SUPPORT_DATA: string[] | null = null;
  static USER_ID = '';
  static DRIVE_URL = '';
  static PROFILE_ID: string | null = '';
  static APP_VERSION = '';
  /** Renews the ids before each record. */
  static UPDATE_CALLBACK: () => void = () => {};
}
