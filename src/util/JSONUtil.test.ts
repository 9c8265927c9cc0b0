import { afterEach, expect, test } from 'vitest';
import { JSONUtil } from './JSONUtil';

afterEach(() => JSON.useDateParser?.(false));

test('reads ISO date-times as dates', () => {
  JSONUtil.init();
  const text = '{"title":"PIT-37","day":"2024-02-15","saved":"2024-02-15T12:00:00.000Z"}';
  const saved = new Date('2024-02-15T12:00:00Z');
  expect(JSON.parseWithDate(text)).toEqual({ title: 'PIT-37', day: '2024-02-15', saved });
  expect(JSON.parseWithDate(text, (_, value) => (value instanceof Date ? value.getTime() : value)).saved).toBe(saved.getTime());
  expect(() => JSON.parseWithDate('{')).toThrow('JSON content could not be parsed');
  JSON.useDateParser();
  expect(JSON.parse(text).saved).toEqual(saved);
  JSON.useDateParser(false);
  expect(JSON.parse(text).saved).toBe('2024-02-15T12:00:00.000Z');
});

test('writes members in the order of their names', () => {
  expect(JSONUtil.stringifySorted({ b: [{ d: 1, c: new Date(0) }], a: null }, false)).toBe(
    '{"a":null,"b":[{"c":"1970-01-01T00:00:00.000Z","d":1}]}',
  );
  expect(JSONUtil.stringifySorted({ b: 1, a: 2 })).toBe('{\n   "a": 2,\n   "b": 1\n}');
});

test('shows a value inside markup as plain text', () => {
  expect(JSONUtil.stringifyPrint({ a: '<b>' })).toBe('{<br class="br">&nbsp;&nbsp;"a":&nbsp;"&lt;b&gt;"<br class="br">}');
});

test('tells what cannot be written', () => {
  const cycle: { self?: unknown } = {};
  cycle.self = cycle;
  expect(JSONUtil.safeStringify(cycle)).toBe('Invalid JSON');
});
