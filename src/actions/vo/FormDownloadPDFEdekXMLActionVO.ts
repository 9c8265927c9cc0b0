import { ActionVO } from '../ActionVO';

/** Saves an e-declaration, given as XML, as a PDF file. */
export class FormDownloadPDFEdekXMLActionVO extends ActionVO {
  declare readonly type: 'FormDownloadPDFEdekXMLActionVO';
  edekXML?: string;
  title?: string;
  resultFunction?: ((result: any) => void) | null;
}
