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
  expect(ArrayUtil.getItemByParam(items, 'k', 3)).toBeNull();
});

test('removes only what is there', () => {
  const list = [...items];
  ArrayUtil.removeItem(list, { ...first });
  expect(list).toEqual(items);
  ArrayUtil.removeItem(list, third);
  expect(list).toEqual([first, second]);
});

test('sorts by members in either direction', () => {
  expect([...items].sort(ArrayUtil.sortBy('-title'))).toEqual([second, first, third]);
  expect(ArrayUtil.sortBy('title')({}, first)).toBe(0);
});

test('sums members', () => {
  expect(ArrayUtil.summary([{ v: '1.5' }, { v: 'x' }, null, { v: 2 }], 'v')).toBe(3.5);
  expect(ArrayUtil.summary({ a: 1, b: '2' })).toBe(3);
});
