import { DBObject } from './DBObject';

/** A file kept in a taxpayer's profile beside the forms. */
export class DBDocument extends DBObject {
  static readonly TYPE = 'com.kavel.data.DBDocument';

  /** The content. */
  blob = '';
  filename = '';
  ext = '';
  mimetype = '';
  document_date = '';
  total_amount = Number.NaN;

  constructor() {
    super();
    this._xmlType = DBDocument.TYPE;
    this._serializeJSONOmit.push('total_amount_format_zero');
  }
}
