/** What was done, as events tell it in their action name. */
export class StatActionNames {
  /**
   * Stats.trackActionEvent sends such a value under action_name. Values are masked but not cut to
   * a length, unlike the names of events and parameters.
   */
  static readonly PRINT = 'print';
  static readonly ZELVO_GENERATE = 'zelvo_generate';
  static readonly FAKTURY_ONLINE = 'faktury_online';
  static readonly LOTWEN = 'lotwen';
  static readonly PRADMO = 'pradmo';
  static readonly KSEF = 'ksef';
  static readonly PREVIEW = 'preview';
  static readonly CANCEL = 'cancel';
  static readonly CHANGE = 'change';
  /**
   * Written with a hyphen, where the other values of several words have underscores. Reports that
   * match on the text depend on the exact spelling.
   */
  static readonly ASK_LATER = 'ask-later';
  static readonly EDEKL_SEND = 'edekl_send';
  static readonly SAVE_EDEKL_XML = 'save_edekl_xml';
  static readonly SAVE_PDF = 'save_pdf';
  static readonly SAVE_XML = 'save_xml';
  static readonly MAIL_SEND_PDF = 'mail_send_pdf';
  static readonly MAIL_SEND_XML = 'mail_send_xml';
  static readonly SEND = 'send';
  static readonly SHOW = 'show';
  static readonly ASSIGN = 'assign';
}
