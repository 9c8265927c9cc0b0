import { ReflectionUtil } from './ReflectionUtil';
import { SerializeMetadata } from './SerializeMetadata';

/** Turns any object into a plain map for inspection. */
export class BaseSerializer {
  /** The objects being written: one that leads back to itself is left out there. */
  private readonly _open = new Set<object>();

  constructor(
    readonly _includeUnderscore = false,
    readonly _includeGetters = true,
    readonly _includeTransient = false,
  ) {}

  /** The map of an object without the omitted members, or null. */
  serialize(object: any, omit: readonly string[] = []): Record<string, any> | null {
    try {
      if (object) return this._serialize(object, omit);
      console.error('BaseDeserializer._serialize', 'error:', object);
    } catch (error) {
      console.error('BaseDeserializer.serialize', 'error:', object, 'er:', error);
    }
    return null;
  }

  _serialize(object: any, omit: readonly string[] = []): Record<string, any> {
    const out: Record<string, any> = {};
    this._open.add(object);
    this._serializeKeys(object, Object.getOwnPropertyNames(object), out, omit);
    if (this._includeGetters) {
      for (const { keys } of ReflectionUtil.getObjectPrototypes(object)) this._serializeKeys(object, keys, out, omit);
    }
    this._open.delete(object);
    return out;
  }

  _serializeKeys(object: any, names: readonly string[], out: Record<string, any>, omit: readonly string[]): void {
    for (const name of names) {
      if (omit.includes(name) || (name.startsWith('_') && !this._includeUnderscore)) continue;
      if (this._includeTransient || !SerializeMetadata.isTransient(object, name)) this._serializeProp(object, name, out);
    }
  }

  _serializeProp(object: any, name: string, out: Record<string, any>): void {
    try {
      const value = object[name];
      if (typeof value !== 'function') out[name] = this.plainValue(value);
    } catch (error) {
      console.error('BaseDeserializer._serializeProp', 'error:', object, name, error);
    }
  }

  private plainValue(value: any): unknown {
    if (Array.isArray(value)) return value.map((item) => this.plainValue(item));
    if (typeof value !== 'object' || !value) return value;
    return this._open.has(value) ? undefined : this._serialize(value);
  }
}
