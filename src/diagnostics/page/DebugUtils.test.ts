/*
 * Checks the arithmetic of fillTestLocalStorage against data that is already stored.
 */
import { expect, test } from 'vitest';
import { LocalDataService } from '#data/LocalDataService';
import { DebugUtils } from './DebugUtils';

test('the storage is filled to just above a size, and no further', () => {
  // Takes 30 KB at 512 letters each. Filling to 100 adds 100 - 30 + 1 = 71, hence 101. Filling to
  // 20 first removes the earlier filler and then finds 20 - 30 + 1 = -9 missing, so nothing is
  // added and 30 remain.
  localStorage.setItem('table.forms.1', 'x'.repeat(512 * 30));
  DebugUtils.fillTestLocalStorage(100);
  expect(LocalDataService.localStorageSize()).toBe(101);
  DebugUtils.fillTestLocalStorage(20);
  expect(LocalDataService.localStorageSize()).toBe(30);
});
