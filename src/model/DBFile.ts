import type { DBAttachment } from '#data/DBAttachment';
import { DBObject } from '#data/DBObject';
import { bytesToBase64 } from '#util/conversions';

/** A file that is attached to a document, as a form file carries it. */
export class DBFile extends DBObject {
  static readonly TYPE = 'com.kavel.data.DBFile';

  /** The content as Base64. */
  data: string;
  ext: string;
  mimetype: string | null;
  /** The document that the file belongs to. */
  item_uuid: string;

  constructor(attachment: DBAttachment, content: ArrayBuffer, formId: string) {
    super();
    this._xmlType = DBFile.TYPE;
    this._deserializeTypes.data = 'flash.utils.ByteArray';
    this._serializeProps.push('data');
    this.data = bytesToBase64(new Uint8Array(content));
    this.id = attachment.id;
    this.ext = attachment.ext;
    this.title = attachment.title;
    this.mimetype = attachment.mimetype;
    this.meta_header = attachment.meta_header;
    this.item_uuid = formId;
  }
}
