import { expect, test, vi } from 'vitest';
import { CurrencyFieldFormatter } from './CurrencyFieldFormatter';
import { DataFormatter } from './DataFormatter';
import { MathUtil } from './MathUtil';
import { NumberFormatter } from './NumberFormatter';

test.each<[number, number, number]>([
  [1.005, 2, 1.01],
  [-1.005, 2, -1.01],
  [2.5, 0, 3],
  [-2.5, 0, -3],
  [-0.001, 2, 0],
  [1.2345678, -1, 1.234568],
  [Number.NaN, 2, 0],
])('rounds %d to %d decimals', (value, precision, result) => {
  expect(MathUtil.round(value, precision)).toBe(result);
});

test.each<[unknown, number, number]>([
  ['1 234,56', 2, 1234.56],
  ['1\u00a0234,56', 2, 1234.56],
  ['1,5 zł', 2, 1.5],
  ['1.234', 2, 1234],
  ['45,678', 2, 45678],
  ['45,678', 3, 45.678],
  ['1.234.567', 3, 1_234_567],
  ['0.125', 2, 0.13],
  ['-0,125', 2, -0.13],
  [' 0,125', 2, 0.13],
  ['0,499', 0, 0],
  [',125', 2, 0.13],
  ['2.345,67', 2, 2345.67],
  ['2,345.678', 2, 2345.68],
  ['1.234.56', 2, 1234.56],
  ['3.3000000000000003', 2, 3.3],
  ['1.2345', -1, 1.2345],
  ['-5,5', 2, -5.5],
  ['5-6', 2, 5],
  ['60 000,50 zł.', 2, 60000.5],
  ['ok. 1.234 zł. brutto', 2, 1234],
  ['12,50,-', 2, 12.5],
  ['abc', 2, Number.NaN],
  [' \t\n', 2, Number.NaN],
  [null, 2, Number.NaN],
  [1.005, 2, 1.01],
])('reads %j with %d decimals', (value, precision, result) => {
  expect(DataFormatter.parseNumber(value, precision)).toBe(result);
});

test('gives 0 or none for an amount that does not read, where asked', () => {
  expect(DataFormatter.parseDefaultNumber('abc')).toBe(0);
  expect(CurrencyFieldFormatter.parseValue('', 2, true)).toBeNull();
  expect(CurrencyFieldFormatter.parseValue('', 2)).toBeNaN();
});

test.each<[string, number | null]>([
  ['1 234,56 zł ', 1234.56],
  ['PLN 1.234,56', 1234.56],
  ['1,234.56', 1234.56],
  ["1'234.56", 1234.56],
  ['1.234.567,8 zł.', 1234567.8],
  ['+12,5,', 12.5],
  ['-12,,5', -12.5],
  ['1.234.56', null],
  ['1,2.3', null],
  ['100,00\t200,00', null],
  ['12 zł 50 gr', null],
  ['12,50-', null],
  ['5-6', null],
])('an amount field takes %j for %d', (text, value) => {
  expect(CurrencyFieldFormatter.parseValue(text, 2, true)).toBe(value);
});

test.each<[unknown, number | undefined, string]>([
  [1234.5, undefined, '1 234,50'],
  [-0.5, undefined, '-0,50'],
  ['45,678', undefined, '45 678,00'],
  [1234.5, 0, '1 235'],
  [-7654321.891, undefined, '-7 654 321,89'],
  [0, undefined, '0,00'],
  ['', undefined, ''],
])('writes %j with %s decimals', (value, precision, text) => {
  expect(DataFormatter.formatNumber(value, precision)).toBe(text);
});

test('writes a number by its own digits', () => {
  expect(NumberFormatter.formatNumber(9.995)).toBe('10.00');
  expect(NumberFormatter.formatNumber(1.05, 1)).toBe('1.1');
  expect(NumberFormatter.formatNumber(12.5, 0)).toBe('12.5');
  expect(NumberFormatter.formatNumber(1e-7)).toBe('0.00');
  expect(NumberFormatter.formatNumber(2e21, 0, ' ')).toBe('2 000 000 000 000 000 000 000');
  expect([12.5, 12, 0.125].map((value) => DataFormatter.formatNumber(value, 2, ' ', ',', true))).toEqual(['12,5', '12', '0,13']);
});

