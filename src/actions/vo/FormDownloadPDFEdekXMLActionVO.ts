import { ActionVO } from '../ActionVO';

/** Saves an e-declaration, given as XML, as a PDF file. */
export class FormDownloadPDFEdekXMLActionVO extends ActionVO {
  edekXML?: string;
  title?: string;
  resultFunction?: ((result: any) => void) | null;
}
