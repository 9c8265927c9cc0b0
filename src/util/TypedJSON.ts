import { ClassUtil } from './ClassUtil';
import type { RecordClass } from './RecordTree';

/** JSON text in which class instances carry their class names, so that they and dates come back as such. */
export class TypedJSON {
  static readonly TYPE_FIELD = '@type';
  /** Classes that are never tagged. */
  static readonly DEFAULT_DATA_TYPES = ['Object', 'Date', 'Array'];
  static readonly DATE_FORMAT_ISO = /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d(\.\d*)?(Z|[+-][\d:|]*)?$/;
  /** The classes met in this run, by name. */
  static readonly _STORED_TYPES: Record<string, RecordClass> = Object.create(null);

  /** Records a class under a name; the first one keeps it. */
  static register(name: string, Class: RecordClass): void {
    if (TypedJSON._STORED_TYPES[name]) return;
    TypedJSON._STORED_TYPES[name] = Class;
    console.log('TypedJSON.register', `type: ${name}`);
  }

  /** The JSON text of a value, empty when it cannot be written. */
  stringify(value: unknown): string {
    try {
      return JSON.stringify(value, (_, member) => tagged(member));
    } catch (error) {
      console.error('TypedJSON.stringify', 'error: ', error);
      return '';
    }
  }

  /** The value of a JSON text, nothing when it cannot be read. */
  parse(text: string): any {
    try {
      return JSON.parse(text, revive);
    } catch (error) {
      console.error('TypedJSON.parse', 'error: ', error);
    }
  }

  clone<T>(value: T): T {
    return this.parse(this.stringify(value));
  }
}

function tagged(value: any): unknown {
  const name = typeof value === 'object' ? ClassUtil.getClassName(value) : undefined;
  if (!name || TypedJSON.DEFAULT_DATA_TYPES.includes(name)) return value;
  TypedJSON.register(name, value.constructor);
  const { [TypedJSON.TYPE_FIELD]: _, ...members } = value;
  return { ...members, [TypedJSON.TYPE_FIELD]: name };
}

function revive(key: string, value: any): unknown {
  if (typeof value === 'string' && TypedJSON.DATE_FORMAT_ISO.test(value)) return new Date(value);
  const Class = TypedJSON._STORED_TYPES[value?.[TypedJSON.TYPE_FIELD]];
  if (!Class) return value;
  try {
    const { [TypedJSON.TYPE_FIELD]: _, ...members } = value;
    return Object.assign(new Class(), members);
  } catch (error) {
    console.error('TypedJSON._reviver', 'error: ', error, `, key: ${key}`, ', value: ', value);
    return value;
  }
}
