import { StringUtil } from '#util/StringUtil';
import { SearcherTextFilterFieldVO } from './SearcherTextFilterFieldVO';

/** Finds the items whose members hold a typed text. */
export class SearcherTextFilter {
  /** The whole text occurs anywhere. */
  static readonly MATCH_QUOTE = 1;
  /** The whole text occurs anywhere, or one of its words begins a word. */
  static readonly MATCH_ANY_WORD = 2;
  /** The whole text occurs anywhere, or each of its words begins a word. */
  static readonly MATCH_ALL_WORDS = 3;
  /** The same as `MATCH_ALL_WORDS`. */
  static readonly MATCH_ALL_START_WORDS = 4;
  /** The first member that holds a value starts with the whole text. */
  static readonly MATCH_START_QUOTE = 5;

  _searchText = '';
  _searchTextValue = '';
  _searchTextParts: string[] = [];

  constructor(
    readonly _fields: readonly unknown[],
    readonly _ignoreCase = true,
    readonly _ignorePolishChars = true,
    readonly _matchType = SearcherTextFilter.MATCH_ALL_WORDS,
  ) {}

  /** The items that pass, in their order; the given list itself when there is nothing to search for or in. */
  search<T>(text: string, items: T[]): T[] {
    if (!Array.isArray(items)) return [];
    if (!text || !items.length) return items;
    this._searchText = text;
    this._initSearchValues();
    return items.filter((item) => this._isValid(item));
  }

  _initSearchValues(): void {
    this._searchTextValue = fold(StringUtil.trim(this._searchText), this._ignoreCase, this._ignorePolishChars);
    const wholeText = [SearcherTextFilter.MATCH_QUOTE, SearcherTextFilter.MATCH_START_QUOTE].includes(this._matchType);
    this._searchTextParts = wholeText ? [] : this._searchTextValue.split(' ').map((word) => StringUtil.trim(word));
  }

  _isValid(item: any): boolean {
    if (!this._searchTextValue) return true;
    for (const field of this._fields) {
      if (!this._checkInstanceof(field)) continue;
      try {
        const value = String(item[field.prop] ?? '');
        if (!value || value === 'null') continue;
        const text = fold(value, field.ignoreCase, field.ignorePolishChars);
        if (this._matchType === SearcherTextFilter.MATCH_START_QUOTE) return text.startsWith(this._searchTextValue);
        if (text.includes(this._searchTextValue) || this.hasWords(` ${text}`)) return true;
      } catch (error) {
        console.warn('Błąd filtrowania', (error as Error).message);
      }
    }
    return false;
  }

  _checkInstanceof(field: unknown): field is SearcherTextFilterFieldVO {
    return field instanceof SearcherTextFilterFieldVO;
  }

  private hasWords(text: string): boolean {
    const begins = (word: string) => text.includes(` ${word}`);
    if (this._matchType === SearcherTextFilter.MATCH_ANY_WORD) return this._searchTextParts.some(begins);
    return this._searchTextParts.length > 0 && this._searchTextParts.every(begins);
  }
}

function fold(text: string, ignoreCase: boolean, ignorePolishChars: boolean): string {
  const plain = ignorePolishChars ? StringUtil.clearDiactricts(text) : text;
  return ignoreCase ? plain.toLowerCase() : plain;
}
