import { AppEvent } from '#event/AppEvent';
import { SimpleEvent } from '#event/SimpleEvent';
import { ArrayUtil } from '#util/ArrayUtil';
import { looselyEqual } from '#util/looselyEqual';
import { type RecordClass, RecordTree } from '#util/RecordTree';
import { StringUtil } from '#util/StringUtil';
import { UIDUtil } from '#util/UIDUtil';
import { BindableObject } from './BindableObject';
import { IndexHelper } from './IndexHelper';
import { SearcherTextFilter } from './SearcherTextFilter';
import { SearcherTextFilterFieldVO } from './SearcherTextFilterFieldVO';

/** Gives the item class for an element that is read in, or none. */
export type ClassChooser = (element: any) => RecordClass | null | undefined;

type ResultFunction = (result: any) => void;

/** The step that loads a collection. */
export type LoadOperationClass = new (
  collection: SimpleCollection,
  onResult: ResultFunction | null,
  onFault: ResultFunction | null,
) => { execute(): void };

/** An ordered list of items with lookups, search and sorting: the tables, the dictionaries and the lists within records. */
export class SimpleCollection<T = any> extends BindableObject {
  /** What `load` runs, set at start. */
  static loadOperationClass: LoadOperationClass | null = null;

  _indexHelper = new IndexHelper();
  uid = UIDUtil.createUIDSimple();
  source: T[] = [];
  /** Whether the items may be used. */
  loaded = true;
  loading = false;
  /** The data file of a dictionary. */
  sourceId: string | null = null;
  title: string | null = null;
  settings: Record<string, any> = {};
  /** Heading of search screens; the second one is preferred when set. */
  searchTitle: string | null = null;
  searchTitle2: string | null = null;
  searchLabelField = 'title';
  searchField = 'title';
  labelField = 'title';
  /** The member whose value a choice field stores. */
  dataField = 'id';
  searchRowHeight = 50;
  searchListRowHeight = 50;
  /** Whether a text is found anywhere and not only at the start. */
  searchInString = false;
  /** Whether a choice field must hold an item of this collection. */
  selectRequired = false;
  /** Whether a choice field replaces a typed value by the matching item's. */
  validateProvider = false;
  _generator: RecordClass | null = null;
  /** The member by which `refresh` sorts, with "-" in front for descending order. */
  sort: string | null = null;
  /** Prepared search keys by member. */
  searchCol: Record<string, Map<string, T>> = {};
  lastModifiedField = 'dataMod';
  _parentVO: any = null;
  searchListLabelField = 'title';
  listLabelField = 'title';

  constructor(items: T[] = [], title: string | null = null, searchTitle: string | null = title) {
    super();
    this._xmlType = 'mx.collections.ArrayCollection';
    this._xmlNode = 'source';
    this._deserializeOmit.push('generator');
    this._serializeJSONOmit.push(
      'dataField',
      'labelField',
      'lastModifiedField',
      'listLabelField',
      'loaded',
      'loading',
      'searchCol',
      'searchField',
      'searchInString',
      'searchLabelField',
      'searchListLabelField',
      'searchListRowHeight',
      'searchRowHeight',
      'selectRequired',
      'validateProvider',
      'uid',
    );
    this.source = items;
    this.title = title;
    this.searchTitle = searchTitle;
  }

  hasIndex(name: string): boolean {
    return this._indexHelper.hasIndex(name);
  }

  /** Indexes the items by a key member. */
  createIndex(name: string, reset = false, multiValued = false): void {
    this._indexHelper.createIndex(this, name, reset, multiValued);
  }

  removeIndex(name: string): void {
    this._indexHelper.removeIndex(name);
  }

  _addToIndexes(item: T): void {
    this._indexHelper.addItem(item);
  }

  _removeFromIndexes(item: T): void {
    this._indexHelper.removeItem(item);
  }

  /** The record that holds the collection. */
  get parentVO(): any {
    return this._parentVO;
  }

  set parentVO(value: any) {
    if (this._parentVO === value) return;
    this._parentVO = value;
    this.notifyChange('parentVO');
  }

  /** The class of the items. */
  get generator(): RecordClass | null {
    return this._generator;
  }

  set generator(value: RecordClass | null) {
    this._generator = value;
  }

  get length(): number {
    return this.source?.length ?? 0;
  }

  /** Replaces the items by those of server data; an item whose id comes again stays the same object. */
  override deserializeFromServer(list: any, chooser?: null): void;
  override deserializeFromServer(list: any, chooser: ClassChooser | null, createIndex?: boolean): void;
  override deserializeFromServer(list: any, chooser: ClassChooser | null = null, createIndex = true): void {
    const recordFor = this.recordFinder(chooser);
    this.source = elementsOf(list).map((element) => {
      const record = recordFor(element);
      if (typeof record?.deserializeFromServer !== 'function') return element;
      record.deserializeFromServer(element);
      return record;
    });
    if (createIndex) this.createIndex('id', true);
  }

