/*
 * Holds calendar arithmetic against known dates: holidays, business days, due days, quarters and
 * month names. Dates are compared as local midnights, or as stored text where a method returns
 * text. Cases that ask for the present date pass only while the clock reads a day in the first
 * quarter of 2024.
 */
import { expect, test, vi } from 'vitest';
import { DateUtil, type PayKind } from './DateUtil';

/**
 * With a time the text is read as local; a bare date would be taken as UTC and could miss local
 * midnight.
 */
const day = (text: string) => new Date(`${text}T00:00:00`);

// The last two years reach both ends of 22 + moon + weekday: 22 + 0 + 0 is 22 March, 22 + 28 + 6 =
// 56 is 25 April.
test.each(['2023-04-09', '2024-03-31', '2025-04-20', '2285-03-22', '2038-04-25'])('finds Easter on %s', (easter) => {
  expect(DateUtil.getEasterSunday(Number(easter.slice(0, 4)))).toEqual(day(easter));
});

// 6 January is worked in 2010 but free in 2023. Backwards, the inclusive day is taken off: -2
// becomes -3.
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
  // A text passes the check for missing dates and throws in `midnight`, so this 0 comes from the
  // catch that logs.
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

// Months count from 0: in December (11) the 25th and 26th are holidays, so payment moves to the
// 27th.
test.each<[number, number, PayKind, string]>([
  [2023, 3, 'PIT', '2023-04-20'],
  [2023, 4, 'ZUS', '2023-05-22'],
  [2023, 11, 'VAT', '2023-12-27'],
])('finds the pay day of %i, month %i, for %s', (year, month, kind, date) => {
  expect(DateUtil.getPayDate(year, month, kind)).toEqual(day(date));
});

test('adds calendar days, whatever the clock does', () => {
  expect(DateUtil.addDays(day('2023-10-29'), 1)).toEqual(day('2023-10-30'));
  expect(DateUtil.addDays(day('2023-03-27'), -1)).toEqual(day('2023-03-26'));
});

// The day must become 1 before the month moves, or 31 March would roll over February back into
// March.
test.each([
  ['2023-03-31', 1, '2023-02-28'],
  ['2024-03-31', 1, '2024-02-29'],
  ['2024-03-31', 2, '2024-01-31'],
  ['2024-01-15', 1, '2023-12-15'],
])('goes from %s %i months back', (date, months, result) => {
  expect(DateUtil.getPreviousMonth(day(date), months)).toEqual(day(result));
});

test('knows quarters', () => {
  expect(DateUtil.getQuarterStartDate(day('2022-05-31'))).toEqual(day('2022-04-01'));
  expect([1, 3, 4, 9, 12].map(DateUtil.getQuarterNumberFromNumber)).toEqual([1, 1, 2, 3, 4]);
  expect(DateUtil.getQuarterNumberFromDate()).toBe(1);
  expect(DateUtil.getQuarterCompartment(2)).toBe('kwiecień - czerwiec');
  expect(() => DateUtil.getQuarterNumberFromNumber(13)).toThrow('Podana liczba nie mieści się w zakresie 1-12');
  expect(() => DateUtil.getQuarterCompartment(5)).toThrow('Wystąpił błąd podczas generowania przedziału');
});

test('takes years and months out of dates', () => {
  expect(DateUtil.extractYearFromDate('2023-05-01')).toBe(2023);
  expect(DateUtil.extractMonthFromDate(day('2023-05-01'))).toBe(5);
  expect(DateUtil.extractYearFromDate('')).toBe(0);
});

test('offers the months and the years up to this one', () => {
  expect(DateUtil.MONTHS_ARRAY[11]).toMatchObject({ title: 'grudzień' });
  expect(DateUtil.getYearsProvider(2022)).toEqual([
    { id: 2022, title: '2022' },
    { id: 2023, title: '2023' },
    { id: 2024, title: '2024' },
  ]);
});

// The first three letters, without accents or case, pick the month; the dot after a shortened name
// is replaced along with it.
test.each(['12 września 2023', '12 wrz. 2023', '12 Wrzesień 2023'])('reads %s', (text) => {
  expect(DateUtil.translateDateString(text)).toBe('Tue Sep 12 2023');
});
