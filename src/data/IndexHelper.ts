/** The items by the text of a key member; an empty key is null. */
export type ItemIndex = Map<string | null, any[]>;

/** Finds the items of a collection by their key members. */
export class IndexHelper {
  _hash = new Map<string, ItemIndex>();

  /** Adds every item to the index of a key member, to a new one with `reset`. */
  createIndex(collection: { source: any[] }, name: string, reset = false, multiValued = false): void {
    let index = reset ? undefined : this._hash.get(name);
    if (!index) this._hash.set(name, (index = new Map()));
    for (const item of collection.source) this.addItemToIndex(item, name, index, multiValued);
  }

  /** Adds an item that has the key member; a single-valued index keeps the first item of each key. */
  addItemToIndex(item: any, name: string, index: ItemIndex, multiValued = false): void {
    try {
      // An item may answer for computed members of its own, hence not `Object.hasOwn`.
      // biome-ignore lint/suspicious/noPrototypeBuiltins: see above
      if (!item.hasOwnProperty(name)) return;
      const key = keyOf(item[name]);
      const items = index.get(key);
      if (!items) index.set(key, [item]);
      else if (items.includes(item)) return;
      else if (multiValued) items.push(item);
      else console.error(index, 'addItemToIndex', "index doesn't allow multiple values", item, 'key', name);
    } catch {
      console.warn('addItemToIndex', 'invalid item', item);
    }
  }

  removeItemFromIndex(item: any, name: string, index: ItemIndex): void {
    const key = keyOf(item[name]);
    const left = index.get(key)?.filter((held) => held !== item);
    if (left?.length) index.set(key, left);
    else index.delete(key);
  }

  removeIndex(name: string): void {
    this._hash.delete(name);
  }

  hasIndex(name: string): boolean {
    return this._hash.has(name);
  }

  /** Adds an item to every index. */
  addItem(item: any): void {
    for (const [name, index] of this._hash) this.addItemToIndex(item, name, index);
  }

  /** Removes an item from every index. */
  removeItem(item: any): void {
    for (const [name, index] of this._hash) this.removeItemFromIndex(item, name, index);
  }

  /** The first item of a key, or null. */
  getItem(name: string, value: unknown): any {
    return this.getItems(name, value)[0] ?? null;
  }

  getItems(name: string, value: unknown): any[] {
    return this._hash.get(name)?.get(keyOf(value)) ?? [];
  }

  clearIndexes(): void {
    this._hash.clear();
  }

  dispose(): void {
    this.clearIndexes();
  }
}

function keyOf(value: unknown): string | null {
  return value === undefined || value === null || value === '' ? null : String(value);
}
