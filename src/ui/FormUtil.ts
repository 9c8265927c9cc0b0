import { SimpleCollection } from '#data/SimpleCollection';
import type { FormErrorVO } from '#fields/FormErrorVO';
import { Config } from '#settings/Config';
import { BrowserUtil } from '#util/BrowserUtil';

/** An entry of a choice; the empty one has the index 0. */
export interface Option {
  value: any;
  label: string;
  index: number;
}

/** The errors of a form by field name; the first one of each field is shown. */
export type FormErrors = Record<string, Partial<FormErrorVO>[]>;

/** What the inputs and forms share: options, errors, labels, printing. */
export class FormUtil {
  /** A list of options as a collection; a collection stays itself. */
  static getCollectionFromOptions(options: SimpleCollection | Option[]): SimpleCollection {
    if (options instanceof SimpleCollection) return options;
    return Object.assign(new SimpleCollection(), {
      source: options,
      dataField: 'value',
      labelField: 'label',
      searchField: 'label',
      searchLabelField: 'label',
      searchListLabelField: 'label',
      searchTitle: 'Wyszukaj...',
    });
  }

  /** Prints a PDF document, or opens it where the browser cannot print one by itself; throws when its window is refused. */
  static printForm(pdf: BlobPart): void {
    const address = URL.createObjectURL(new Blob([pdf], { type: 'application/pdf' }));
    const { BROWSER_CHROME, BROWSER_EDGE, BROWSER_OPERA } = BrowserUtil;
    if ((BROWSER_CHROME || BROWSER_EDGE || BROWSER_OPERA) && !Config.IS_IOS) printAddress(address);
    else if (!window.open(address, '_blank')) throw new Error('FormUtil.printForm: window refused');
  }
}

/** From a hidden frame; it stays until the next printing, as nothing tells when a document has gone to the printer. */
function printAddress(address: string): void {
  document.getElementById('printFrame')?.remove();
  const frame = Object.assign(document.createElement('iframe'), { id: 'printFrame', src: address });
  frame.style.display = 'none';
  frame.onload = () => frame.contentWindow?.print();
  document.body.append(frame);
}
