import { EventDispatcher } from '#event/EventDispatcher';
import { ClassUtil } from '#util/ClassUtil';
import { safeParseInt } from '#util/conversions';
import { MD5Util } from '#util/MD5Util';
import { ObjectUtil } from '#util/ObjectUtil';
import { type RecordClass, RecordTree } from '#util/RecordTree';
import { UIDUtil } from '#util/UIDUtil';
import type { XMLNode } from '#util/XMLReader';
import type { XMLTree } from '#util/XMLWriter';

/** What a member holds: the name of a simple type, "Object", "Array", or a record class. */
export type MemberKind = string | RecordClass;

/**
 * The base of every record. A record is made without arguments and filled afterwards; it is written as JSON, as a typed
 * tree and as XML, and read back from each.
 *
 * Members beginning with "_" are run-time state and never written; those declared here say how the class is written. A
 * constructor appends to them after its base's. Members are written to JSON in the order in which they were defined.
 */
export class BindableObject extends EventDispatcher {
  /** The serialised type name; without one the class name stands in. */
  _xmlType: string | null = null;
  /** The member whose value stands in the record's place in the typed tree. */
  _xmlNode: string | null = null;
  _deserializeTypes: Record<string, MemberKind> = {};
  _deserializeOmit: string[] = ['@type'];
  /** Members that are always written, typically computed ones. */
  _serializeProps: string[] = [];
  _serializeXMLOmit: string[] = [];
  _serializeEmptyValues = false;
  _serializeJSONOmit: string[] = [];
  /** The names that members have in the migrated JSON form. */
  _serializeMigrateFields: Record<string, string> | null = null;
  _cdataFields: string[] = [];
  _md5: string | null = null;
  _batchUpdate: Map<string, unknown> | null = null;

  /** Remembers the members, so that `notifyBatchChange` can tell what changed since. */
  startBatchChange(): void {
    this._batchUpdate = snapshot(this);
  }

  /** Announces every member that changed since `startBatchChange` and gives their names. */
  notifyBatchChange(): string[] {
    const before = this._batchUpdate ?? new Map<string, unknown>();
    const after = snapshot(this);
    const names = new Set([...before.keys(), ...after.keys()]);
    const changed = [...names].filter((name) => !ObjectUtil.isStrictEqual(before.get(name), after.get(name)));
    this._batchUpdate = null;
    for (const name of changed) if (!name.startsWith('_')) this.notifyChange(name);
    return changed;
  }

  /** The digest of the JSON form, kept from its first reading until it is written. */
  get md5(): string {
    return (this._md5 ||= this.computeMD5());
  }

  set md5(value: string | null) {
    if (this._md5 === value) return;
    this._md5 = value;
    this.notifyChange('md5');
  }

  private computeMD5(): string {
    let value: unknown;
    try {
      value = this.serializeToMD5();
      return MD5Util.getMD5(JSON.stringify(value))!;
    } catch (error) {
      console.warn(ClassUtil.getClassName(this), error, 'md5');
      console.warn('Invalid md5 json:', value);
      return UIDUtil.createUIDSimple();
    }
  }

  /** What the digest covers. */
  serializeToMD5(): unknown {
    return this.serialize();
  }

  /** The JSON form; `json` leaves out the members that it omits, `migrate` gives members their migrated names. */
  serialize(json = true, migrate = false): Record<string, any> {
    const out: Record<string, any> = { '@type': this._xmlType ?? ClassUtil.getClassName(this) };
    const names = Object.keys(this).filter((name) => {
      const value = (this as any)[name];
      return (
        this._isSerializedField(name) &&
        !(json && this._serializeJSONOmit.includes(name)) &&
        (this._serializeEmptyValues || !isEmpty(value))
      );
    });
    for (const name of new Set([...names, ...this._serializeProps])) this._serializeField(name, out, this, json, migrate);
    return out;
  }

  /** Whether a member takes part in writing and reading. */
  _isSerializedField(name: string): boolean {
    return !name.startsWith('_');
  }

