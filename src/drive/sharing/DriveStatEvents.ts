/** What is counted of documents on the drive. */
export class DriveStatEvents {
  static readonly DOCUMENT_PREVIEW = 'brisko_drive_document_preview';
  static readonly DOCUMENT_DOWNLOAD = 'brisko_drive_document_download';
}
