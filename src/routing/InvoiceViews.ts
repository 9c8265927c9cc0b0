/** The pages of the invoicing service. */
export class InvoiceViews {
  static readonly HOME = '';
  static readonly MOJE_FAKTURY = 'faktury';
  static readonly FAKTURY_KONTRAHENCI = 'kontrahenci';
  static readonly INVOICE_EDITOR = 'invoice-editor';
  static readonly JPK = 'jpk';
  static readonly MOJE_FORMULARZE = 'moje-formularze';
  static readonly JPK_EDITOR = 'jpk-editor';
  static readonly KOSZTY = 'koszty';
  static readonly COST_EDITOR = 'cost-editor';
  static readonly MOJE_DOKUMENTY = 'dokumenty';
  static readonly MESSAGES = 'wiadomosci';
  static readonly SETTINGS_INVOICE_COMMON = 'ustawienia';
  static readonly SETTINGS_PROFILE = 'ustawienia-profilu';
  static readonly SETTINGS_PRODUCT = 'produkty';
  static readonly SETTINGS_NUMERATION = 'serie-numeracji';
  static readonly KSEF = 'ksef';
  static readonly DEBUG = 'debug';
}
