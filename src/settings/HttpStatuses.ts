/** Statuses that requests and drive clients tell apart. */
export class HttpStatuses {
  static readonly OK = 200;
  static readonly CLIENT_ERROR = 400;
  static readonly UNAUTHORIZED = 401;
  static readonly HTTP_FORBIDDEN = 403;
  static readonly NOT_FOUND = 404;
  /** An answer that should have been JSON and was not. */
  static readonly NOT_ACCEPTABLE = 406;
  static readonly REQUEST_TIMEOUT = 408;
  static readonly CONFLICT = 409;
  /** A failure of the transfer or of handling the answer. */
  static readonly IM_A_TEAPOT = 418;
  static readonly LOCKED = 423;
  static readonly UNAVAILABLE_LEGAL = 451;
  static readonly INTERNAL_SERVER_ERROR = 500;
  /** Also a connection that gave no answer at all. */
  static readonly SERVICE_UNAVAILABLE = 503;
  static readonly GATEWAY_TIMEOUT = 504;
}
