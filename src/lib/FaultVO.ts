import { T } from '#texts/T';
import { JSONUtil } from '#util/JSONUtil';

/** How browsers say that they could not fetch a part of the application. */
const NOT_FETCHED = /dynamically imported module|importing a module script failed/i;

/** The one error value: what failed, in words for the user, and whether to show it at all. */
export class FaultVO {
  /** The user or the program cancelled; never shown. */
  static readonly STATUS_CANCELLED = 100;
  /** The user cancelled the password prompt of encrypted drive data. */
  static readonly STATUS_DECRYPT_CANCELLED = 109;
  static readonly STATUS_BAD_REQUEST = 400;
  /** A failure found on the device. */
  static readonly STATUS_INTERNAL_CLIENT_ERROR = 400;
  static readonly STATUS_UNAUTHORIZED = 401;
  static readonly STATUS_FORBIDDEN = 403;
  static readonly STATUS_NOT_FOUND = 404;
  static readonly STATUS_NOT_ALLOWED = 405;
  /** An answer that could not be read. */
  static readonly STATUS_NOT_ACCEPTABLE = 406;
  static readonly STATUS_REQUEST_TIMEOUT = 408;
  /** A part of the application comes with a new page alone. */
  static readonly STATUS_GONE = 410;
  static readonly STATUS_TOO_MANY_REQUESTS = 429;
  static readonly STATUS_INTERNAL_SERVER_ERROR = 500;
  static readonly STATUS_SERVICE_UNAVAILABLE = 503;

  status: number;
  errorMessage: string;
  /** The cause: a server's answer, a program error, the item that failed. */
  data: any;
  showError: boolean;

  /** A fault without a message takes the usual one of its status. */
  constructor(status = 0, errorMessage = '', data: any = null, showError = true) {
    this.status = status;
    this.errorMessage = errorMessage || T.ta(`fault${status}`) || '';
    this.data = data;
    this.showError = showError;
  }

  get message(): string {
    return this.errorMessage;
  }

  /** Status, message and, unless told otherwise, the data in one line. */
  getInfo(includeData = true): string {
    const info = `${this.status}, ${this.errorMessage}`;
    return includeData && this.data ? `${info}, ${JSONUtil.safeStringify(this.data)}` : info;
  }

  toString(): string {
    return this.getInfo(false);
  }

  /** The fault that a thrown value stands for, or null when it is neither a fault nor a program error. */
  static parseError(value: unknown): FaultVO | null {
    if (value instanceof FaultVO) return value;
    if (!(value instanceof Error)) return null;
    if (NOT_FETCHED.test(value.message)) return new FaultVO(FaultVO.STATUS_SERVICE_UNAVAILABLE, '', value);
    const { status = FaultVO.STATUS_INTERNAL_CLIENT_ERROR } = value as { status?: number };
    return new FaultVO(status, value.message, value);
  }
}
