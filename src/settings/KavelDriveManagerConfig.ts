import { deployment } from './deployment';

/** Constants and shared state of the cloud drive. */
export class KavelDriveManagerConfig {
  static readonly NAME = 'KavelDriveManager';
  /** Milliseconds by which this clock runs ahead of the drive server's. */
  static serverTimeDiff = 0;
  static platform = 'mobi';
  static syncAfterLogin = true;
  /** The one notice that all steps of a synchronisation share. */
  static syncNotify: any = null;
  /** The most records that one pass downloads, and the size of one upload. */
  static readonly MAX_FILES = 50;
  static BASE_URL = deployment.servers.other.drive;
  static URL_HELP = `${deployment.sites.zelvo}/pomoc/dysk`;
  static URL_MORE_INFO = `${deployment.sites.zelvo}/dysk`;
}
