import type { DBAttachment } from '#data/DBAttachment';
import { DBObject } from '#data/DBObject';
import { bytesToBase64 } from '#util/conversions';

/** A file that is attached to a document, as a form file carries it. */
export class DBFile extends DBObject {
  static readonly TYPE = 'com.kavel.data.DBFile';

  /** The content as Base64. */
  data = '';
  ext = '';
  mimetype: string | null = null;
  /** The document that the file belongs to. */
  item_uuid = '';

  constructor() {
    super();
    this._xmlType = DBFile.TYPE;
    this._deserializeTypes.data = 'flash.utils.ByteArray';
    this._serializeProps.push('data');
  }

  /** The entry of a document's attachment. */
  static of(attachment: DBAttachment, content: ArrayBuffer, formId: string): DBFile {
    const file = new DBFile();
    file.assignFields(attachment, ['id', 'ext', 'title', 'mimetype', 'meta_header']);
    file.data = bytesToBase64(new Uint8Array(content));
    file.item_uuid = formId;
    return file;
  }
}
