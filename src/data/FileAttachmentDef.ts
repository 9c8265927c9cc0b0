import { BindableObject } from './BindableObject';

/** A file kept with a document. */
export class FileAttachmentDef extends BindableObject {
  title = '';
  /** The file's reference. */
  file = '';

  constructor() {
    super();
    this._xmlType = 'com.kavel.data.FileAttachmentDef';
  }
}
