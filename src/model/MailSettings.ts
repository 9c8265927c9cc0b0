import { BindableObject } from '#data/BindableObject';
import type { DBForm } from './DBForm';

/** What a dialog needs to know to send something by mail. */
export class MailSettings extends BindableObject {
  /** The user's own address. */
  mail = '';
  mailConfirm = '';
  receiverMail = '';
  receiverMailConfirm = '';
  /** The user's remarks. */
  body = '';
  /** Consents. */
  marketing = false;
  service = false;
  all = false;
  _serviceData = false;

  constructor(public form: DBForm | null = null) {
    super();
  }
}
