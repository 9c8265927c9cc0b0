import { expect, test } from 'vitest';
import { ArrayUtil } from './ArrayUtil';

const [first, second, third] = [
  { id: 5, k: 1, title: 'A' },
  { id: 6, k: 2, title: 'b' },
  { id: 5, k: 1, title: 'a' },
];
const items = [first, second, third];

test('finds the last item by a member, numbers also by their text', () => {
  expect(ArrayUtil.getItemById(items, '5')).toBe(third);
  expect(ArrayUtil.getItemById([{ title: 'without id' }], null)).toBeNull();
  expect(ArrayUtil.getItemsByParam(items, 'k', '1')).toEqual([first, third]);
  expect(ArrayUtil.getItemByParam(items, 'k', 3)).toBeNull();
});

test('removes only what is there', () => {
  const list = [...items];
  ArrayUtil.removeItem(list, { ...first });
  ArrayUtil.removeItemById(list, 7);
  expect(list).toEqual(items);
  ArrayUtil.removeItemById(list, 5);
  expect(list).toEqual([first, second]);
});

test('keeps the last item of each value at the place of the first', () => {
  expect(ArrayUtil.getUniqueItemsByParam(items, 'k')).toEqual([third, second]);
});

test('sorts by members in either direction', () => {
  expect([...items].sort(ArrayUtil.sortBy('-title'))).toEqual([second, first, third]);
  expect([...items].sort(ArrayUtil.sortBy2('-k', 'title'))).toEqual([second, first, third]);
  expect(ArrayUtil.sortBy('title')({}, first)).toBe(0);
  const names = ['Zofia', 'łukasz', 'Leon', 'Ćwik', 'Cyran'].map((name) => ({ name }));
  expect(names.sort(ArrayUtil.sortBy('name')).map(({ name }) => name)).toEqual(['Cyran', 'Ćwik', 'Leon', 'łukasz', 'Zofia']);
});

test('sums members and groups by keys', () => {
  expect(ArrayUtil.summary([{ v: '1.5' }, { v: 'x' }, null, { v: 2 }], 'v')).toBe(3.5);
  expect(ArrayUtil.summary({ a: 1, b: '2' })).toBe(3);
  const dict = ArrayUtil.toDictOfArrays([...items, { id: 0 }]);
  expect({ ...dict }).toEqual({ 5: [first, third], 6: [second] });
});

test('tells which items another list does not hold', () => {
  const held = [{ k: [2, 3] }, { k: null }];
  expect(ArrayUtil.getDifference(items, held, 'k')).toEqual([first, third]);
  expect(ArrayUtil.getDifference(items, [], 'k')).toBe(items);
});
