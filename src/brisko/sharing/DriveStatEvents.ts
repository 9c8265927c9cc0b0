/** What is counted of documents on the drive. */
export class DriveStatEvents {
  static readonly DOCUMENT_PREVIEW = 'brisko_drive_document_preview';
  static readonly DOCUMENT_DOWNLOAD = 'brisko_drive_document_download';
  /** A document of a company is written in the profile of another taxpayer. */
  static readonly SWITCH_PROFILE = 'brisko_drive_switch_profile';
}