  /** Writes one member of `source` into `out`. */
  _serializeField(name: string, out: Record<string, any>, source: any, json = true, migrate = false): void {
    const value = source[name];
    const outName = migrate && this.hasSerializeMigratedField(name) ? this._serializeMigrateFields![name] : name;
    out[outName] = this.serializeValue(value, json);
  }

  /** A list with each element in its JSON form. */
  serializeArray(list: readonly any[], json = true): any[] {
    return list.map((item) => this.serializeValue(item, json));
  }

  private serializeValue(value: any, json: boolean): any {
    if (typeof value?.serialize === 'function') return value.serialize(json);
    return Array.isArray(value) ? this.serializeArray(value, json) : value;
  }

  /** A copy with the same content; without ids its own and those of the records directly in it are new. */
  clone(dropId = false): this {
    return RecordTree.cloneObject(this, dropId);
  }

  /** Takes the listed members from another record, unset ones too. */
  assignFields(source: any, names: readonly string[]): void {
    for (const name of names) (this as any)[name] = source[name];
  }

  /** Takes over the attributes of a parsed XML element. */
  deserializeFromXML(element: XMLNode): void {
    for (const [name, value] of Object.entries(element.$ ?? {})) this.setMember(name, value, 'deserializeFromXML');
  }

  /** Fills the record from server JSON: declared members by their kinds, all others unchanged. */
  deserializeFromServer(data: any, extraNames: readonly string[] | null = null): void {
    const handled = Object.keys(this._deserializeTypes).filter((name) => {
      const value = data[name];
      return value !== null && value !== undefined && this.readDeclared(name, value);
    });
    const others = Object.keys(data).filter(
      (name) => name && !handled.includes(name) && !this._deserializeOmit.includes(name) && this._isSerializedField(name),
    );
    for (const name of [...(extraNames ?? []), ...others]) this.setMember(name, data[name], 'deserializeFromServer');
  }

  /** Reads a member of a declared simple type or record class; false for any other. */
  private readDeclared(name: string, value: unknown): boolean {
    const kind = this._deserializeTypes[name];
    const self = this as any;
    try {
      if (typeof kind === 'function') {
        self[name] ??= new kind();
        self[name].deserializeFromServer(value);
      } else if (RecordTree.isSimpleType(kind)) self[name] = ObjectUtil.parseSimpleType(value, kind);
      else return false;
    } catch (error) {
      console.error('BindableObject.deserializeFromServer, error: ', error, 'this[tprop]: ', name);
    }
    return true;
  }

  private setMember(name: string, value: unknown, operation: string, target: any = this): void {
    try {
      if (!RecordTree.isDataMember(target, name)) throw new Error('No data member');
      target[name] = value;
    } catch {
      console.warn(this, operation, 'invalid prop', name);
    }
  }

  /** Fills the record from its JSON form. */
  deserialize(data: any): void {
    for (const name of Object.keys(data)) if (name) this._deserializeProp(name, data, this);
  }

  /** Reads one member of `source` into `target`, which is this record or a plain map or list within it. */
  _deserializeProp(name: string, source: any, target: any): void {
    if (!this._isSerializedField(name) || !RecordTree.isDataMember(target, name)) {
      console.log(`DEBUG: Nieprawidłowe pole podczas deserializacji: ${name}`);
      return;
    }
    if (this._deserializeOmit.includes(name)) return;
    const value = source[name];
    const kind = this._deserializeTypes[name];
    if (typeof kind === 'string' && RecordTree.isSimpleType(kind)) {
      this.setMember(name, ObjectUtil.parseSimpleType(value, kind), 'deserialize', target);
    } else if (typeof value !== 'object' || !value || value instanceof Date) {
      this.setMember(name, value, 'deserialize', target);
    } else {
      this.deserializeInto(name, value, target);
    }
  }

