import { expect, test } from 'vitest';
import { JSONUtil } from './JSONUtil';

test('writes members in the order of their names', () => {
  expect(JSONUtil.stringifySorted({ b: [{ d: 1, c: new Date(0) }], a: null }, false)).toBe(
    '{"a":null,"b":[{"c":"1970-01-01T00:00:00.000Z","d":1}]}',
  );
  expect(JSONUtil.stringifySorted({ b: 1, a: 2 })).toBe('{\n   "a": 2,\n   "b": 1\n}');
});

test('tells what cannot be written', () => {
  const cycle: { self?: unknown } = {};
  cycle.self = cycle;
  expect(JSONUtil.safeStringify(cycle)).toBe('Invalid JSON');
});
