import { deployment } from './deployment';

/** Constants and shared state of the cloud drive. */
export class KavelDriveManagerConfig {
  /** Milliseconds by which this clock runs ahead of the drive server's. */
  static serverTimeDiff = 0;
  static platform = 'mobi';
  static BASE_URL = deployment.servers.other.drive;
  static URL_HELP = `${deployment.sites.zelvo}/pomoc/dysk`;
  static URL_MORE_INFO = `${deployment.sites.zelvo}/dysk`;
}
