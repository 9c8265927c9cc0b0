/*
 * Pins down how loosely typed values are compared, read, summed, copied and sorted. Two kinds of
 * equality stand side by side: identity, which descends into lists but not into objects, and
 * structure, which descends into both. The tables run one body for many rows, so a new case needs
 * just another row.
 */
import { createElement } from 'react';
import { expect, test } from 'vitest';
import { ObjectUtil } from './ObjectUtil';

test('lists what changed between two objects', () => {
  expect(ObjectUtil.strictEqualChanges({ a: 1, b: 2 }, { b: 3, c: 4 })).toEqual([
    { prop: 'a', oldV: 1, newV: undefined },
    { prop: 'b', oldV: 2, newV: 3 },
    { prop: 'c', oldV: undefined, newV: 4 },
  ]);
  expect(ObjectUtil.strictEqualChangesSimple({ a: 1, b: 2 }, { b: 3 }, ['b'])).toEqual(['a']);
  expect(ObjectUtil.isStrictEqual([1, [2, Number.NaN]], [1, [2, Number.NaN]])).toBe(true);
  expect(ObjectUtil.isStrictEqual({ a: 1 }, { a: 1 })).toBe(false);
});

// An undefined member still counts as a member, so `{ a: undefined }` differs from `{}`. Two files
// differ even when built alike, because they show no members of their own to compare.
test.each<[unknown, unknown, boolean]>([
  [{ a: 5, b: null }, { b: undefined, a: '5' }, true],
  [{ a: undefined }, {}, false],
  [[1, { a: [2] }], [1, { a: [2] }], true],
  [[], {}, false],
  [0, '', false],
  [new Date(5), new Date(5), true],
  [new Date(5), new Date(6), false],
  [new File(['a'], 'a'), new File(['b'], 'b'), false],
  [createElement('b', { title: 'x' }), createElement('b', { title: 'x' }), true],
  [createElement('b', { title: 'x' }), createElement('b', { title: 'y' }), false],
])('compares %j and %j by structure', (a, b, equal) => {
  expect(ObjectUtil.deepEqual(a, b)).toBe(equal);
  expect(ObjectUtil.deepEqual(b, a)).toBe(equal);
});

// Each form leads back to itself through its section, so without the memory of pairs already under
// comparison the recursion would not end.
test('compares records that hold each other', () => {
  const make = (title: string) => {
    const form = { title, section: {} };
    form.section = { form };
    return form;
  };
  expect(ObjectUtil.deepEqual(make('PIT-37'), make('PIT-37'))).toBe(true);
  expect(ObjectUtil.deepEqual(make('PIT-37'), make('PIT-36'))).toBe(false);
});

// The `DateUTC` row holds 22:00 UTC on 30 April; two hours more make it 1 May, expected as a local
// day so that the test passes in any time zone.
test.each<[unknown, string, unknown]>([
  ['12px', 'int', 12],
  ['abc', 'int', 0],
  ['-1.5e2 zł', 'Number', -150],
  ['abc', 'Number', Number.NaN],
  ['60 000,50', 'Number', 60_000.5],
  ['-1\u00a0234\u00a0567,8 zł', 'Number', -1_234_567.8],
  ['60.000,50', 'Number', 60_000.5],
  ['60,000.50', 'Number', 60_000.5],
  ['60 000', 'int', 60_000],
  ['2023-05-01T10:00:00Z', 'Date', new Date(Date.UTC(2023, 4, 1, 10))],
  ['86400000', 'Date', new Date(86_400_000)],
  ['abc', 'Date', null],
  [0, 'Date', null],
  [Date.UTC(2023, 3, 30, 22), 'DateUTC', new Date(2023, 4, 1)],
  ['', 'DateUTC', null],
  [false, 'Boolean', false],
  ['1', 'Boolean', true],
  ['yes', 'Boolean', false],
  [5, 'String', '5'],
  [true, 'int', 1],
  ['5', 'Unknown', '5'],
])('reads %j as %s', (value, type, result) => {
  expect(ObjectUtil.parseSimpleType(value, type)).toEqual(result);
});

test('sums what reads as a number', () => {
  expect(ObjectUtil.summary({ a: '1.5', b: 2, c: 'x', d: null, e: 9 }, 'a', 'b', 'c', 'd')).toBe(3.5);
  expect(ObjectUtil.summary<{ a: number }>(null, 'a')).toBe(0);
  expect(ObjectUtil.summary3({ a: '1', b: '2 zł' })).toBe(3);
});

test('copies members, inherited ones too', () => {
  const source = Object.assign(Object.create({ inherited: 1 }), { _own: 2, none: null });
  expect(ObjectUtil.assign({}, source, '1')).toEqual({ inherited1: 1, _own1: 2, none1: null });
  // `_own` is dropped as private and `none` for its null, which leaves the inherited member.
  expect(ObjectUtil.assign({}, source, '', true, false)).toEqual({ inherited: 1 });
});

test('orders texts the Polish way, what is no text last', () => {
  const texts = ['zebra', undefined, 'Ącki', 'łoś', 'lis', 'adam'];
  // `sort` itself puts undefined last without calling the comparison, so the two null checks below
  // test that rule directly.
  expect([...texts].sort((a, b) => ObjectUtil.stringCompare(a, b, true))).toEqual([
    'adam',
    'Ącki',
    'lis',
    'łoś',
    'zebra',
    undefined,
  ]);
  expect(ObjectUtil.stringCompare(null, 'a')).toBe(1);
  expect(ObjectUtil.stringCompare('a', null)).toBe(-1);
});
