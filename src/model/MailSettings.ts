import { BindableObject } from '#data/BindableObject';
import type { DBForm } from './DBForm';

/** What a dialog needs to know to send something by mail. */
export class MailSettings extends BindableObject {
  /** The user's own address. */
  mail = '';
  mailConfirm = '';
  senderTitle = '';
  senderMail = '';
  receiverMail = '';
  receiverMailConfirm = '';
  /** The user's remarks. */
  body = '';
  title = '';
  /** Where the program for the computer can be downloaded. */
  url2Desktop = '';
  /** Consents. */
  marketing = false;
  service = false;
  all = false;
  /** The mail goes to the service, on request with the application's data. */
  _service = false;
  _serviceData = false;

  constructor(public form: DBForm | null = null) {
    super();
  }
}
