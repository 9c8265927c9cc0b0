/*
 * Checks how the dispatcher orders, stops, refuses and fails commands. Each handler writes the
 * store it was registered with into the `steps` of the command, so a plain string given as store
 * serves as a label, and the order of the labels proves which handlers ran and when. Console
 * output is silenced, and every test gets a dispatcher of its own.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { AppDispatcher } from '#event/AppDispatcher';
import { FaultVO } from '#lib/FaultVO';
import { PromiseUtil } from '#log/PromiseUtil';
import { ActionVO } from './ActionVO';
import { BaseAction } from './BaseAction';
import { BaseAsyncAction } from './BaseAsyncAction';
import { FluxDispatchEvent } from './FluxDispatchEvent';
import { FluxDispatcher } from './FluxDispatcher';

class SaveActionVO extends ActionVO {
  steps: string[] = [];
}

/** A handler that notes its store and then does what the test says. */
function handler(work: (handler: BaseAction<SaveActionVO>) => void = () => {}) {
  return class extends BaseAction<SaveActionVO> {
    override execute() {
      // Noted before `work` runs, because ending the handler there sets `action` and `store` to
      // null.
      this.action.steps.push(this.store);
      work(this);
    }
  };
}

function asyncHandler(work: (handler: BaseAsyncAction<SaveActionVO>) => void | Promise<void>) {
  return class extends BaseAsyncAction<SaveActionVO> {
    override async execute() {
      this.action.steps.push(this.store);
      await work(this);
    }
  };
}

let dispatcher: FluxDispatcher;

beforeEach(() => {
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {});
  dispatcher = new FluxDispatcher();
});

test('handlers and callbacks run from the highest priority down, one for each priority', () => {
  dispatcher.registerActionHandler(SaveActionVO, handler(), 'replaced');
  dispatcher.registerActionHandler('SaveActionVO', handler(), 'low', -1);
  dispatcher.registerActionHandler(SaveActionVO, handler(), 'high', 5);
  dispatcher.registerActionCallback(SaveActionVO, (action: SaveActionVO) => action.steps.push('callback'));

  const action = new SaveActionVO();
  expect(dispatcher.handleAction(action)).toBe(action);
  expect(action.steps).toEqual(['high', 'callback', 'low']);
  // The callback has priority 0 like 'replaced' and took over its place, index 0; 'low' came next
  // with 1 and 'high' with 2. The list is sorted by priority, hence 2, 0, 1.
  expect(dispatcher.getActionsInfo().SaveActionVO.map(({ index }) => index)).toEqual([2, 0, 1]);
});

test('a handler can stop those below it, and leaves its result', async () => {
  const stop = (it: BaseAction<SaveActionVO>) => {
    it.action.preventNext = true;
    it.applyResult('done');
    // The first call has already cleared `action`, so this one finds nothing to write to and the
    // result stays 'done'.
    it.applyResult('again');
  };
  dispatcher.registerActionHandler(SaveActionVO, handler(), 'low');
  dispatcher.registerActionHandler(SaveActionVO, handler(stop), 'high', 10);
  const action = new SaveActionVO();
  dispatcher.handleAction(action);
  expect(action).toMatchObject({ steps: ['high'], result: 'done' });

  // The same type and priority 10 again, so this handler replaces the synchronous one instead of
  // joining it.
  dispatcher.registerActionHandler(SaveActionVO, asyncHandler(stop), 'high', 10);
  expect(await dispatcher.handleAsyncAction(new SaveActionVO())).toMatchObject({ steps: ['high'], result: 'done' });
});

test('a vetoed command runs nothing', async () => {
  const guarded = new FluxDispatcher((id) => id !== 'SaveActionVO');
  for (const it of [guarded, dispatcher]) it.registerActionHandler(SaveActionVO, handler(), 'store');
  const action = new SaveActionVO();
  expect(guarded.handleAction(action)).toBeUndefined();
  expect(await guarded.handleAsyncAction(action)).toBeUndefined();

  const veto = (event: FluxDispatchEvent) => event.preventDefault();
  AppDispatcher.addEventListener(FluxDispatchEvent.HANDLE_ACTION, veto);
  expect(dispatcher.handleAction(action)).toBeUndefined();
  // `AppDispatcher` is shared by all dispatchers and outlives the test; a listener left on it
  // would veto the synchronous commands of later tests.
  AppDispatcher.removeEventListener(FluxDispatchEvent.HANDLE_ACTION, veto);
  expect(action.steps).toEqual([]);
});

test('a command that nobody handles is refused', async () => {
  expect(() => dispatcher.handleAction(new ActionVO('formSave'))).toThrow('Invalid action: formSave');
  // Plain objects inherit a member called 'constructor', so this type would seem registered if the
  // lookup accepted inherited names.
  await expect(dispatcher.handleAsyncAction(new ActionVO('constructor'))).rejects.toThrow('Invalid async action: constructor');
});

test('asynchronous handlers wait for each other; the first failure ends the command', async () => {
  const fault = new FaultVO(404);
  dispatcher.registerActionHandler(
    SaveActionVO,
    asyncHandler((it) => void setTimeout(it.applyResult)),
    'slow',
    3,
  );
  dispatcher.registerActionHandler(SaveActionVO, handler(), 'synchronous', 2);
  dispatcher.registerActionHandler(
    SaveActionVO,
    asyncHandler((it) => it.applyFault(fault)),
    'failing',
    1,
  );
  // Without a priority it gets 0, below the failing handler at 1, and so must not run.
  dispatcher.registerActionHandler(SaveActionVO, handler(), 'never');
  const action = new SaveActionVO();
  await expect(dispatcher.handleAsyncAction(action)).rejects.toBe(fault);
  expect(action).toMatchObject({ steps: ['slow', 'synchronous', 'failing'], fault });
});

test.each([true, false])('what an asynchronous handler throws is its fault, reported when wanted: %s', async (report) => {
  const reported = vi.spyOn(PromiseUtil, 'handlePromiseError').mockImplementation(() => {});
  const error = new Error('broken');
  dispatcher.registerActionHandler(
    SaveActionVO,
    asyncHandler(() => Promise.reject(error)),
  );
  const action = new SaveActionVO().assign({ showUncaughtErrors: report });
  await expect(dispatcher.handleAsyncAction(action)).rejects.toBe(error);
  expect(action.fault).toBe(error);
  expect(reported).toHaveBeenCalledTimes(report ? 1 : 0);

  const started = new SaveActionVO().assign({ showUncaughtErrors: report });
  dispatcher.handleAction(started, true);
  // `handleAction` does not wait for the handler it starts, so the fault appears on the command
  // only later.
  await expect.poll(() => started.fault).toBe(error);
});

test('a store takes only its own handlers away', () => {
  const [mine, other] = [{}, {}];
  dispatcher.registerActionHandler(SaveActionVO, handler(), mine);
  dispatcher.registerActionHandler(SaveActionVO, handler(), other, 1);
  dispatcher.unregisterActionsByStore(mine);
  // One entry is left, that of `other`: stores are told apart by identity, though both are empty
  // objects.
  expect(dispatcher.getActionsInfo().SaveActionVO).toHaveLength(1);
  dispatcher.unregisterActionsByStore(other);
  expect(dispatcher.hasRegisteredAction(SaveActionVO)).toBe(false);
});
