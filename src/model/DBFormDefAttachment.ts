import type { FormFields } from './FormFields';

/** A place for an attachment of a form. */
export class DBFormDefAttachment {
  constructor(
    /** The definition of the attachment. */
    public formId: string,
    public label: string,
    /** The most attachments of this kind that one form may hold, -1 for any number. */
    public max_attachments: number,
    public send_internet: string,
    /** The attachment's values, when it exists already. */
    public data: FormFields | null = null,
  ) {}
}
