import { CryptoUtil } from '#data/CryptoUtil';
import { XMLUtil } from '#data/XMLUtil';
import { DBForm } from '#model/DBForm';
import { CompressUtil } from '#util/CompressUtil';

/** Receipts as the gateway sent them, which would not read as XML. */
const RAW_RECEIPT = /<pfrResult[^}]*pfrResult>/g;

/** The bytes in which a text travels, enciphered when there is a key. */
export function packText(text: string, key: string | null): Uint8Array {
  const content = CompressUtil.deflateRaw(text);
  return key ? CryptoUtil.encryptBytes(content, key) : content;
}

/** The text of a record, none when these are no such bytes or the key is another one. */
export function unpackText(content: Uint8Array, key: string | null): string | null {
  try {
    const text = CompressUtil.inflateRaw(key ? CryptoUtil.decryptBytes(content, key) : content);
    return text.includes('<data ') ? text : null;
  } catch {
    return null;
  }
}

export function writeForm(form: DBForm): string {
  return XMLUtil.printXML(XMLUtil.buildXML(form.serializeToXML(), 'data'));
}

/** The document of a text, none when it is damaged. */
export function readForm(text: string): DBForm | null {
  let form: DBForm | null = null;
  const take = ({ data }: any) => {
    if (data) form = XMLUtil.normalizeResult(data, new DBForm());
  };
  const fail = (fault: unknown) => console.warn('readForm', fault);
  try {
    XMLUtil.deserializeXML(text.replace(RAW_RECEIPT, ''), take, fail, false);
  } catch (error) {
    fail(error);
  }
  return form;
}
