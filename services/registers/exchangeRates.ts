/*
 * Serves fixed example exchange rates in two shapes: centralBank answers for one currency,
 * rateTables for all of them on one day. Since prices don't depend on the date, it decides just
 * whether a table exists and how it is numbered. Both check the date's form first, then its range
 * up to the day of the options, then whether it is a business day.
 */
import { type Context, Hono } from 'hono';
import { DateUtil } from '#util/DateUtil';
import type { ServiceOptions } from '../options';

/** Example rates, the same on every day: who files a real return takes them from the central bank. */
const RATES: [code: string, currency: string, mid: number][] = [
  ['THB', 'bat (Tajlandia)', 0.115],
  ['USD', 'dolar amerykański', 3.935],
  ['AUD', 'dolar australijski', 2.6778],
  ['HKD', 'dolar Hongkongu', 0.5038],
  ['CAD', 'dolar kanadyjski', 2.9698],
  ['NZD', 'dolar nowozelandzki', 2.4892],
  ['SGD', 'dolar singapurski', 2.9813],
  ['EUR', 'euro', 4.348],
  ['HUF', 'forint (Węgry)', 0.0114],
  ['CHF', 'frank szwajcarski', 4.6828],
  ['GBP', 'funt szterling', 4.9997],
  ['UAH', 'hrywna (Ukraina)', 0.1037],
  ['JPY', 'jen (Japonia)', 0.0277],
  ['CZK', 'korona czeska', 0.1759],
  ['DKK', 'korona duńska', 0.5833],
  ['ISK', 'korona islandzka', 0.0289],
  ['NOK', 'korona norweska', 0.3867],
  ['SEK', 'korona szwedzka', 0.3919],
  ['RON', 'lej rumuński', 0.8742],
  ['BGN', 'lew (Bułgaria)', 2.2231],
  ['TRY', 'lira turecka', 0.1337],
  ['ILS', 'nowy izraelski szekel', 1.0903],
  ['MXN', 'peso meksykańskie', 0.2325],
  ['ZAR', 'rand (Republika Południowej Afryki)', 0.2123],
  ['CNY', 'yuan renminbi (Chiny)', 0.554],
];

/** The currencies that the bank also buys and sells. */
const TRADED = ['USD', 'AUD', 'CAD', 'EUR', 'HUF', 'CHF', 'GBP', 'JPY', 'CZK', 'DKK', 'NOK', 'SEK'];

const FIRST_TABLE = '2002-01-02';
const NO_TABLE = '404 NotFound - Not Found - Brak danych';

/** The central bank: average rates of single currencies. */
export function centralBank({ day }: ServiceOptions): Hono {
  return new Hono().get('/api/exchangerates/rates/a/:code/:date/', (c) => {
    const { code, date } = c.req.param();
    if (!isDate(date)) return c.text('400 BadRequest - Nieprawidłowy format daty / Invalid date', 400);
    // Comparing text orders dates correctly because isDate has already ensured the padded form
    // with the year first.
    if (date < FIRST_TABLE || date > day) return c.text('400 BadRequest - Błędny zakres dat / Invalid date range', 400);
    const rate = RATES.find(([known]) => known === code.toUpperCase());
    if (!rate) return c.text('404 NotFound', 404);
    if (!hasTable(date)) return c.text(NO_TABLE, 404);
    const rates = [{ no: tableNumber('A', date), effectiveDate: date, mid: rate[2] }];
    return c.json({ table: 'A', currency: rate[1], code: rate[0], rates });
  });
}

/** The account server's tables of a whole day. */
export function rateTables({ day }: ServiceOptions): Hono {
  const tables = (c: Context, withTrade: boolean) => {
    const date = c.req.param('date') ?? '';
    if (!isDate(date)) return c.json({ message: 'Data ma postać RRRR-MM-DD' }, 400);
    // A day out of range is answered here like one without a table, with 404, whereas centralBank
    // gives 400 for it.
    if (date < FIRST_TABLE || date > day || !hasTable(date)) return c.json({ message: 'Brak danych' }, 404);
    const average = [tableOf('A', date, RATES, (mid) => ({ mid }))];
    if (!withTrade) return c.json({ average });
    const traded = RATES.filter(([code]) => TRADED.includes(code));
    // Prices lie 1% either side of the average: 4.348 for EUR gives a bid of 4.3045 and an ask of
    // 4.3915.
    const buySell = [tableOf('C', date, traded, (mid) => ({ bid: round(mid * 0.99), ask: round(mid * 1.01) }))];
    return c.json({ average, buySell });
  };
  return new Hono().get('/rating/:date', (c) => tables(c, false)).get('/rating-calculator-data/:date', (c) => tables(c, true));
}

function tableOf(table: string, date: string, rates: typeof RATES, pricesOf: (mid: number) => object): object {
  // Entries are keyed by currency code, so a reader looks a rate up by code instead of searching a
  // list.
  const entries = rates.map(([code, currency, mid]) => [code, { code, currency, ...pricesOf(mid) }]);
  return { table, no: tableNumber(table, date), effectiveDate: date, rates: Object.fromEntries(entries) };
}

/** Tables are numbered by the business days of the year; the name tells readers that this is none of the bank's own. */
function tableNumber(table: string, date: string): string {
  const [year] = date.split('-');
  const number = DateUtil.getTimePeriod(new Date(+year, 0, 1), localDate(date), true);
  // The number is padded to three digits, so 2 in table A of 2024 reads 002/A/PRZYKŁAD/2024.
  return `${String(number).padStart(3, '0')}/${table}/PRZYKŁAD/${year}`;
}

function hasTable(date: string): boolean {
  // A date has a table when the search for the last business day stops at that very date; a
  // Saturday leads to an earlier one.
  return DateUtil.findLastBuissnesDay(localDate(date), false) === date;
}

function isDate(text: string): boolean {
  // Date rolls a day past the month's end into the next month: 2023-02-30 becomes 2 March, and 2
  // differs from 30.
  return /^\d{4}-\d\d-\d\d$/.test(text) && localDate(text).getDate() === +text.slice(8);
}

/**
 * Built from parts to get local midnight; parsing the bare text would mean midnight UTC, which is
 * still the previous day west of Greenwich.
 */
function localDate(date: string): Date {
  const [year, month, day] = date.split('-').map(Number);
  return new Date(year, month - 1, day);
}

/**
 * Keeps four decimals, as the rates have: 0.0114 * 0.99 = 0.011286 becomes 0.0113.
 */
function round(value: number): number {
  return Math.round(value * 10_000) / 10_000;
}
