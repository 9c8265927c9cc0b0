/** Kinds of messages; the value becomes a style class of the box or notice. */
export class MessageStyle {
  static readonly STYLE_MESSAGE = 'message';
  static readonly STYLE_INFO = 'info';
  static readonly STYLE_WARNING = 'warning';
  static readonly STYLE_ERROR = 'error';
}