  /** Reads a map or list into the value that the member holds; a plain list is always a new one, without old items. */
  private deserializeInto(name: string, value: object, target: any): void {
    let held = target[name];
    if (!isRecord(held) && (Array.isArray(value) || !isMap(held))) {
      held = this._deserializeCreateObject(name, value);
      if (!held) return;
      this.setMember(name, held, 'deserialize', target);
    }
    if (isRecord(held)) held.deserialize(value);
    else for (const member of Object.keys(value)) this._deserializeProp(member, value, held);
  }

  /** An empty object to read a member's value into, by its declared kind or its "@type". */
  _deserializeCreateObject(name: string, value: any): any {
    const kind = this._deserializeTypes[name];
    if (kind === 'Object') return {};
    if (kind === 'Array') return [];
    const MemberClass = typeof kind === 'function' ? kind : RecordTree.DATA_TYPES[value['@type']];
    if (!MemberClass) return Array.isArray(value) ? [] : {};
    try {
      return new MemberClass();
    } catch (error) {
      console.error(this, '_deserializeCreateObject', value, name, error, (error as Error).stack);
      return null;
    }
  }

  /** Whether the record is written when another record holds it. */
  canSerializeToXML(): boolean {
    return true;
  }

  /**
   * The typed tree. Each list that is given takes the place of the class's own: members to leave out, members written as
   * CDATA, extra members. `namesOnly` writes none but the extra members, `emptyValues` writes missing values as empty text,
   * `passOmit` hands the first list to the records directly in this one.
   */
  serializeToXML(
    omit: readonly string[] | null = null,
    cdata: readonly string[] | null = null,
    names: readonly string[] | null = null,
    namesOnly = false,
    emptyValues = false,
    passOmit = false,
  ): XMLTree {
    const tree: XMLTree = { '@type': this._xmlType };
    this._serializeToXML(
      tree,
      this._xmlNode ? (this as any)[this._xmlNode] : this,
      omit ?? this._serializeXMLOmit,
      cdata ?? this._cdataFields,
      names ?? this._serializeProps,
      namesOnly,
      emptyValues || this._serializeEmptyValues,
      passOmit,
    );
    return tree;
  }

  /** Fills a tree with the members of `source`: this record, its item list or a plain map. */
  _serializeToXML(
    tree: XMLTree,
    source: any,
    omit: readonly string[],
    cdata: readonly string[],
    names: readonly string[],
    namesOnly: boolean,
    emptyValues: boolean,
    passOmit: boolean,
  ): void {
    const prefix = Array.isArray(source) ? 'item' : '';
    const all = namesOnly ? names : [...names, ...Object.keys(source)];
    const written = all.filter((name) => this._isSerializedField(name) && !omit.includes(name));
    for (const name of inTreeOrder(written, this.constructor)) {
      if (!name) {
        console.warn('_serializeToXML invalid prop');
        continue;
      }
      const value = source[name];
      if (isTreeWriter(value) && !value.canSerializeToXML()) continue;
      const entry = treeEntry(value, emptyValues, passOmit ? omit : null, this._deserializeTypes[name], cdata.includes(name));
      if (entry !== undefined) tree[prefix + name] = entry;
    }
  }

  /** The typed tree as XML text under the root "data". */
  printObjectXML(): string {
    return RecordTree.printXML(RecordTree.buildXML(this.serializeToXML(), 'data'));
  }

  /** Whether a member has another name in the migrated JSON form. */
  hasSerializeMigratedField(name: string): boolean {
    return Object.hasOwn(this._serializeMigrateFields ?? {}, name);
  }

  /** Releases what the record holds. */
  dispose(): void {}
}

function isEmpty(value: unknown): boolean {
  return value === undefined || value === null || value === '';
}

function isRecord(value: any): value is BindableObject {
  return typeof value?.deserialize === 'function';
}

function isTreeWriter(value: any): value is BindableObject {
  return typeof value?.serializeToXML === 'function';
}

function isMap(value: unknown): boolean {
  return typeof value === 'object' && value !== null && !Array.isArray(value) && !(value instanceof Date);
}

