import { MD5Util } from '#util/MD5Util';
import type { DBObject } from './DBObject';
import { StoredValue } from './StoredValue';

/** An item of which is noted whose entries it holds. */
interface Remembering {
  settings?: { entriesOf?: string | null };
}

/**
 * The stored state from which a copy of an item comes, known by what it says: so it is the same state on every device, and after
 * each start.
 */
export class Origin {
  private _digest: string | null = null;
  private _item: DBObject | null | undefined;
  private _entries: string | null = null;

  /** The state of a stored value, and how to tell what that says: a value may hold more than what was stored. */
  constructor(
    private readonly _value: string | null,
    private readonly _read = StoredValue.readContent,
  ) {}

  /** The state that a copy has noted as `digest`, with its entries. */
  static noted(digest: string, entries: string): Origin {
    return Object.assign(new Origin(null), { _digest: digest, _entries: entries });
  }

  /** Empty for what cannot be read. */
  get digest(): string {
    this._digest ??= MD5Util.getMD5(this._read(this._value!)) ?? '';
    return this._digest;
  }

  /** Names what somebody has entered: the same for all states that the application alone has made of one. */
  get entries(): string {
    const [entries, digest] = (!this._entries && (this.item as Remembering | null)?.settings?.entriesOf?.split(' ')) || [];
    // Whatever has changed the item since then was somebody's work.
    this._entries ??= entries && digest === this.digest ? entries : this.digest;
    return this._entries;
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

  /** What an item says by now, told in the same way. */
  of(item: DBObject): Origin {
    return new Origin(StoredValue.write(item), this._read);
  }

  equals(other: Origin): boolean {
    return (this._value !== null && this._value === other._value) || this.digest === other.digest;
  }
}

/**
 * Whether an item may take the place of what is stored under its id: only what comes from there may, or says the same. What the
 * application alone has written since gives way.
 */
export function mayReplace(item: DBObject, stored: Origin): boolean {
  if (!stored.digest || item._origin?.equals(stored) || item._origin?.entries === stored.entries) return true;
  return stored.of(item).equals(stored);
}
