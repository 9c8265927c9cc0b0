import { expect, test } from 'vitest';
import { ClassUtil } from './ClassUtil';
import { ReflectionUtil } from './ReflectionUtil';
import { ValueObject } from './ValueObject';

class Income extends ValueObject {
  sum() {}
}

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

test('follows the classes of an object upwards', () => {
  expect(ReflectionUtil.getObjectClassNames(new Income())).toEqual(['Income', 'ValueObject']);
  expect(ReflectionUtil.getObjectPrototypes(Income)[0].keys).toContain('sum');
  expect(ReflectionUtil.isInstanceOrPrototypeOf(Income, ValueObject)).toBe(true);
  expect(ReflectionUtil.isInstanceOrPrototypeOf(new ValueObject(), Income)).toBe(false);
});
