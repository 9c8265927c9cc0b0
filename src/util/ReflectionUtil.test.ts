import { expect, test } from 'vitest';
import { ReflectionUtil } from './ReflectionUtil';
import { ValueObject } from './ValueObject';

class Income extends ValueObject {
  sum() {}
}

test('follows the classes of an object upwards', () => {
  expect(ReflectionUtil.getObjectClassNames(new Income())).toEqual(['Income', 'ValueObject']);
  expect(ReflectionUtil.getObjectPrototypes(Income)[0].keys).toContain('sum');
  expect(ReflectionUtil.isInstanceOrPrototypeOf(Income, ValueObject)).toBe(true);
  expect(ReflectionUtil.isInstanceOrPrototypeOf(new ValueObject(), Income)).toBe(false);
});
