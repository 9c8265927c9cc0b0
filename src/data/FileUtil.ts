import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { MD5Util } from '#util/MD5Util';

const EXTENSIONS = new Map([
  ['image/jpeg', 'jpg'],
  ['image/png', 'png'],
  ['image/gif', 'gif'],
  ['image/bmp', 'bmp'],
  ['image/tiff', 'tiff'],
  ['application/pdf', 'pdf'],
  ['text/plain', 'txt'],
  ['text/xml', 'xml'],
  ['application/json', 'json'],
  ['application/xml', 'xml'],
  ['application/zip', 'zip'],
]);

/** What import, attachments, drive and downloads need to know of files. */
export class FileUtil {
  /** What follows the last point of a name, the whole name without one. */
  static getExtension(name: string): string {
    return name.slice(name.lastIndexOf('.') + 1);
  }

  /** The extension, with its point, of files of that type. */
  static getExtensionFromMimeType(type: string): string | null {
    const extension = EXTENSIONS.get(type.toLowerCase());
    if (extension) return `.${extension}`;
    console.warn(`FileUtil.getExtensionFromMimeType: Unkonwn MIME type: ${type}`);
    return null;
  }

  static getKB(bytes: number): number {
    return Math.round(bytes / 1024);
  }

  static getMB(bytes: number): number {
    return Math.round(FileUtil.getKB(bytes) / 1024);
  }

  /** The bytes that a Base64 text stands for, its padding among them. */
  static getBase64Size(text: string): number {
    return text.length * 0.75;
  }

  static isImage(type: string | null | undefined): boolean {
    return !!type?.includes('image');
  }

  static isPDF(type: string | null | undefined): boolean {
    return !!type?.includes('pdf');
  }

  /** Hands the callback a text that changes when the file does. */
  static getFileHash(file: File, callback: (hash: string) => void): void {
    callback(MD5Util.getMD5(`${file.name}${file.size}${file.lastModified}`)!);
  }

  /** What people call a file of that type. */
  static getFileType(type: string | null | undefined): string {
    if (!type) return 'plik';
    if (FileUtil.isImage(type)) return 'obraz';
    return FileUtil.isPDF(type) ? 'PDF' : 'dokument';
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

  /** Reads a file as a data address, with `bare` as Base64 alone. */
  static blobToBase64(blob: Blob, bare = false): Promise<string> {
    return new Promise((resolve, reject) => {
      const reader = new FileReader();
      reader.onload = () => {
        const address = String(reader.result);
        resolve(bare ? address.slice(address.indexOf(',') + 1) : address);
      };
      reader.onerror = () => reject(reader.error);
      reader.readAsDataURL(blob);
    });
  }

  /** The type in a content-type header, without its parameters. */
  static getMimeTypeFromContentType(contentType: string): string {
    return contentType.split(';')[0];
  }
}
