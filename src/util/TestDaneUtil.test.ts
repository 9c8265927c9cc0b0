import { expect, test, vi } from 'vitest';
import { ValidationUtil } from '#checks/ValidationUtil';
import { DataFormatter } from './DataFormatter';
import { TestDaneUtil } from './TestDaneUtil';

test('a made-up PESEL is valid, whatever is drawn', () => {
  for (const drawn of [0, 0.82, 0.83, 0.999_999]) {
    vi.spyOn(Math, 'random').mockReturnValue(drawn);
    expect(ValidationUtil.validatePESEL(TestDaneUtil.debugGeneratePesel())).toEqual([]);
  }
  expect(DataFormatter.dateFromPESEL(TestDaneUtil.debugGeneratePesel())).toBe('2020-12-23');
});
