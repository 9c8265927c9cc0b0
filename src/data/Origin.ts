import { MD5Util } from '#util/MD5Util';
import type { DBObject } from './DBObject';
import { StoredValue } from './StoredValue';

/**
 * The stored state from which a copy of an item comes, known by what it says: so it is the same state on every device, and after
 * each start.
 */
export class Origin {
  private _digest: string | null = null;
  private _item: DBObject | null | undefined;

  /** The state of a stored value. */
  constructor(private readonly _value: string | null) {}

  /** The state that a copy has noted as `digest`. */
  static noted(digest: string): Origin {
    const origin = new Origin(null);
    origin._digest = digest;
    return origin;
  }

  /** Empty for what cannot be read. */
  get digest(): string {
    this._digest ??= MD5Util.getMD5(StoredValue.readContent(this._value!)) ?? '';
    return this._digest;
  }

  /** The item as it was then; none where only the digest is known. */
  get item(): DBObject | null {
    this._item ??= this._value === null ? null : StoredValue.read(this._value);
    return this._item;
  }

  /** How often the item had been saved; 0 where that is not known. */
  get version(): number {
    return StoredValue.readVersion(this._value);
  }

  equals(other: Origin): boolean {
    return (this._value !== null && this._value === other._value) || this.digest === other.digest;
  }
}

/** Whether an item may take the place of what is stored under its id: only what comes from there may, or says the same. */
export function mayReplace(item: DBObject, stored: Origin): boolean {
  // A copy that an earlier release has kept knows its number alone.
  if (item._origin === undefined) return Number(item.version) >= stored.version;
  return Boolean(item._origin?.equals(stored)) || !stored.digest || new Origin(StoredValue.write(item)).equals(stored);
}
