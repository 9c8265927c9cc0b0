/*
 * Runs the filter over short lists of names and compares the items that pass, in list order. The
 * table goes through the five kinds of match on a single member. The second test takes items with
 * two members, a field that keeps its case, a field of the wrong type and an empty text.
 */
import { expect, test } from 'vitest';
import { SearcherTextFilter } from './SearcherTextFilter';
import { SearcherTextFilterFieldVO } from './SearcherTextFilterFieldVO';

const { MATCH_QUOTE, MATCH_ANY_WORD, MATCH_ALL_WORDS, MATCH_ALL_START_WORDS, MATCH_START_QUOTE } = SearcherTextFilter;
const fields = ['name', 'surname'].map((name) => new SearcherTextFilterFieldVO(name));

// Only a space marks the start of a word, so "kow nowak" misses "Anna Kowalska-Nowak", while
// "nowak" alone is found there as text that occurs anywhere.
test.each([
  ['jan kow', MATCH_ALL_WORDS, ['Jan Kowalski', 'Kowalski Jan']],
  ['jan kow', MATCH_QUOTE, ['Jan Kowalski']],
  ['ski', MATCH_ALL_START_WORDS, ['Jan Kowalski', 'Kowalski Jan']],
  ['ski', MATCH_START_QUOTE, []],
  ['nowak', MATCH_ALL_WORDS, ['Anna Kowalska-Nowak']],
  ['kow nowak', MATCH_ALL_WORDS, []],
  ['xyz jan', MATCH_ANY_WORD, ['Jan Kowalski', 'Kowalski Jan']],
  ['łodź', MATCH_QUOTE, ['Lodz']],
  [' ', MATCH_QUOTE, ['Jan Kowalski', 'Kowalski Jan', 'Anna Kowalska-Nowak', 'Lodz']],
])('finds "%s" by kind %i', (text, kind, found) => {
  const items = ['Jan Kowalski', 'Kowalski Jan', 'Anna Kowalska-Nowak', 'Lodz'].map((name) => ({ name }));
  expect(new SearcherTextFilter(fields, true, true, kind).search(text, items).map((item) => item.name)).toEqual(found);
});

test('the first member with a value decides for the start; a member that keeps its case is compared so', () => {
  const items = [{ name: 'Jan', surname: 'Kowalski' }, { surname: 'Kowalska' }];
  expect(new SearcherTextFilter(fields, true, true, MATCH_START_QUOTE).search('kow', items)).toEqual([items[1]]);
  expect(new SearcherTextFilter([new SearcherTextFilterFieldVO('surname', false)]).search('kow', items)).toEqual([]);
  // A bare string is not a field object and is skipped, so no member is left to match.
  expect(new SearcherTextFilter(['surname']).search('kow', items)).toEqual([]);
  expect(new SearcherTextFilter(fields).search('', items)).toBe(items);
});
