import { expect, test } from 'vitest';
import { BaseEvent } from './BaseEvent';
import { EventDispatcher } from './EventDispatcher';
import { SimpleEvent } from './SimpleEvent';

test('a dispatch reaches the listeners added meanwhile, not the removed ones, and skips nobody', () => {
  const list = new EventDispatcher();
  const called: string[] = [];
  const late = () => called.push('late');
  const removed = () => called.push('removed');
  const first = () => {
    called.push('first');
    list.removeEventListener('x', first);
    list.removeEventListener('x', removed);
    list.addEventListener('x', late);
  };
  list.addEventListener('x', first);
  list.addEventListener('x', () => called.push('second'));
  list.addEventListener('x', removed);
  list.addEventListener('y', () => called.push('other type'));

  list.dispatchEvent(new BaseEvent('x'));
  expect(called).toEqual(['first', 'second', 'late']);

  list.dispatchEvent(new BaseEvent('x'));
  expect(called).toEqual(['first', 'second', 'late', 'second', 'late']);
});

test('a listener belongs to the owner who added it first and goes with him', () => {
  const list = new EventDispatcher();
  const [owner, other] = [{}, {}];
  const listener = () => {};
  list.addEventListener('x', listener, owner);
  list.addEventListener('x', listener, other);
  list.addEventListener('y', listener);

  list.removeObjectListeners(other);
  list.removeObjectListeners(null);
  expect([list.hasObjectListeners(owner), list.hasObjectListeners(other), list.hasObjectListeners(null)]).toEqual([
    true,
    false,
    false,
  ]);

  list.removeObjectListeners(owner);
  expect([list.hasEventListener('x', listener), list.hasEventListener('y', listener)]).toEqual([false, true]);
});

test('who asks for a property hears of no other, and of each change once', () => {
  const list = new EventDispatcher();
  const heard: string[] = [];
  const [named, both] = [() => heard.push('named'), () => heard.push('both')];
  list.addEventListener('change', named, null, 'title');
  list.addEventListener('change', both, null, 'title');
  list.addEventListener('change', both);

  for (const [property, expected] of [
    ['title', ['both', 'named']],
    ['id', ['both']],
    [null, ['both']],
  ] as const) {
    heard.length = 0;
    list.notifyChange(property);
    expect(heard).toEqual(expected);
  }
  list.removeEventListener('change', both);
  list.removeEventListener('change', named, 'title');
  heard.length = 0;
  list.notifyChange('title');
  expect(heard).toEqual(['both']);
});

test('changes held back come as one notice', () => {
  const list = new EventDispatcher();
  const payloads: unknown[] = [];
  list.addEventListener(SimpleEvent.CHANGE, (event: SimpleEvent) => payloads.push(event.payload));

  list.disableAutoUpdate();
  list.notifyChange('a');
  list.notifyChange('b');
  expect(payloads).toEqual([]);

  list.enableAutoUpdate();
  list.enableAutoUpdate();
  list.notifyChange('c');
  expect(payloads).toEqual([null, 'c']);
});
