import { expect, test, vi } from 'vitest';
import { EventDispatcher } from '#event/EventDispatcher';
import { SimpleEvent } from '#event/SimpleEvent';
import { BindableObjectHandler } from './BindableObjectHandler';

test('the changes that were asked for reach the handler, once for each binding, until they are cleared', () => {
  const changed: (string | null)[] = [];
  const handler = new BindableObjectHandler((event) => changed.push(event.payload));
  const [record, other] = [new EventDispatcher(), new EventDispatcher()];
  const announce = () => {
    changed.length = 0;
    for (const property of ['title', 'id', null]) record.notifyChange(property);
    return [...changed];
  };

  handler.bindTo(record, 'change', 'title');
  handler.bindTo(record, 'change', 'title');
  expect(announce()).toEqual(['title']);
  handler.bindTo(record);
  expect(announce()).toEqual(['title', 'title', 'id', null]);
  handler.clearBindings();
  expect(announce()).toEqual([]);

  handler.bindTo(record, 'change', '*', other);
  expect(announce()).toEqual([]);
  record.dispatchEvent(new SimpleEvent('change', other, 'from other'));
  expect(changed).toEqual(['from other']);

  handler.dispose();
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  handler.bindTo(null);
  handler.bindTo({} as EventDispatcher);
  expect(warn).toHaveBeenCalledTimes(2);
});
