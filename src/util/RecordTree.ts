import { ObjectUtil } from './ObjectUtil';
import type { XMLContent } from './XMLReader';
import { type XMLDocument, type XMLTree, XMLWriter } from './XMLWriter';

/** A class that a reader makes without arguments and fills afterwards. */
export type RecordClass = new () => any;

const LIST = 'Array';
const COLLECTION = 'mx.collections.ArrayCollection';

const REFUSED =
  /^(__proto__|constructor|prototype|_(xmlType|xmlNode|serialize.*|deserialize.*|cdataFields|batchUpdate|listeners|notifyChange.*))$/;

/** Turns typed records into trees of plain maps, trees into records and XML text, and knows the class of each type name. */
export class RecordTree {
  /** The record classes by type name, filled at start. */
  static readonly DATA_TYPES: Record<string, RecordClass> = Object.create(null);

  static readonly SIMPLE_DATA_TYPES = ['String', 'int', 'Date', 'DateUTC', 'Number', 'Boolean', 'flash.utils.ByteArray'];

  /** The collection class. */
  static COLLECTION_GENERATOR: RecordClass | null = null;

  static init(collectionClass: RecordClass | null): void {
    RecordTree.COLLECTION_GENERATOR = collectionClass;
  }

  static get state() {
    return { DATA_TYPES: RecordTree.DATA_TYPES, SIMPLE_DATA_TYPES: RecordTree.SIMPLE_DATA_TYPES };
  }

  static isSimpleType(type: string): boolean {
    return RecordTree.SIMPLE_DATA_TYPES.includes(type);
  }

  static _parseSimpleType(text: unknown, type: string): any {
    return ObjectUtil.parseSimpleType(text, type);
  }

  /**
   * Whether outside data may set a member: not what every object inherits, not a record's operations and not the settings
   * by which it is written.
   */
  static isDataMember(target: object, name: string): boolean {
    if (REFUSED.test(name)) return false;
    if (Object.hasOwn(target, name)) return typeof (target as any)[name] !== 'function';
    if (!(name in target)) return true;
    for (let level = Object.getPrototypeOf(target); level; level = Object.getPrototypeOf(level)) {
      const member = Object.getOwnPropertyDescriptor(level, name);
      if (member) return typeof member.value !== 'function';
    }
    return true;
  }

  /** An empty record of the class that an element names, or a plain map. */
  static createResultItem(node: XMLContent): any {
    const type = typeOf(node);
    if (type === COLLECTION && RecordTree.COLLECTION_GENERATOR) return new RecordTree.COLLECTION_GENERATOR();
    const RegisteredClass = RecordTree.DATA_TYPES[type ?? ''];
    if (RegisteredClass) return new RegisteredClass();
    return type === LIST || type === COLLECTION ? [] : {};
  }

  /** Fills a record, a list or a map from an element's children; without one it makes what the element names. */
  static normalizeResult(node: XMLContent, target?: any): any {
    const result = target ?? RecordTree.createResultItem(node);
    if (typeof node === 'string') return result;
    const names = Object.keys(node).filter((name) => name !== '$' && name !== '_');
    if (isListLike(result)) {
      for (const name of inItemOrder(names)) {
        for (const item of [node[name]].flat()) result.push(readChild(name, item, true));
      }
      return result;
    }
    for (const name of names) {
      const child = node[name];
      const declared = result._deserializeTypes?.[name] === 'DateUTC' ? 'DateUTC' : undefined;
      const read = (item: XMLContent) => readChild(name, item, false, declared);
      setMember(result, name, () => (Array.isArray(child) ? child.map(read) : read(child)));
    }
    return result;
  }

  /** The document whose root element is made from a tree. */
  static buildXML(tree: XMLTree, root = 'data'): XMLDocument {
    const document = { root, tree };
    const invalid = XMLWriter.findInvalidName(document);
    // The tree itself is somebody's tax return and stays out of the log.
    if (invalid !== undefined) console.error('XMLUtil.buildXML', 'Błąd walidacji XML', invalid);
    return document;
  }

