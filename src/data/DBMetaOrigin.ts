import { Config } from '#settings/Config';
import { BindableObject } from './BindableObject';

/** Where a document came from, in the members that its source gives. */
export class DBMetaOrigin extends BindableObject {
  constructor() {
    super();
    this._xmlType = 'com.kavel.data.DBMetaOrigin';
    if (Config.IS_TESTING) {
      this._serializeXMLOmit.push('fileModDate');
      this._serializeJSONOmit.push('fileModDate');
    }
  }
}
