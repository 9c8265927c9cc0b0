import { SearcherTextFilter } from './SearcherTextFilter';
import { SearcherTextFilterFieldVO } from './SearcherTextFilterFieldVO';
import { SimpleCollection } from './SimpleCollection';

/** A collection that comes from a data file and completes its items each time they have been read. */
export class DictionaryCollection<T = any> extends SimpleCollection<T> {
  /** By member, each item behind its prepared search key. */
  private readonly _keyedItems: Record<string, [key: string, item: T][]> = {};

  constructor(
    sourceId: string,
    title: string,
    searchTitle: string = title,
    readonly _prepare: ((collection: SimpleCollection<T>) => void) | null = null,
  ) {
    super([], title, searchTitle);
    this.sourceId = sourceId;
    this.loaded = false;
  }

  override initSearchField(name: string = this.searchField, lowerCase = true, noDiacritics = true): void {
    super.initSearchField(name, lowerCase, noDiacritics);
    this._keyedItems[name] = [...(this.searchCol[name] ?? [])];
  }

  /** Goes through the prepared keys where it can: folding thousands of place names at each key press is too slow. */
  override findWithSearcherTextFilter(
    text: string,
    fields: readonly SearcherTextFilterFieldVO[] = [],
    ignoreCase = true,
    ignorePolishChars = true,
    matchType = SearcherTextFilter.MATCH_ALL_WORDS,
  ): T[] | null {
    const [field, ...others] = fields;
    const keyedItems = field?.ignoreCase && field.ignorePolishChars && this._keyedItems[field.prop];
    if (!text || !keyedItems || others.length || !this.loaded) {
      return super.findWithSearcherTextFilter(text, fields, ignoreCase, ignorePolishChars, matchType);
    }
    const keys = [new SearcherTextFilterFieldVO('0', false, false)];
    return new SearcherTextFilter(keys, ignoreCase, ignorePolishChars, matchType)
      .search(text, keyedItems)
      .map(([, item]) => item);
  }
}
