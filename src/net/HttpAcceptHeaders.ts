/** Kinds of answer that a request may ask for. */
export class HttpAcceptHeaders {
  static readonly JSON = 'application/json';
}
