import { safeParseInt } from '#util/conversions';
import type { DBFormDef } from './DBFormDef';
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

  /** The place for attachments of a definition. */
  static ofForm({ id, title, max_attachments, send_internet }: DBFormDef): DBFormDefAttachment {
    return new DBFormDefAttachment(id, title, safeParseInt(max_attachments), send_internet);
  }
}
