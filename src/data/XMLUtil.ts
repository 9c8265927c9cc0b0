import { FaultVO } from '#lib/FaultVO';
import { RecordTree } from '#util/RecordTree';
import { type XMLNode, XMLReader } from '#util/XMLReader';

/** Reads and writes typed records as XML. Who reads no XML text takes `RecordTree`: the first page does without a parser. */
export class XMLUtil extends RecordTree {
  /** Parses XML text and hands the tree, or the fault, to the callback at once. */
  static deserializeXML(
    text: string,
    onResult?: ((tree: XMLNode) => void) | null,
    onFault?: ((fault: FaultVO) => void) | null,
    strict = true,
  ): void {
    let tree: XMLNode;
    try {
      tree = XMLReader.read(text, strict);
      if (!Object.keys(tree).length) throw new Error();
    } catch (error) {
      const fault = new FaultVO(1, (error as Error).message || 'Niepoprawne dane XML', error);
      if (onFault) onFault(fault);
      else console.error('XML ERROR:', fault);
      return;
    }
    if (onResult) onResult(tree);
    else console.log('XML RESULT:', tree);
  }
}
