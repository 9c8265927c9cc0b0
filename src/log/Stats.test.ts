/*
 * Checks the records that reach the data layer, from single events to the timed ones of a run and
 * the working time on forms and wizards. An array stands in for the data layer, so each push can
 * be read back. Stats, Config and the time counter hold static state, which is put back after each
 * test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Config } from '#settings/Config';
import { host } from '#settings/host';
import type { TrackedForm } from './BriskoStats';
import { GTMFormTotalEngagementTime } from './GTMFormTotalEngagementTime';
import { InitAppStatsOperation } from './InitAppStatsOperation';
import { Stats } from './Stats';

let events: Record<string, unknown>[];
const form: TrackedForm = {
  isFilled: () => true,
  isBusiness: () => true,
  getDefId: () => '34563769',
  getSymbol: () => 'PIT-37',
  getSendType: () => '1',
};

beforeEach(() => {
  events = [];
  host.dataLayer = events;
  vi.spyOn(console, 'log').mockImplementation(() => {});
});

afterEach(() => {
  host.dataLayer = undefined;
  Config.IS_TESTING = false;
  Config.FIRST_RUN = false;
  Stats.GET_USER_ID = null;
  Stats.so = {};
  Stats.initialized = false;
  GTMFormTotalEngagementTime.clear();
});

/**
 * Moves only the date forward; no timer fires through it.
 */
const wait = (seconds: number) => vi.setSystemTime(Date.now() + seconds * 1000);

test('an event is one flat record: name, usual parameters, common ones, its own', () => {
  Stats.trackEvent('app_go_to_url', { action_name: 'token=abc', opp: 1 });
  const names = Object.keys(events[0]);
  // Label is second because the empty parameters are spread right after the name. The event's own
  // action_name keeps that early place and only changes its value, so opp, a new key, comes last.
  expect([names[0], names[1], names.at(-1)]).toEqual(['event', 'label', 'opp']);
  expect(events[0]).toMatchObject({ event: 'app_go_to_url', action_name: 'token=***', label: '', app_partner: 'null', opp: 1 });
  Config.IS_TESTING = true;
  Stats.trackEvent('app_go_to_url');
  // Still the one record from before, since testing mode switches Stats.ACTIVE off.
  expect(events).toHaveLength(1);
});

test('a name that is too long is cut and reported', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  Stats.trackEvent('x'.repeat(40));
  // Of 40 characters 38 are left: the event is sent under the cut name, not dropped.
  expect(events[0].event).toBe('x'.repeat(38));
  expect(error).toHaveBeenCalledOnce();
});

test('the length of the run is recorded, the first run apart', async () => {
  // Only these two are faked, so the promise awaited below settles as usual.
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout'] });
  Config.FIRST_RUN = true;
  await new InitAppStatsOperation(() => 'U1').asyncExecute();
  vi.advanceTimersByTime(60_000);
  const runs = ['app_first_run_', 'app_every_run_'];
  // Timers due at the same moment fire in the order they were set, so each first-run event
  // precedes its every-run twin.
  expect(events.map((event) => event.event)).toEqual(['0', '20', '40', '60'].flatMap((time) => runs.map((run) => run + time)));
  expect(events[7].user_id).toBe('U1');
});

test('steps of a wizard count while they are worked on, and only while the page is seen', () => {
  GTMFormTotalEngagementTime.start(form, true);
  GTMFormTotalEngagementTime.startStep('A');
  wait(30);
  GTMFormTotalEngagementTime.startStep('B');
  wait(20);
  GTMFormTotalEngagementTime.stop();
  wait(60);
  // A second stop without a rerun between must not add the 60 hidden seconds to step B.
  GTMFormTotalEngagementTime.stop();
  GTMFormTotalEngagementTime.rerun();
  // Step A resumes its old count: 30 seconds from before and 10 from now make 40. B was active
  // when the page was hidden and stays at 20.
  GTMFormTotalEngagementTime.startStep('A');
  wait(10);
  GTMFormTotalEngagementTime.sendFormTotalEngagementEvent();
  // Sends nothing, because the first call cleared the total and the steps.
  GTMFormTotalEngagementTime.sendFormTotalEngagementEvent();
  expect(events.map((event) => [event.event, event.action_name, event.engagement_time_msec, event.form_symbol])).toEqual([
    ['wizard_zelvo_engagement', 'A', 40_000, 'PIT-37'],
    ['wizard_zelvo_engagement', 'B', 20_000, 'PIT-37'],
  ]);
  expect(events[0].user_business).toBe(true);
});

test('a form counts as a whole', () => {
  GTMFormTotalEngagementTime.start(form);
  wait(90);
  GTMFormTotalEngagementTime.sendFormTotalEngagementEvent();
  expect(events.map((event) => [event.event, event.engagement_time_msec])).toEqual([['form_editor_engagement', 90_000]]);
});