/** The members' present values. Maps and records count as changed whatever they hold, so a new object stands for each. */
function snapshot(record: object): Map<string, unknown> {
  const copy = (value: any): unknown => {
    if (Array.isArray(value)) return value.map(copy);
    if (value instanceof Date) return value.getTime();
    return typeof value === 'object' && value ? {} : value;
  };
  const members = Object.entries(record).filter(([name]) => name !== '_batchUpdate');
  return new Map(members.map(([name, value]) => [name, copy(value)]));
}

/** The names that records of a class had last, as they came and in order: most of them have the same. */
const ORDERS = new WeakMap<object, { names: readonly string[]; ordered: readonly string[] }>();

/** Each name once, by the character codes of its lower-case form: the order of all typed trees. */
function inTreeOrder(names: readonly string[], recordClass: object): readonly string[] {
  const last = ORDERS.get(recordClass);
  if (last?.names.length === names.length && names.every((name, index) => name === last.names[index])) return last.ordered;
  const keyed = Array.from(new Set(names), (name) => ({ name, key: name.toLowerCase() }));
  const ordered = keyed.sort((a, b) => (a.key < b.key ? -1 : a.key > b.key ? 1 : 0)).map(({ name }) => name);
  ORDERS.set(recordClass, { names, ordered });
  return ordered;
}

/** What stands for a value in the typed tree, undefined for nothing. */
function treeEntry(
  value: any,
  emptyValues: boolean,
  omit: readonly string[] | null,
  declared?: MemberKind,
  isCDATA = false,
): unknown {
  if (isTreeWriter(value)) return value.serializeToXML(omit);
  switch (kindOf(value, declared)) {
    case 'Object': {
      const tree: XMLTree = { '@type': 'Object' };
      new BindableObject()._serializeToXML(tree, value, omit ?? [], [], [], false, false, false);
      return tree;
    }
    case 'Array': {
      const tree: XMLTree = {};
      for (const [index, item] of value.entries()) {
        tree[`item${String(index).padStart(2, '0')}`] = treeEntry(item, emptyValues, omit) ?? item ?? null;
      }
      tree['@type'] = 'Array';
      return tree;
    }
    case 'int':
      return { '@type': isInt(value) ? 'int' : 'Number', '#text': value ?? null };
    case 'Number':
      return { '@type': 'Number', '#text': value ?? null };
    case 'Boolean':
      return { '@type': 'Boolean', '#text': value ? '1' : '0' };
    case 'Date':
    case 'DateTime':
      return { '@type': 'Date', '#text': dateText(value, (date) => date.getTime()) };
    case 'DateUTC':
      return {
        '@type': 'Date',
        '#text': dateText(value, (date) => Date.UTC(date.getFullYear(), date.getMonth(), date.getDate(), 0, 0, 1)),
      };
    case 'flash.utils.ByteArray':
      return { '@type': 'flash.utils.ByteArray', '#text': value ?? null };
    case 'NaN':
      return undefined;
  }
  if (isCDATA && value) return { '#cdata': value };
  return value ?? (emptyValues ? '' : undefined);
}

/** A simple value goes by its declared kind, a list, a map or a flag by what it is. */
function kindOf(value: unknown, declared?: MemberKind): string | undefined {
  if (typeof value === 'boolean') return 'Boolean';
  const isSimple = typeof declared === 'string' && declared !== 'Object' && declared !== 'Array';
  return isSimple ? declared : ClassUtil.getClassName(value);
}

/** Whether a value is a whole number that a signed 32-bit field takes; both limits are left out. */
function isInt(value: unknown): boolean {
  const whole = safeParseInt(value);
  return (value ?? null) !== null && Number(value) === whole && whole > -2147483648 && whole < 2147483647;
}

function dateText(value: any, write: (date: Date) => number): number | '' {
  if (isEmpty(value)) return '';
  const time = write(value instanceof Date ? value : new Date(value));
  return Number.isNaN(time) ? '' : time;
}
