import { BrowserUtil } from '#util/BrowserUtil';
import { CompressUtil } from '#util/CompressUtil';
import { RecordTree } from '#util/RecordTree';
import { contentOf } from './contentOf';
import { DBObject } from './DBObject';
import { LocalDataServiceConfig } from './LocalDataServiceConfig';

const { HEADER_SEPARATOR } = LocalDataServiceConfig;
const BASE64_MARK = 'B64:';

/** The text under which an item is stored: its header and its data, compressed apart so that lists read headers alone. */
export class StoredValue {
  static write(item: DBObject): string {
    const texts = [1, 2].map((part) => JSON.stringify(item.serializeToLocalStorage(part)));
    // Compressed bytes may happen to hold the separator: blanks change them and not what they say.
    for (let blanks = ''; ; blanks += ' ') {
      const parts = texts.map((text) => CompressUtil.deflateString(text + blanks));
      const value = parts.join(HEADER_SEPARATOR);
      if (value.split(HEADER_SEPARATOR).some((part, index) => part !== parts[index])) continue;
      return BrowserUtil.isEdgeOrIE() ? BASE64_MARK + btoa(value) : value;
    }
  }

  /** A new item with its header members alone; a value that cannot be read throws. */
  static readHeader(value: string): DBObject {
    const item = RecordTree.deserializeXMLObject(readTree(partsOf(value)[0]));
    if (!(item instanceof DBObject)) throw new Error('No stored item');
    item.isHeaderOnly = true;
    return item;
  }

  /** Fills an item with all that is stored. A value that cannot be read throws and changes nothing. */
  static readData(value: string, item: DBObject): void {
    const [header, data] = partsOf(value).map(readTree);
    const stored = RecordTree.deserializeXMLObject({ ...header, ...data });
    if (!(stored instanceof DBObject)) throw new Error('No stored item');
    const names = Object.keys(stored).filter((name) => !name.startsWith('_'));
    item.assignFields(stored, [...names, ...stored._serializeProps]);
    item.isHeaderOnly = false;
  }

  /** A whole item; none when it cannot be read. */
  static read(value: string): DBObject | null {
    try {
      const item = StoredValue.readHeader(value);
      StoredValue.readData(value, item);
      return item;
    } catch {
      return null;
    }
  }

  /** What a stored item says; nothing when it cannot be read. */
  static readContent(value: string): string {
    try {
      const [{ title }, data] = partsOf(value).map(readTree);
      return contentOf({ title, ...data });
    } catch {
      return '';
    }
  }

  /** How often the stored item has been saved; 0 when there is none or it cannot be read. */
  static readVersion(value: string | null): number {
    try {
      return (value && Number(readTree(partsOf(value)[1]).version['#text'])) || 0;
    } catch {
      return 0;
    }
  }
}

function partsOf(value: string): string[] {
  const text = value.startsWith(BASE64_MARK) ? atob(value.slice(BASE64_MARK.length)) : value;
  const [header, data = ''] = text.split(HEADER_SEPARATOR);
  return [header, data];
}

function readTree(part: string): any {
  return JSON.parse(CompressUtil.inflateString(part));
}
