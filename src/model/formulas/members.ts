/*
 * Decides what formulas can read, write, call and construct, and does it for `evaluate`.
 * `readMember` picks the rules by the kind of object and gives undefined for names outside them,
 * while `writeMember` throws for what may not be set. Lists and records made for formulas are
 * registered in `made`, which opens them to changes. `findGlobal` serves the names that a formula
 * has not declared itself.
 */
import { SimpleCollection } from '#data/SimpleCollection';
import { FormFieldDef } from '#fields/FormFieldDef';
import { SettingsKeys } from '#settings/SettingsKeys';
import { SettingsModel } from '#settings/SettingsModel';
import { now } from '#util/clock';
import { parseBoolean, safeParseInt } from '#util/conversions';
import { DataFormatter } from '#util/DataFormatter';
import { RecordTree } from '#util/RecordTree';
import { DBForm } from '../DBForm';
import { DBFormData } from '../DBFormData';
import { DBFormDefAttachment } from '../DBFormDefAttachment';
import { FormFields } from '../FormFields';
import { DICTIONARIES } from '../FormulaLibrary';
import { OPERATIONS } from './library';
import { primitive, toNumber, toText } from './values';

/**
 * What formulas reach. They come from a server, so they get nothing by the way of the language they run in: each kind of
 * object has its list of members here, and what is on none of them does not exist.
 */

type Operation = (...args: any[]) => unknown;
type Members = Record<string, any>;

const TEXT_OPERATIONS = 'charAt indexOf lastIndexOf replace slice split substr substring toLowerCase toUpperCase trim'.split(' ');
/**
 * Only operations that read: a date taken from a form cannot be changed through them.
 */
const DATE_OPERATIONS = 'getDate getDay getFullYear getHours getMinutes getMonth getSeconds getTime'.split(' ');
/**
 * These can be read and set. "id" is missing because it can only be read, which `readMember`
 * allows separately.
 */
const FIELD_MEMBERS = ['required', 'visible', 'enabled', 'customLabel', 'label', 'text', 'selectedItem', 'dataProvider'];
/** What the authors of definitions also set, and never ask. */
const SET_FIELD_MEMBERS = ['editable', 'includeInLayout', 'format', 'help', 'maxChars', 'prompt', 'type'];
/** What a form has beside its fields' values: nothing that formulas could set. */
export const FORM_MEMBERS = ['typ', 'dbForm', 'formData', 'DB_defDruki', 'DB_defOPP', ...DICTIONARIES];
const DOCUMENT_MEMBERS = ['id', 'title', 'forms'];
/** The login of the user's drive lies among the settings. */
const SECRETS = /KVD_|LOCK_TOKEN/;

/**
 * Each takes the list as its first argument. Whatever changes the list has to pass it through
 * `asOwn` first, as `push` does.
 */
const LIST_OPERATIONS: Record<string, (list: unknown[], ...args: any[]) => unknown> = {
  indexOf: (list, item) => list.indexOf(item),
  // Null and undefined become empty texts, as in JavaScript's own `join`, where `toText` would
  // write them out.
  join: (list, separator = ',') => list.map((item) => (item == null ? '' : toText(item))).join(toText(separator)),
  push: (list, ...items) => asOwn(list).push(...items),
  // The result is a new list, so a formula may change it even where the original is closed to it.
  slice: (list, from, to) => own(list.slice(from, to)),
};

/** The lists and records that formulas have made: they may change those. */
const made = new WeakSet<object>();

/**
 * To be called only with an object made for the formula: marking a shared one would open it to
 * changes. The set is weak and keeps no object alive.
 */
export function own<T extends object>(value: T): T {
  made.add(value);
  return value;
}

function asOwn<T extends object>(value: T): T {
  if (!made.has(value)) throw new TypeError('Formulas change only what they have made');
  return value;
}

// Names that every formula has

let globals: Members | undefined;

export function findGlobal(name: string): unknown {
  // Built at the first use and then kept, so the members of `FormFields` and `SettingsKeys` are
  // taken at that moment and not while the modules load.
  globals ??= createGlobals();
  // `in` also looks at prototypes, which works here because `record` makes objects without one:
  // "toString" is unknown.
  if (!(name in globals)) throw new ReferenceError(`Unknown name ${name}`);
  return globals[name];
}