test.each<[number, string | undefined, string]>([
  [123.45, undefined, 'sto  dwadzieścia  trzy  PLN 45/100 gr'],
  [1000, undefined, 'tysiąc  PLN 00/100 gr'],
  [1.05, undefined, 'jeden  PLN 5/100 gr'],
  [0.45, undefined, 'zero PLN 45/100 gr'],
  [-0.45, undefined, 'minus zero PLN 45/100 gr'],
  [-15, undefined, 'minus piętnaście  PLN 00/100 gr'],
  [12.5, 'zł', 'dwanaście  zł 50/100 gr'],
  [12.5, 'EUR', 'dwanaście  EUR 50/100'],
  [2_000_000, undefined, 'dwa  miliony  PLN 00/100 gr'],
  [10_010, undefined, 'dziesięć tysięcy  dziesięć  PLN 00/100 gr'],
  [21_000, undefined, 'dwadzieścia  jeden  tysięcy  PLN 00/100 gr'],
  [102_000, undefined, 'sto  dwa  tysiące  PLN 00/100 gr'],
  [0.004, undefined, 'zero PLN'],
  [0.005, undefined, 'zero PLN 1/100 gr'],
  [1_000_000_000_000, undefined, '1000000000000'],
])('writes %d %s in words', (amount, currency, words) => {
  expect(DataFormatter.kwotaSlownie(amount, currency)).toBe(words);
});

test('writes the greatest amount in words', () => {
  const hundreds = 'dziewięćset  dziewięćdziesiąt  dziewięć';
  expect(DataFormatter.kwotaSlownie(999_999_999_999)).toBe(
    `${hundreds}  miliardów  ${hundreds}  milionów  ${hundreds}  tysięcy  ${hundreds}  PLN 00/100 gr`,
  );
});

test('takes the form of a noun that goes with the count', () => {
  const texts = [0, 1, 3, 12, 22, 25, 112].map((count) => DataFormatter.getValidForm(count, DataFormatter.FORMAT_DEKLARACJE));
  expect(texts).toEqual([
    '0 deklaracji',
    '1 deklarację',
    '3 deklaracje',
    '12 deklaracji',
    '22 deklaracje',
    '25 deklaracji',
    '112 deklaracje',
  ]);
  expect(DataFormatter.getLiczebnikPorzadkowyDopelniaczFem(26)).toBe('dwudziestej szóstej');
  expect(DataFormatter.getLiczebnikPorzadkowyDopelniaczFem(27)).toBeUndefined();
});

test.each<[number, boolean, string]>([
  [3725, false, '1h 2m 5s'],
  [0, false, '0s'],
  [86_400, false, '1d 0h 0m 0s'],
  [3725, true, '1 godzinę 2 minuty 5 sekund'],
  [61, true, '1 minutę 1 sekundę'],
])('writes %d seconds as a duration', (seconds, inWords, text) => {
  expect(DataFormatter.formatSecondsTimeLeft(seconds, inWords)).toBe(text);
});

test.each<[string, string, string | null]>([
  ['31-04-2023', 'DD-MM-YYYY', null],
  ['29 - 02 - 2024', 'DD-MM-YYYY', '2024-02-29'],
  ['0523', 'MMYY', '2023-05-01'],
  ['01-01-85', 'DD-MM-YY', '1985-01-01'],
  ['01-01-25', 'DD-MM-YY', '2025-01-01'],
  ['07-03', 'DD-MM', '2024-03-07'],
  ['2023', 'YYYY', null],
  ['01-13-2023', 'DD-MM-YYYY', null],
  ['01.12.2023', 'DD-MM-YYYY', null],
  ['01012-2023', 'DD-MM-YYYY', null],
])('reads %j by the mask %s', (text, mask, date) => {
  expect(DataFormatter.stringToDate(text, mask, false)).toEqual(date && new Date(`${date}T00:00`));
});

