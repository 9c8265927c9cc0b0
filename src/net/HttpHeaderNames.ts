/** Names of the headers that the application sets. */
export class HttpHeaderNames {
  static readonly ACCEPT = 'Accept';
  static readonly CONTENT_TYPE = 'Content-Type';
  static readonly AUTHORIZATION = 'Authorization';
  static readonly X_REQUEST_ID = 'X-REQUEST-ID';
  static readonly X_APP = 'X-APP';
}