function createGlobals(): Members {
  // Converts each argument, so `Math.max(1, "3", 2)` gives the number 3.
  const numeric =
    (operation: Operation) =>
    (...args: unknown[]) =>
      operation(...args.map(toNumber));
  // Passes on the first argument only and drops any others.
  const simple = (operation: Operation) => (value: unknown) => operation(primitive(value));
  const { abs, ceil, floor, max, min, pow, round, sqrt } = Math;
  const math = Object.entries({ abs, ceil, floor, max, min, pow, round, sqrt });
  return record({
    console: record({ log: (...args: unknown[]) => console.log(...args) }),
    safeParseInt: simple(safeParseInt),
    parseBoolean: (value: unknown) => parseBoolean(value),
    parseFloat: simple(Number.parseFloat),
    // Converts first, because `Number.isNaN` alone gives false for every text.
    isNaN: (value: unknown) => Number.isNaN(toNumber(value)),
    Number: toNumber,
    String: toText,
    Math: record(Object.fromEntries(math.map(([name, operation]) => [name, numeric(operation)]))),
    FormFields: record({ kwotaSlownie: FormFields.kwotaSlownie, slowoKwota: FormFields.slowoKwota }),
    SettingsModel: record({
      ...Object.fromEntries(Object.entries(SettingsKeys).filter(([, key]) => typeof key === 'string')),
      // The key is made a text before the check, so a list that holds a name is judged like the
      // name itself.
      getProperty: (key: unknown) => (SECRETS.test(toText(key)) ? null : SettingsModel.getProperty(toText(key))),
    }),
  });
}

/** An object with these members and no others. */
function record(members: Members): Members {
  // `own` lets `readMember` show these members, but it also makes `canWrite` agree to changes. The
  // freeze is what makes `Math.max = 1` throw.
  return own(Object.freeze(Object.assign(Object.create(null), members)));
}

export function construct(name: string, args: unknown[]): unknown {
  // The name is compared and never looked up, so no other constructor can be reached.
  if (name === 'Date') return createDate(args);
  if (name !== 'DBFormDefAttachment') throw new TypeError(`new ${name} is not possible`);
  const [formId, label, most, send_internet, data = null] = args as any[];
  return new DBFormDefAttachment(formId, label, safeParseInt(primitive(most)), send_internet, data);
}

function createDate(args: unknown[]): Date | null {
  const [value] = args;
  if (!args.length) return now();
  // Year, month and so on as JavaScript counts them, with months from 0: `new Date(2024, 1, 3)` is
  // 3 February 2024.
  if (args.length > 1) return new Date(...(args.map(toNumber) as [number, number]));
  // A single number is taken as milliseconds; anything else goes through the date parser.
  return typeof value === 'number' ? new Date(value) : DataFormatter.parseDate(value);
}

// Members

/** A member's value, absent for one that formulas have no business with. `toCall` prefers an operation to a field's value. */
export function readMember(object: unknown, key: unknown, toCall = false): unknown {
  // An absent member reads as undefined, but reading on from it fails: `this.none` is undefined
  // and `this.none.x` throws.
  if (object === null || object === undefined) throw new TypeError(`No object to read ${toText(key)} from`);
  const name = toText(key);
  if (typeof object === 'string') return readTextMember(object, name);
  if (typeof object === 'number') return readNumberMember(object, name);
  // Functions and booleans have no members at all, so `call` and `constructor` of a function are
  // undefined.
  if (typeof object !== 'object') return undefined;
  // Has to come before the check of `made`: a list that a formula made would otherwise show
  // everything that arrays inherit.
  if (Array.isArray(object)) return readListMember(object, name);
  if (object instanceof Date) return DATE_OPERATIONS.includes(name) ? () => (object as Members)[name]() : undefined;
  if (object instanceof FormFields) return readFormMember(object, name, toCall);
  if (object instanceof SimpleCollection) return readCollectionMember(object, name);
  if (object instanceof FormFieldDef)
    return name === 'id' || FIELD_MEMBERS.includes(name) ? (object as Members)[name] : undefined;
  if (object instanceof DBFormData) return name === 'editable' ? object.editable : undefined;
  if (object instanceof DBForm) return DOCUMENT_MEMBERS.includes(name) ? (object as Members)[name] : undefined;
  // The records that `evaluate` and `record` make have no prototype, so only what was put into
  // them is found.
  if (made.has(object)) return (object as Members)[name];
  // An item of a dictionary
  const isData = Object.hasOwn(object, name) && RecordTree.isDataMember(object, name) && !name.startsWith('_');
  // Only the item's own data counts: inherited names and those that start with "_" are absent.
  return isData ? (object as Members)[name] : undefined;
}

