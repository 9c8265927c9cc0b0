import { ClassUtil } from './ClassUtil';
import { safeParseInt } from './conversions';
import { DataFormatter } from './DataFormatter';
import { looselyEqual } from './looselyEqual';

/** A member that differs between two objects. */
export interface Change {
  prop: string;
  oldV: unknown;
  newV: unknown;
}

export class ObjectUtil {
  /** The class name of a value (`ClassUtil`). */
  static getClassName(value: unknown): string | undefined {
    return ClassUtil.getClassName(value);
  }

  /** The sum of the named members, each read as a decimal number; what is no number is skipped. */
  static summary<R extends object = Record<string, any>>(object: R | null | undefined, ...members: (keyof R)[]): number {
    return object ? ObjectUtil.summary3(members.map((member) => object[member])) : 0;
  }

  /** The sum of the values that read as numbers. */
  static summary2(...values: unknown[]): number {
    return ObjectUtil.summary3(values);
  }

  /** The sum of the values of a list or map that read as numbers. */
  static summary3(values: object | null | undefined): number {
    return Object.values(values ?? {}).reduce<number>((sum, value) => sum + (Number.parseFloat(value as string) || 0), 0);
  }

  /** A map's own member names. */
  static getKeys(map: object): string[] {
    return Object.keys(map);
  }

  /** Whether every member of the first object is identical in the second. */
  static shallowEqual(a: any, b: any): boolean {
    return Object.keys(a).every((key) => a[key] === b[key]);
  }

  /**
   * Whether two values have the same structure: simple values compared loosely, dates by their time. Functions, components
   * and whatever hides its content are equal only to themselves.
   */
  static deepEqual(a: unknown, b: unknown): boolean {
    return structureEqual(a, b, new Map());
  }

  /** The members that differ between two objects, those of the first object first. */
  static strictEqualChanges(a: any, b: any, leaveOut: string[] = []): Change[] {
    const changes: Change[] = [];
    for (const prop of memberNames(a, b)) {
      const [oldV, newV] = [a?.[prop], b?.[prop]];
      if (!leaveOut.includes(prop) && !ObjectUtil.isStrictEqual(oldV, newV)) changes.push({ prop, oldV, newV });
    }
    return changes;
  }

  /** The names of the members that differ between two objects. */
  static strictEqualChangesSimple(a: any, b: any, leaveOut: string[] = []): string[] {
    return ObjectUtil.strictEqualChanges(a, b, leaveOut).map((change) => change.prop);
  }

  /** Whether two values are identical, or lists of identical items. */
  static isStrictEqual(a: unknown, b: unknown): boolean {
    if (a === b || (Number.isNaN(a) && Number.isNaN(b))) return true;
    return Array.isArray(a) && Array.isArray(b) && !ObjectUtil.strictEqualChanges(a, b).length;
  }

  /** Copies the named members onto the target, without `copyMissing` only those that have a value. */
  static assignFields(target: any, source: any, members: string[], copyMissing = true): void {
    for (const member of members) {
      if (copyMissing || hasValue(source[member])) target[member] = source[member];
    }
  }

  /** Copies every member, inherited ones too, onto the target under its name and the suffix; gives the target. */
  static assign<T extends object>(target: T, source: any, suffix = '', skipPrivate = false, copyMissing = true): T {
    for (const member in source) {
      if (skipPrivate && member.startsWith('_')) continue;
      if (copyMissing || hasValue(source[member])) (target as any)[member + suffix] = source[member];
    }
    return target;
  }

  /** A value read as the simple type of that name; other names leave it unchanged. */
  static parseSimpleType(value: any, type: string): any {
    switch (type) {
      case 'int':
      case 'Int':
        // A tick may stand where a number is declared.
        return typeof value === 'boolean' ? Number(value) : safeParseInt(asWrittenByPrograms(value));
      case 'Number':
        return Number.parseFloat(asWrittenByPrograms(value));
      case 'Date':
        return parseDate(value);
      case 'DateUTC':
        return parseDateUTC(value);
      case 'Boolean':
        return typeof value === 'boolean' ? value : ['1', 'true'].includes(String(value));
      case 'String':
        return String(value);
      default:
        return value;
    }
  }