test.each<[unknown, string | undefined, string]>([
  ['05/12/2023', undefined, '2023-12-05'],
  ['12/25/2023', undefined, '2023-12-25'],
  ['05/12/2023', 'mm/dd/rrrr', '2023-05-12'],
  ['05122023', 'datazus', '2023-12-05'],
  ['20231205', undefined, '2023-12-05'],
  ['2023-12', undefined, '2023-12-01'],
  ['5-12-2023', undefined, ''],
  ['1800-12-31', undefined, ''],
  ['2100-12-31', undefined, '2100-12-31'],
  [new Date(2023, 11, 5), undefined, '2023-12-05'],
  [new Date(Number.NaN), undefined, ''],
  ['', undefined, ''],
])('finds the day in %j', (value, format, date) => {
  expect(DataFormatter.formatDate(DataFormatter.parseDate(value, format))).toBe(date);
});

test('writes dates and times in a mask', () => {
  const date = new Date(2024, 1, 5, 7, 8, 9);
  expect(DataFormatter.formatDate(date, 'DD.MM.YY hh:mm:ss')).toBe('05.02.24 07:08:09');
  expect(DataFormatter.formatDateTime(date.getTime())).toBe('2024-02-05 07:08');
  expect(DataFormatter.getDefaultTimeView(date)).toBe('07:08 05-02-2024 ');
  // The day stays the same whatever the time zone, and comes before the month.
  expect(['2024-02-05', '05.02.2024', '2024-02-05T07:08:09'].map((text) => DataFormatter.formatDateBirth(text))).toEqual(
    Array(3).fill('05-02-2024'),
  );
  expect(DataFormatter.formatDate('abc')).toBe('');
});

test('stores only days in the stored form', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(DataFormatter.toDatabaseDate('2024-02-05')).toBe('2024-02-05');
  expect(DataFormatter.toDatabaseDate(new Date(2024, 1, 5, 23))).toBe('2024-02-05');
  expect(DataFormatter.toDatabaseDate('')).toBe('');
  expect(log).not.toHaveBeenCalled();
  expect(DataFormatter.toDatabaseDate('05-02-2024')).toBeNull();
  expect(log).toHaveBeenCalledOnce();
});

test.each<[string, string | null]>([
  ['85071212345', '1985-07-12'],
  ['03250912345', '2003-05-09'],
  ['01923112345', '1801-12-31'],
  ['85001212345', null],
  ['85023012345', null],
  ['8507x212345', null],
  ['', null],
])('reads the date of birth in the PESEL %s', (pesel, date) => {
  expect(DataFormatter.dateFromPESEL(pesel)).toBe(date);
});

test('splits the time between two dates', () => {
  const from = new Date(2024, 0, 1);
  expect(DataFormatter.getTimeToDate(from, new Date(2024, 0, 3, 4, 5, 6, 999))).toEqual({
    days: 2,
    hours: 4,
    minutes: 5,
    seconds: 6,
  });
  expect(DataFormatter.getTimeToDate(from, new Date(2023, 0, 1))).toBeNull();
});

test('sums up what the post-code service found', () => {
  const row = { wojewodztwo: 'małopolskie', powiat: 'Kraków', gmina: 'Kraków', poczta: 'Kraków', miejscowosc: 'Kraków' };
  const summary = DataFormatter.formatPostCodes([
    { ...row, ulica: '"Batalionu ""Skała"" AK"' },
    { ...row, ulica: "'Parasol'" },
    { ...row, ulica: "Joanny d'Arc" },
    { ...row, ulica: '' },
  ]);
  expect(summary).toMatchObject({ Wojewodztwo: 'małopolskie', Miejscowosc: 'Kraków', Ulica: '' });
  expect(summary?._items.map((item) => item.title)).toEqual([
    'ul. Batalionu "Skała" AK',
    'ul. "Parasol"',
    "ul. Joanny d'Arc",
    'Kraków',
  ]);
  expect(
    DataFormatter.formatPostCodes([
      { ...row, ulica: 'Długa' },
      { ...row, miejscowosc: 'Wola', ulica: '' },
    ])?._items[0].title,
  ).toBe('ul. Długa, Kraków');
  expect(DataFormatter.formatPostCodes([])).toBeNull();
});

test('cleans addresses and markup', () => {
  expect(['https://zelvo.example/', 'http://zelvo.example/pit/'].map(DataFormatter.clearURL)).toEqual([
    'zelvo.example',
    'zelvo.example/pit/',
  ]);
  expect(DataFormatter.clearBR('a<br>b<br />')).toBe('a<div class="br"></div>b<div class="br"></div>');
});