function readTextMember(text: string, name: string): unknown {
  if (name === 'length') return text.length;
  if (/^\d+$/.test(name)) return text[Number(name)];
  if (name === 'safeMatch') return (pattern: unknown) => findText(text, toText(pattern));
  if (!TEXT_OPERATIONS.includes(name)) return undefined;
  return (...args: unknown[]) => {
    const result = (text as any)[name](...args.map((value) => primitive(value)));
    // The list from `split` is new, and marking it allows `list.push("c")` afterwards.
    return Array.isArray(result) ? own(result) : result;
  };
}

/** Only plain texts are looked for: a pattern can keep the browser busy for ever. */
function findText(text: string, searched: string): unknown {
  // Refuses every character with a meaning in patterns, so a plain search finds the same as a
  // match would.
  if (/[\\^$.*+?()[\]{}|]/.test(searched)) throw new SyntaxError(`Patterns are not supported: ${searched}`);
  // A list with the found text, or an empty text if there is none: for "abc", "b" gives a list of
  // length 1 and "x" gives "". An empty text never matches, not even an empty search.
  return text.includes(searched) && text ? own([searched]) : '';
}

function readNumberMember(number: number, name: string): unknown {
  if (name === 'toFixed') return (places: unknown) => number.toFixed(toNumber(places ?? 0));
  if (name !== 'replace') return undefined;
  console.warn('Formula', 'replace in a number', number);
  // The number is turned into a text, and so is what the replacement gives.
  return readTextMember(toText(number), name);
}

function readListMember(list: unknown[], name: string): unknown {
  if (name === 'length') return list.length;
  if (/^\d+$/.test(name)) return list[Number(name)];
  // `LIST_OPERATIONS` is an ordinary object, and without `hasOwn` a name like "constructor" would
  // find an inherited function.
  const operation = Object.hasOwn(LIST_OPERATIONS, name) && LIST_OPERATIONS[name];
  return operation ? (...args: unknown[]) => operation(list, ...args) : undefined;
}

function readFormMember(form: FormFields, name: string, toCall: boolean): unknown {
  const isOperation = name === 'call' || OPERATIONS.includes(name);
  // A field may share an operation's name: `this.n(1)` takes the operation, `this.n` the value if
  // the form holds one. The function comes from the prototype and unbound, so the caller has to
  // supply "this".
  if (isOperation && (toCall || !Object.hasOwn(form, name))) return (FormFields.prototype as any)[name];
  const isKnown = isOperation || FORM_MEMBERS.includes(name) || (isFieldName(name) && RecordTree.isDataMember(form, name));
  return isKnown ? (form as any)[name] : undefined;
}

/** Whether "this.name" can be a field's value. */
export function isFieldName(name: string): boolean {
  // Also used by `formulaOf` to tell which reads are fields and by `canWrite` to keep formulas off
  // the form's other members.
  const isTaken = OPERATIONS.includes(name) || FORM_MEMBERS.includes(name) || FormFields.CLASS_FIELDS?.includes(name);
  return !isTaken || name === 'nazwa';
}

function readCollectionMember(collection: SimpleCollection, name: string): unknown {
  if (name === 'source') return collection.source;
  if (name === 'getItemById') return (id: unknown) => collection.getItemById(id);
  if (name === 'getItemByParam') return (member: unknown, value: unknown) => collection.getItemByParam(toText(member), value);
  return undefined;
}

/** Stores a member's value; what formulas may not change is an error. */
export function writeMember(object: unknown, key: unknown, value: unknown): void {
  // Converted once, so that the name checked is the name written.
  const name = toText(key);
  if (!canWrite(object, name)) throw new TypeError(`${name} cannot be set`);
  (object as Members)[name] = value;
}

function canWrite(object: unknown, name: string): boolean {
  if (object instanceof FormFields) return isFieldName(name) && RecordTree.isDataMember(object, name);
  if (object instanceof FormFieldDef) return FIELD_MEMBERS.includes(name) || SET_FIELD_MEMBERS.includes(name);
  if (object instanceof DBFormData) return name === 'editable';
  if (typeof object !== 'object' || !object || !made.has(object)) return false;
  // List indexes have at most six digits, so a single write makes a list no longer than 1,000,000
  // items, and "length" cannot be set. Records refuse the three names that lead to prototypes.
  return Array.isArray(object) ? /^\d{1,6}$/.test(name) : !/^(__proto__|constructor|prototype)$/.test(name);
}