  /** Whether a value is true, "true" or 1. */
  static parseBoolean(value: unknown): boolean {
    return ObjectUtil.parseSimpleType(value, 'Boolean');
  }

  /** The order of two texts in the user's language: -1, 0 or 1; what is no text comes last. */
  static stringCompare(a: unknown, b: unknown, ignoreCase = false): number {
    if (!hasValue(a) && !hasValue(b)) return 0;
    if (typeof a !== 'string') return 1;
    if (typeof b !== 'string') return -1;
    // Made when somebody first sorts: it takes a phone some 50 ms, which the first page has not.
    collator ??= new Intl.Collator('pl');
    return Math.sign(ignoreCase ? collator.compare(a.toLowerCase(), b.toLowerCase()) : collator.compare(a, b));
  }

  /** A deep copy by way of JSON. */
  static clone<T>(value: T): T {
    return value === undefined ? value : JSON.parse(JSON.stringify(value));
  }

  /** Whether two values are equal member by member, with `deep` at every depth. */
  static compare(a: unknown, b: unknown, deep = false): boolean {
    return deep ? ObjectUtil.deepEqual(a, b) : !ObjectUtil.strictEqualChanges(a, b).length;
  }

  /** Whether the named members are deeply equal in both objects. */
  static compareKeys(a: any, b: any, members: string[]): boolean {
    return members.every((member) => ObjectUtil.deepEqual(a?.[member], b?.[member]));
  }

  /** The names of the operations that an object's class defines, sorted. */
  static getAllObjectFunctions(object: any): string[] {
    return Object.getOwnPropertyNames(Object.getPrototypeOf(object))
      .sort()
      .filter((name) => typeof object[name] === 'function');
  }
}

let collator: Intl.Collator | null = null;

function hasValue(value: unknown): boolean {
  return value !== null && value !== undefined;
}

/** The members of both, inherited ones too, those of the first before those that only the second has. */
function memberNames(a: object, b: object): Set<string> {
  const names = new Set<string>();
  for (const name in a) names.add(name);
  for (const name in b) names.add(name);
  return names;
}

function structureEqual(a: any, b: any, seen: Map<object, object>): boolean {
  if (a === b || (Number.isNaN(a) && Number.isNaN(b))) return true;
  if (!a || !b || typeof a !== 'object' || typeof b !== 'object') return looselyEqual(a, b);
  if (a instanceof Date && b instanceof Date) return Object.is(a.getTime(), b.getTime());
  if (Array.isArray(a) !== Array.isArray(b) || a instanceof Date || b instanceof Date) return false;
  // From here one would get to the owner of a screen element and into the whole screen.
  if (a.$$typeof) return a.type === b.type && a.key === b.key && structureEqual(a.props, b.props, seen);
  if (a.isReactComponent || a.nodeType) return false;
  // Records may hold each other: a pair that is being compared already counts as equal.
  if (seen.get(a) === b) return true;
  seen.set(a, b);
  const names = Object.keys(a);
  if (names.length !== Object.keys(b).length) return false;
  // Maps and files have no members of their own, whatever they hold.
  if (!names.length) return ['Object', 'Array'].includes(ClassUtil.getClassName(a)!);
  return names.every((name) => Object.hasOwn(b, name) && structureEqual(a[name], b[name], seen));
}

/** People write "60 000,50" into a file where programs write "60000.5". */
function asWrittenByPrograms(value: any): any {
  const isPeoples = typeof value === 'string' && /^\s*-?[\d.]+[\s,]\d/.test(value);
  return isPeoples ? DataFormatter.parseNumber(value, -1) : value;
}

function parseDate(value: any): Date | null {
  const time = Number(value);
  return DataFormatter.parseStringDate(value) ?? (time ? new Date(time) : null);
}

/** The day of a time stamp that was written at a Polish midnight, in winter or summer time, as a local day. */
function parseDateUTC(value: any): Date | null {
  if (value === '' || !hasValue(value)) return null;
  const date = new Date((Number(value) || 0) + 7_200_000);
  return new Date(date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate());
}
