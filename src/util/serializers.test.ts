import { expect, test, vi } from 'vitest';
import { BaseSerializer } from './BaseSerializer';
import { SerializeMetadata } from './SerializeMetadata';
import { TypedJSON } from './TypedJSON';

class Base {
  static {
    SerializeMetadata.transient(this, 'secret');
  }
  title = 'a';
  secret = 1;
  _private = 2;
  date = new Date(0);
  list: unknown[] = [];

  get computed() {
    return `${this.title}!`;
  }
}

class Sub extends Base {
  own = true;
}

test('an object as a plain map: without functions, marked members and, unless asked for, computed and private ones', () => {
  const object = new Sub();
  object.list = [1, new Base(), object];
  expect(new BaseSerializer().serialize(object, ['own'])).toEqual({
    title: 'a',
    date: {},
    list: [1, { title: 'a', date: {}, list: [], computed: 'a!' }, undefined],
    computed: 'a!',
  });
  object.list = [];
  const members = { title: 'a', date: {}, list: [], own: true };
  expect(new BaseSerializer(false, false).serialize(object)).toEqual(members);
  expect(new BaseSerializer(true, false, true).serialize(object)).toEqual({ ...members, secret: 1, _private: 2 });
});

test('typed JSON gives classes and dates back', () => {
  vi.spyOn(console, 'log').mockReturnValue();
  const error = vi.spyOn(console, 'error').mockReturnValue();
  const json = new TypedJSON();
  const value = { items: [new Sub()], day: '2023-05-01', date: new Date(Date.UTC(2023, 4, 1)) };
  expect(json.stringify(value)).toContain('"own":true,"@type":"Sub"}');
  expect(json.clone(value)).toStrictEqual(value);
  expect(json.parse('{"@type":"Unmet"}')).toEqual({ '@type': 'Unmet' });

  value.items.push(value as any);
  expect([json.stringify(value), json.parse('{')]).toEqual(['', undefined]);
  expect(error).toHaveBeenCalledTimes(2);
  delete TypedJSON._STORED_TYPES.Sub;
});
