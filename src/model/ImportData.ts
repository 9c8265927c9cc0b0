import { BindableObject } from '#data/BindableObject';
import type { DBProfile } from '#data/DBProfile';

/** The content of a form file: profiles with their documents. */
export class ImportData extends BindableObject {
  static readonly TYPE = 'com.kavel.importer.ImportData';

  Profiles: DBProfile[] = [];

  constructor() {
    super();
    this._xmlType = ImportData.TYPE;
  }
}
