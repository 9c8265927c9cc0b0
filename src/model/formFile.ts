import { XMLUtil } from '#data/XMLUtil';
import type { XMLTree } from '#util/XMLWriter';
import { ImportData } from './ImportData';

/** The text of a form file, given the typed tree of its content. */
export function printFormFile(content: XMLTree): string {
  return XMLUtil.printXML(XMLUtil.buildXML(content, 'data'));
}

/** The content of a form file, none when the document is something else. What is no XML throws a fault. */
export function readFormFile(text: string): ImportData {
  const content = new ImportData();
  XMLUtil.deserializeXML(
    text,
    ({ data }) => data && XMLUtil.normalizeResult(data, content),
    (fault) => {
      throw fault;
    },
  );
  if (!Array.isArray(content.Profiles)) content.Profiles = [];
  return content;
}
