import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';

/** What import, attachments, drive and downloads need to know of files. */
export class FileUtil {
  static getKB(bytes: number): number {
    return Math.round(bytes / 1024);
  }

  static getMB(bytes: number): number {
    return Math.round(FileUtil.getKB(bytes) / 1024);
  }

  static getFileIcon(_type?: unknown): string {
    return Icons.DOCUMENT;
  }

  /** A size as people read it, followed by the count of bytes unless `withBytes` is off. */
  static getFormattedSize(bytes: number, withBytes = true): string {
    const size = FileUtil.getKB(bytes) > 1024 ? `${FileUtil.getMB(bytes)} MB` : `${FileUtil.getKB(bytes)} kB`;
    return withBytes ? `${size} (${bytes} bajtów)` : size;
  }

  /** The extensions that the import takes, as a file chooser expects them. */
  static getAllowedXMLExtensions(): string {
    if (Config.isBrisko()) return '.xml,.briskoxml,.zelvo';
    return Config.isZelvo() ? '.xml,.zelvo' : '.xml';
  }
}
