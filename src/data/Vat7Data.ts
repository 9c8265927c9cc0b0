import { BindableObject } from './BindableObject';

/** VAT-7 data of a document, in the members that it is given. */
export class Vat7Data extends BindableObject {
  constructor() {
    super();
    this._xmlType = 'com.kavel.data.Vat7Data';
  }
}
