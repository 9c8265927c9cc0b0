/** What a drive that keeps profiles offers; the application for yearly returns keeps documents alone there. */
export class DriveFeaturesConfig {
  static PROFILE_COMPANY_REQUIRED = false;
  static ALLOW_ADD_PROFILE_WITHOUT_COMPANY = true;
  /** Files other than forms may be added to profiles. */
  static FILE_ADDING_ENABLED = false;
  static SHARE_ENABLED = false;
  static SHARE_PERMISSIONS_ENABLED = false;
  static ATTACHMENTS_ENABLED = false;
  static ECLIENT_ENABLED = false;
  static INBOX_ENABLED = false;
  static SERVER_XML_PRINT = false;
  static profileFormsLimitCount = 1000;
}