  /** Replaces the items by those of a JSON form; an item whose id comes again stays the same object. */
  override deserialize(data: any, chooser: ClassChooser | null = null): void {
    const recordFor = this.recordFinder(chooser);
    const items: T[] = [];
    for (const element of elementsOf(data)) {
      let record = recordFor(element);
      const type = element?.['@type'];
      if (!record && type) {
        const RegisteredClass = RecordTree.DATA_TYPES[type];
        if (!RegisteredClass) {
          console.warn('SimpleCollection.deserialize', 'Invalid typeItem:', type, element);
          continue;
        }
        record = new RegisteredClass();
      }
      const isRecord = typeof record?.deserialize === 'function';
      if (isRecord) record.deserialize(element);
      items.push(isRecord ? record : element);
    }
    this.source = items;
    this.createIndex('id', true);
  }

  /** Gives for an element the item of its id, each item once, or a new one of the class chosen for it. */
  private recordFinder(chooser: ClassChooser | null): (element: any) => any {
    const records = this.source.filter((item): item is T & { id: unknown } => item instanceof BindableObject);
    const held = new Map(records.map((item) => [String(item.id ?? ''), item]));
    return (element) => {
      const id = String(element?.id ?? '');
      const item = id && held.get(id);
      held.delete(id);
      const ItemClass = chooser?.(element) ?? this._generator;
      return item || (ItemClass ? new ItemClass() : null);
    };
  }

  /** Puts an item at the end in place of the one with its id; with `notify` the collection is sorted again. */
  addUpdateItem(item: T, notify = true): void {
    if (!this.isLoaded('addUpdateItem')) return;
    this.removeItemById((item as any).id, false);
    this.addItem(item, false);
    if (!notify) return;
    this.refresh();
    this.notifyChange();
  }

  /** Adds an item without index and notice. */
  push(item: T): void {
    if (this.isLoaded('push')) this.source.push(item);
  }

  addItem(item: T, notify = true): void {
    if (!this.isLoaded('addItem')) return;
    this.source.push(item);
    this._addToIndexes(item);
    if (notify) this.notifyChange();
  }

  removeItem(item: T, notify = true): void {
    if (!this.isLoaded('removeItem')) return;
    ArrayUtil.removeItem(this.source, item);
    this._removeFromIndexes(item);
    if (notify) this.notifyChange();
  }

  getItemById(id: unknown): T | null {
    return this.isLoaded('getItemById', this.title) ? this.find('id', id) : null;
  }

  /** An item's position, or -1. */
  getItemIndex(item: T): number | null {
    return this.isLoaded('getItemIndex') ? this.source.indexOf(item) : null;
  }

  getItemAt(index: number): T | null {
    return this.isLoaded('getItemAt') ? (this.source[index] ?? null) : null;
  }

  /** The item whose member has the value. */
  getItemByParam(name: string, value: unknown): T | null {
    return this.isLoaded('getItemByParam', this.title) ? this.find(name, value) : null;
  }

  private find(name: string, value: unknown): T | null {
    if (this.hasIndex(name)) return this._indexHelper.getItem(name, value);
    return this.source.findLast((item: any) => looselyEqual(item?.[name], value)) ?? null;
  }

  /** Every item whose member has the value. */
  getItemsByParam(name: string, value: unknown): T[] | null {
    if (!this.isLoaded('getItemsByParam')) return null;
    return this.hasIndex(name) ? this._indexHelper.getItems(name, value) : ArrayUtil.getItemsByParam(this.source, name, value);
  }

  removeItemById(id: unknown, notify = true): void {
    if (!this.isLoaded('removeItemById')) return;
    const item = this.find('id', id);
    if (item) this.removeItem(item, notify);
  }

  /** Removes all items and indexes. */
  removeAll(): void {
    if (!this.length) return;
    this.source = [];
    this._indexHelper.clearIndexes();
    this.notifyChange();
  }

  /** Sets a member of every item to what the function gives for the item. */
  initField(name: string, valueFor: (item: T) => unknown): void {
    if (!this.isLoaded('initField')) return;
    for (const item of this.source) (item as any)[name] = valueFor(item);
  }

  /** Prepares the search keys of a member, so that `findList` need not fold every item's text. */
  initSearchField(name: string = this.searchField, lowerCase = true, noDiacritics = true): void {
    if (!this.isLoaded('initSearchField')) return;
    const keys = new Map<string, T>();
    for (const item of this.source) {
      let key = fold(name ? (item as any)[name] : item, lowerCase, noDiacritics);
      // Many names differ by their Polish letters alone.
      while (keys.has(key)) key += ' ';
      keys.set(key, item);
    }
    this.searchCol[name] = keys;
  }

