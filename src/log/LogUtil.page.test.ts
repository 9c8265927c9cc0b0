/*
 * Runs the real log in a page and checks what it keeps, posts, announces and stores. LogUtil.init
 * wraps the console once for all tests, so they share one APP_LOG that grows from test to test,
 * and most checks look at its end. Requests end in a mock of fetch, whose calls are dropped before
 * each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { FaultVO } from '#lib/FaultVO';
import { GraylogConfig } from '#settings/GraylogConfig';
import { LogAdditionalData } from '#util/LogAdditionalData';
import { MD5Util } from '#util/MD5Util';
import { LogEvent } from './LogEvent';
import { LogUtil } from './LogUtil';

// Assigned: the page is this file's own, and restored spies would take the log's own functions away.
const own = vi.fn();
const network = vi.fn<typeof fetch>();
console.error = own;
window.fetch = network;

// Has to follow the two assignments above: init takes the console.error it finds as the browser's
// own.
LogUtil.init();

const last = () => LogUtil.APP_LOG.at(-1)!;
/**
 * Can be read right after console.error without awaiting, because the manager calls fetch before
 * its first await.
 */
const posted = () => network.mock.calls.map(([, request]) => JSON.parse(String(request!.body)));

beforeEach(() => {
  // A reset also removes the mock's answer, so a successful response is set again.
  network.mockReset().mockResolvedValue(new Response());
  GraylogConfig.ENABLED = true;
});

test('the first line names the moment, and each line its level', () => {
  expect(LogUtil.APP_LOG[0]).toMatch(/^<div class='log-log'>[\d:]{8} \[LOG\] \w+ \w+ \d+ \d+/);
  console.warn();
  // No arguments leave an empty text, hence the space before the closing tag. The time is local:
  // the saved log's key further down has 11:00 UTC for the same clock.
  expect(last()).toBe("<div class='log-warn'>12:00:00 [WARN] </div>");
});

test('texts stay texts, only the stack of an error is set apart', () => {
  const error = new Error('a < b');
  error.stack = 'at <anonymous>';
  console.log('<b>', { a: 1 }, [1, 'x'], null, error, '<pre>');
  // The plain object shows only its class name, and null becomes an empty text, which leaves two
  // spaces before [Error].
  expect(last()).toContain('&lt;b&gt; Object [1,"x"]  [Error] a &lt; b <pre>at &lt;anonymous&gt;</pre> &lt;pre&gt;</div>');
  expect(own).not.toHaveBeenCalled();
});

test('an error is posted once, signed and without secrets, unless it says no', () => {
  console.error('Login', 'token=abc', new LogAdditionalData('R7'));
  // The second argument, false, keeps the line in the log but stops the post, so one record is
  // expected below.
  console.error('quiet', new LogAdditionalData(null, false));
  expect(last()).toContain('quiet requestId: null');
  expect(posted()).toHaveLength(1);
  const [record] = posted();
  expect(record.message).toBe(`[ERROR] Login token=*** requestId: R7 [${location.href}]`);
  // The signature covers the masked message with its level prefix, not the text as it was passed
  // to the console.
  expect(record.signature).toBe(MD5Util.getMD5(`${GraylogConfig.CLIENT_SECRET}${record.time}${record.message}error`));
  expect(network.mock.calls[0][1]!.headers).toMatchObject({ 'X-REQUEST-ID': 'R7', 'X-CLIENT-ID': 'brisko-online' });
  GraylogConfig.ENABLED = false;
  console.error('no consent');
  expect(posted()).toHaveLength(1);
});

test('a listener may write lines of its own or keep one out', () => {
  const listener = (event: LogEvent) => {
    // Written while the log is busy announcing, so this line is kept without an event of its own.
    // Otherwise the listener would call itself without end.
    console.log('heard', event.message);
    if (event.message === 'drop') event.preventDefault();
  };
  AppDispatcher.addEventListener(LogEvent.LOG, listener as never);
  console.log('drop');
  // The listener's line went in first and "drop" was then cancelled, so nothing follows it.
  expect(last()).toContain('heard drop');
  AppDispatcher.removeEventListener(LogEvent.LOG, listener as never);
});

// The last column is the expected number both of application events and of posted records: a
// cancelled step causes neither.
test.each([
  ['a cancelled step', new FaultVO(FaultVO.STATUS_CANCELLED), '[LOG] [Promise cancelled] FaultVO: ', 0],
  ['a fault', new FaultVO(404, 'Brak', { request: { requestID: 'R9' } }), '[ERROR] [Promise Error] FaultVO: 404, msg: Brak', 1],
  ['a text', 'oj', '[ERROR] [Promise Error] String: oj', 1],
])('a rejection nobody handled: %s', (_name, reason, line, told) => {
  const listener = vi.fn();
  AppDispatcher.addEventListener(AppEvent.APP_PROMISE_ERROR, listener);
  LogUtil.unhandledPromiseRejection(new PromiseRejectionEvent('unhandledrejection', { promise: Promise.resolve(), reason }));
  expect(LogUtil.renderLogs(2)).toContain(line);
  expect([listener.mock.calls.length, posted().length]).toEqual([told, told]);
  AppDispatcher.removeEventListener(AppEvent.APP_PROMISE_ERROR, listener);
});

test('a saved log keeps the three before it, and takes the place of older ones when storage is full', () => {
  const keys = () => Object.keys(localStorage).sort();
  // With four older logs, saving removes the first day and keeps days 2 to 4 beside the new one.
  for (const day of [1, 2, 3, 4]) localStorage.setItem(`logs.2024-02-0${day}T00:00:00Z`, 'x');
  localStorage.setItem('catalogs.1', 'no log');
  LogUtil.saveLogs();
  const newest = 'logs.2024-02-15T11:00:00Z';
  const kept = ['logs.2024-02-02T00:00:00Z', 'logs.2024-02-03T00:00:00Z', 'logs.2024-02-04T00:00:00Z'];
  expect(keys()).toEqual(['catalogs.1', ...kept, newest]);
  localStorage.removeItem(newest);
  const setItem = Storage.prototype.setItem;
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (this: Storage, key, value) {
    // Four entries are stored when the second save starts. Days 2 and 3 must go before the length
    // is down to 2 and the write succeeds, which leaves day 4. The entry without the "logs."
    // prefix is not touched.
    if (localStorage.length > 2) throw new DOMException('full', 'QuotaExceededError');
    setItem.call(this, key, value);
  });
  LogUtil.saveLogs();
  expect(keys()).toEqual(['catalogs.1', 'logs.2024-02-04T00:00:00Z', newest]);
});
