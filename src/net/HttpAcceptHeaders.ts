/** Kinds of answer that a request may ask for. */
export class HttpAcceptHeaders {
  static readonly ALL = '*/*';
  static readonly JSON = 'application/json';
  static readonly XML = 'application/xml';
  static readonly TEXT = 'text/plain';
  static readonly FORM_DATA = 'multipart/form-data';
}