  /** The items of which one of the members starts with the text, or contains it with `searchInString`. */
  findList(text: string, names: readonly string[] = [], lowerCase = true, noDiacritics = true): T[] | null {
    if (!this.loaded) {
      console.error('SimpleCollection.findList', 'not loaded', this);
      return null;
    }
    if (!text || !this.length) return this.source;
    const searched = fold(text, lowerCase, noDiacritics);
    const matches = (key: string) => (this.searchInString ? key.includes(searched) : key.startsWith(searched));
    const found = new Set<T>();
    for (const name of names.length ? names : [this.searchField]) {
      const keyOf = (item: any) => fold(item[name], lowerCase, noDiacritics);
      const keys = this.searchCol[name] ?? this.source.map((item): [string, T] => [keyOf(item), item]);
      for (const [key, item] of keys) if (matches(key)) found.add(item);
    }
    return [...found];
  }

  /** The items that a `SearcherTextFilter` finds; without fields the search member is taken as already folded. */
  findWithSearcherTextFilter(
    text: string,
    fields: readonly SearcherTextFilterFieldVO[] = [],
    ignoreCase = true,
    ignorePolishChars = true,
    matchType = SearcherTextFilter.MATCH_ALL_WORDS,
  ): T[] | null {
    if (!this.isLoaded('findList2')) return null;
    const searched = fields.length ? fields : [new SearcherTextFilterFieldVO(this.searchField, false, false)];
    return new SearcherTextFilter(searched, ignoreCase, ignorePolishChars, matchType).search(text, this.source);
  }

  /** An empty collection leaves no trace in the typed tree of the record that holds it. */
  override canSerializeToXML(): boolean {
    return this.length > 0;
  }

  /** Sorts the items by `sort`, if it is set. */
  refresh(): void {
    if (this.source && this.sort) this.source.sort(ArrayUtil.sortBy(this.sort));
  }

  /** Sorts by several members, the first being the main one. */
  sortBy(...names: string[]): void {
    for (const name of names.reverse()) this.source.sort(ArrayUtil.sortBy(name));
  }

  /** Sets a member of every item. */
  setProperty(name: string, value: unknown): void {
    ArrayUtil.setProperty(this.source, name, value);
  }

  /** Loads the items of the data source. */
  load(onResult: ResultFunction | null = null, onFault: ResultFunction | null = null): void {
    const { loadOperationClass: LoadOperation } = SimpleCollection;
    if (LoadOperation) new LoadOperation(this, onResult, onFault).execute();
    else console.error('SimpleCollection.load invalid loadOperationFactory');
  }

  /** Tells whoever waits that the items can be used. */
  setLoaded(): void {
    this.loading = false;
    this.loaded = true;
    this.dispatchEvent(new SimpleEvent(AppEvent.COLLECTION_LOADED, this));
  }

  /** The greatest modification date of the items, or null. */
  get lastModified(): any {
    return this.source
      .map((item: any) => item[this.lastModifiedField] ?? null)
      .reduce((latest, value) => (latest === null || (value !== null && value > latest) ? value : latest), null);
  }

  /** A new collection of the same item objects, with the settings for choice and search. */
  override clone(): this {
    if (!this.isLoaded('clone')) return null as any;
    const copy = new SimpleCollection([...this.source]);
    copy.assignFields(this, [
      'sourceId',
      'title',
      'searchTitle',
      'searchField',
      'labelField',
      'searchLabelField',
      'dataField',
      'searchRowHeight',
      'searchInString',
      'selectRequired',
      'validateProvider',
      'generator',
      'sort',
      'searchCol',
    ]);
    return copy as this;
  }

  filter(test: (item: T, index: number) => unknown): T[] {
    return this.source.filter(test);
  }

  concat(...lists: (T | T[])[]): T[] {
    return this.source.concat(...(lists as T[][]));
  }

  map<R>(valueFor: (item: T, index: number) => R): R[] {
    return this.source.map(valueFor);
  }

  private isLoaded(operation: string, ...details: unknown[]): boolean {
    if (!this.loaded) console.error(`SimpleCollection.${operation}`, 'not loaded', this, ...details);
    return this.loaded;
  }
}

/** The elements of a list, a collection or the JSON form of one. */
function elementsOf(data: any): any[] {
  const list = Array.isArray(data) ? data : data?.source;
  return Array.isArray(list) ? list : [];
}

function fold(value: unknown, lowerCase: boolean, noDiacritics: boolean): string {
  const text = String(value ?? '');
  const plain = noDiacritics ? StringUtil.clearDiactricts(text) : text;
  return lowerCase ? plain.toLowerCase() : plain;
}
