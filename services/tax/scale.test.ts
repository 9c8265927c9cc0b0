import { expect, test } from 'vitest';
import { grosze } from './amounts';
import { scaleTax } from './scale';

// Bases on both sides of each point at which the reduction changes.
test.each([
  ['2016', 1243.98, 19470.06],
  ['2017', 1100.35, 19664.09],
  ['2018', 713.59, 19664.09],
  ['2019', 703.68, 19455.29],
  ['2021', 673.95, 18828.93],
  ['2022', 0, 8400],
])('the tax of %s on 10 000 and on 100 000 zł', (year, ...taxes) => {
  expect([10_000, 100_000].map((base) => scaleTax({ year, income: grosze(base), parts: 1, exemptAbroad: 0 }) / 100)).toEqual(
    taxes,
  );
});

// Half of the tax would be 7144.195 zł.
test('the tax of spouses is rounded once', () => {
  expect(scaleTax({ year: '2019', income: grosze(86_676), parts: 2, exemptAbroad: 0 })).toBe(grosze(14288.39));
});
