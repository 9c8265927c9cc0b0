import { beforeEach, expect, test, vi } from 'vitest';
import { FaultVO } from './FaultVO';
import { Operation } from './Operation';
import { OperationGroup } from './OperationGroup';
import { OperationSequence } from './OperationSequence';

const ran: string[] = [];

beforeEach(() => {
  ran.length = 0;
});

/** Ends at once: with a fault when its title says so. */
class Step extends Operation {
  constructor(title: string) {
    super();
    this.title = title;
  }

  override execute(): void {
    ran.push(this.title);
    if (this.title === 'fails') this.applyFault(new FaultVO(404));
    else this.applyResult(this.title);
  }
}

/** Ends when the test says so. */
class Open extends Operation {
  override execute(): void {
    ran.push('open');
  }
}

function fill<G extends OperationGroup>(group: G, ...members: Operation[]): G {
  for (const member of members) group.add(member);
  return group;
}

test('a sequence goes on after a fault and counts it', async () => {
  const progress: number[][] = [];
  const sequence = new OperationSequence(null, null, (...figures) => progress.push(figures));
  await fill(sequence, new Step('a'), new Step('fails'), new Step('c')).asyncExecute();
  expect(ran).toEqual(['a', 'fails', 'c']);
  expect(progress).toEqual([
    [1, 3, 0],
    [2, 3, 1],
    [3, 3, 1],
  ]);
  expect(sequence.title).toBe('c');
});

test.each([OperationSequence, OperationGroup])('%o that breaks on a fault ends with it, once', async (Group) => {
  const open = new Open();
  const faults = vi.fn();
  const group = fill(new Group(null, faults, null, true), new Step('a'), new Step('fails'), new Step('c'));
  await expect(group.asyncExecute()).rejects.toMatchObject({ status: 404 });
  group.add(open);
  expect(ran).toEqual(['a', 'fails']);
  expect(faults).toHaveBeenCalledOnce();
});

test.each([OperationSequence, OperationGroup])(
  'a thousand members of %o that end at once leave the stack alone',
  async (Group) => {
    let deepest = 0;
    class Deep extends Operation {
      override execute(): void {
        deepest = Math.max(deepest, (new Error().stack ?? '').split('\n').length);
        this.applyResult(null);
      }
    }
    const limit = Error.stackTraceLimit;
    Error.stackTraceLimit = 1000;
    const group = fill(new Group(), ...Array.from({ length: 1000 }, () => new Deep()));
    await group.asyncExecute();
    Error.stackTraceLimit = limit;
    expect(group.operationsCompleted).toBe(1000);
    expect(deepest).toBeLessThan(50);
  },
);

test.each([OperationSequence, OperationGroup])('%o ends although members throw and a watcher fails', async (Group) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  class Broken extends Operation {
    override async execute(): Promise<void> {
      await null;
      throw new Error('broken');
    }
  }
  const watcher = () => {
    throw new Error('broken');
  };
  const group = fill(new Group(null, null, watcher), new Broken(), new Step('b'));
  await group.asyncExecute();
  expect([group.faults, group.executing]).toEqual([1, false]);
});

test('a member added meanwhile is waited for: a sequence runs it in turn, a group at once', () => {
  for (const Group of [OperationSequence, OperationGroup]) {
    ran.length = 0;
    const done = vi.fn();
    const open = new Open();
    const group = fill(new Group(done), open);
    group.execute();
    group.add(new Step('late'));
    expect(ran).toEqual(Group === OperationGroup ? ['open', 'late'] : ['open']);
    expect(done).not.toHaveBeenCalled();
    open.applyResult(null);
    expect(ran).toEqual(['open', 'late']);
    expect(done).toHaveBeenCalledOnce();
  }
});

test('a sequence interrupted between two members starts no more', async () => {
  const done = vi.fn();
  const sequence = fill(new OperationSequence(done, done), new Step('a'), new Step('b'));
  sequence.nextOperationDelay = 5;
  sequence.execute();
  sequence.interrupt();
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(ran).toEqual(['a']);
  expect(done).not.toHaveBeenCalled();
});

test('an empty group and an empty sequence end at once', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  await new OperationGroup().asyncExecute();
  await new OperationSequence().asyncExecute();
});
