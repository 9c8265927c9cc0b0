import { expect, test } from 'vitest';
import { ClassUtil } from './ClassUtil';

class Income {}

test.each<[unknown, string | undefined]>([
  [new Income(), 'Income'],
  [Income, 'Income'],
  ['a', 'String'],
  [1, 'Number'],
  [false, 'Boolean'],
  [[], 'Array'],
  [{ constructor: 'a' }, 'Object'],
  [Object.create(null), 'Object'],
  [new Date(), 'Date'],
  [Number.NaN, 'NaN'],
  [null, undefined],
])('names the class of a value (%#)', (value, name) => {
  expect(ClassUtil.getClassName(value)).toBe(name);
});
