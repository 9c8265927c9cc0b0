import { expect, test, vi } from 'vitest';
import { DateUtil } from './DateUtil';

const day = (text: string) => new Date(`${text}T00:00:00`);

test.each(['2023-04-09', '2024-03-31', '2025-04-20', '2285-03-22', '2038-04-25'])('finds Easter on %s', (easter) => {
  expect(DateUtil.getEasterSunday(Number(easter.slice(0, 4)))).toEqual(day(easter));
});

test.each<[string, string, boolean, boolean, number]>([
  ['2024-01-01', '2024-01-01', false, true, 1],
  ['2024-01-01', '2024-01-01', false, false, 0],
  ['2024-01-03', '2024-01-01', false, true, -3],
  ['2024-01-03', '2024-01-01', false, false, -2],
  // Over both changes of the clock.
  ['2023-03-25', '2023-03-27', false, true, 3],
  ['2023-10-28', '2023-10-30', false, true, 3],
  ['2023-05-01', '2023-05-05', true, true, 3],
  ['2023-05-02', '2023-05-05', true, true, 3],
  ['2023-05-02', '2023-05-05', true, false, 2],
  ['2023-05-05', '2023-05-01', true, true, -3],
  ['2023-06-05', '2023-06-11', true, true, 4],
  ['2010-01-04', '2010-01-08', true, true, 5],
  ['2023-01-02', '2023-01-06', true, true, 4],
  ['2023-05-02', '2023-05-02', true, false, 0],
])('counts the days from %s to %s (business days: %s, inclusive: %s)', (from, to, business, inclusive, count) => {
  expect(DateUtil.getTimePeriod(day(from), day(to), business, inclusive)).toBe(count);
});

test('counts no days without a date', () => {
  expect(DateUtil.getTimePeriod(null, day('2024-01-01'))).toBe(0);
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(DateUtil.getTimePeriod('01-01-2024' as any, day('2024-01-01'))).toBe(0);
  expect(log).toHaveBeenCalled();
});

test.each<[string, boolean, string]>([
  ['2023-05-04', true, '2023-05-02'],
  ['2023-04-11', true, '2023-04-07'],
  ['2023-04-11', false, '2023-04-11'],
  ['2024-01-01', true, '2023-12-29'],
])('finds the last business day before %s (the day itself left out: %s)', (date, exclude, found) => {
  expect(DateUtil.findLastBuissnesDay(date, exclude)).toBe(found);
});

test('adds calendar days, whatever the clock does', () => {
  expect(DateUtil.addDays(day('2023-10-29'), 1)).toEqual(day('2023-10-30'));
  expect(DateUtil.addDays(day('2023-03-27'), -1)).toEqual(day('2023-03-26'));
});

test.each([
  ['2023-03-31', 1, '2023-02-28'],
  ['2024-03-31', 1, '2024-02-29'],
  ['2024-03-31', 2, '2024-01-31'],
  ['2024-01-15', 1, '2023-12-15'],
])('goes from %s %i months back', (date, months, result) => {
  expect(DateUtil.getPreviousMonth(day(date), months)).toEqual(day(result));
});
