import type { DBForm } from '#model/DBForm';
import { DBFormDef } from '#model/DBFormDef';
import { ZelvoService } from '#model/ZelvoService';

/** The PDF of a form file; the document tells of what kind it is. */
export function printPDF(xml: string, form: DBForm, symbol: string | null = null): Promise<ArrayBuffer> {
  const kind = DBFormDef.INVOICE_FORMS.includes(form.temp_formId!) ? 'invoice' : null;
  return ZelvoService.printPDF(xml, { symbol, kind });
}

/** The PDF of an e-declaration. */
export function printEdekPDF(edekXML: string): Promise<ArrayBuffer> {
  return ZelvoService.printPDF(edekXML, { isEdeklaracja: true });
}