  /** A document's text, each element on a line of its own. */
  static printXML(document: XMLDocument): string {
    return XMLWriter.print(document);
  }

  /** A document's text on one line. */
  static printXMLSimple(document: XMLDocument): string {
    return XMLWriter.print(document, false);
  }

  /** The record, list, map or simple value that a typed tree stands for; a record is read into the target if there is one. */
  static deserializeXMLObject(value: any, target?: any): any {
    if (!isPlainMap(value)) return value;
    const type: string = value['@type'] ?? '';
    const RegisteredClass = RecordTree.DATA_TYPES[type];
    const text = Object.hasOwn(value, '#text') ? value['#text'] : value['#cdata'];
    if (!RegisteredClass && (text !== undefined || RecordTree.isSimpleType(type))) {
      // A missing number stays missing instead of becoming not-a-number.
      return text === null || text === undefined ? null : ObjectUtil.parseSimpleType(text, type);
    }
    const names = Object.keys(value).filter((name) => name !== '@type');
    if (type === LIST || type === COLLECTION) {
      const items = inItemOrder(names).map((name) => RecordTree.deserializeXMLObject(value[name]));
      const collection = target?._xmlNode ? target : RegisteredClass && new RegisteredClass();
      if (!collection?._xmlNode) return items;
      collection[collection._xmlNode] = items;
      return collection;
    }
    const fits = typeof target === 'object' && target && !isListLike(target);
    const result = fits ? target : RegisteredClass ? new RegisteredClass() : {};
    for (const name of names) {
      setMember(result, name, () => RecordTree.deserializeXMLObject(value[name], result[name]));
    }
    return result;
  }

  /** A deep copy of a record; without ids its own and those of the records directly in it are new. */
  static cloneObject<T extends SerializableRecord>(record: T, dropId = true): T {
    const tree = record.serializeToXML(dropId ? ['id'] : [], null, null, false, false, true);
    return RecordTree.deserializeXMLObject(tree, new (record.constructor as RecordClass)());
  }
}

interface SerializableRecord {
  serializeToXML(omit: string[], cdata: null, names: null, namesOnly: boolean, emptyValues: boolean, passOmit: boolean): XMLTree;
}

function readChild(name: string, child: XMLContent, isItem = false, declaredType?: string): any {
  const type = declaredType ?? typeOf(child);
  const text = typeof child === 'string' ? child : child._;
  if (type && RecordTree.isSimpleType(type)) return ObjectUtil.parseSimpleType(text ?? '', type);
  if (typeof child === 'string' || !(child.$ || isItem)) return child;
  if (child.$?.format === 'custom') {
    console.error(
      'XMLUtil.normalizeResult',
      `Błąd odczytu pola: ${name} - format pola 'custom' (base64) nie jest obsługiwany w wersji online.`,
    );
  }
  return RecordTree.normalizeResult(child);
}

function typeOf(node: XMLContent): string | undefined {
  return typeof node === 'string' ? undefined : node.$?.type;
}

function setMember(target: any, name: string, read: () => unknown): void {
  try {
    if (!RecordTree.isDataMember(target, name)) throw new Error('No data member');
    const value = read();
    // What has no value is written as an empty text: it fills no member that a new record has unset.
    if (value !== '' || (target[name] ?? null) !== null || !(name in target)) target[name] = value;
  } catch (error) {
    console.warn('Invalid property: ', name, target, error);
  }
}

/** Items are written in the order of their names as text (item0, item1, item10, item2); their numbers tell the true one. */
function inItemOrder(names: string[]): string[] {
  const position = (name: string) => Number(/^item(\d+)$/.exec(name)?.[1] ?? Number.NaN);
  return names.some((name) => Number.isNaN(position(name))) ? names : names.sort((a, b) => position(a) - position(b));
}

function isListLike(value: any): boolean {
  return Array.isArray(value) || Boolean(value._xmlNode);
}

function isPlainMap(value: unknown): value is XMLTree {
  if (typeof value !== 'object' || !value) return false;
  const prototype = Object.getPrototypeOf(value);
  return prototype === null || prototype === Object.prototype;
}
