/** The pages of the invoicing service. */
export class InvoiceViews {
  static readonly INVOICE_EDITOR = 'invoice-editor';
  static readonly JPK = 'jpk';
}
