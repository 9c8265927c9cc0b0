/*
 * Runs both attachment pages through openPage, entering values and pressing Next, and compares the
 * record that is left. Member names with a trailing underscore hold what the form is told.
 */
import { expect, test } from 'vitest';
import { openPage } from '../../testing/openPage';
import { relations } from './PitTPPodatnika';
import { transactions } from './PitTPPodatnika2';

test('the form is told yes or no for each relation, and that a field of business is none', () => {
  const { data, enter } = openPage(relations, {}, { Rok: '2017' });
  enter({ p9: true });
  // Only p9 was entered; the remaining answers must come from opening and from the change hook.
  expect(data).toMatchObject({ p8_: 2, p9_: 1, p13_: 2, p28_: 2, p18_: '' });
});

test('a kind of transaction has its details while it has a value, and leaves none behind', () => {
  const { data, enter, next } = openPage(transactions, {}, { Rok: '2017' });
  enter({ p29_: '2', p30: true, p31: 40, p32: 'DE', p103_: '3', p104: 'FR', p127_: '1' });
  expect(data).toMatchObject({ p30_: 1, p128_: 2, p135_: 2 });
  enter({ p29_: '' });
  expect(next()).toEqual([]);
  expect(data).toMatchObject({ p103_: '3', p104: 'FR', p127_: '1' });
  // The kind that starts at p29_ was cleared and p131_ was never chosen, so save has to remove
  // both, while p103_ and p127_ keep theirs.
  expect(Object.keys(data).filter((name) => /^p(29|3[0-2]|131)/.test(name))).toEqual([]);
});

test('other payments to related parties need their share and country', () => {
  const { enter, next } = openPage(transactions, {}, { Rok: '2017' });
  enter({ p131_: '1', p134: 'DE', p133: 0 });
  expect(next()).toEqual([expect.stringContaining('dokończ wypełnianie pola')]);
  enter({ p133: 10 });
  expect(next()).toEqual([]);
});
