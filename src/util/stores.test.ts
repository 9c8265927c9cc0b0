import { expect, test } from 'vitest';
import { LocalStorageProxy } from './LocalStorageProxy';
import { MemCache } from './MemCache';

test('keeps values in their text form', () => {
  LocalStorageProxy.setItem('a', null);
  LocalStorageProxy.setItem('b', true);
  expect([LocalStorageProxy.getItem('a'), LocalStorageProxy.getItem('b'), LocalStorageProxy.getItem('c')]).toEqual([
    'null',
    'true',
    null,
  ]);
  expect(LocalStorageProxy.getKeys().sort()).toEqual(['a', 'b']);
});

test('keeps the earlier value when the store is full', () => {
  LocalStorageProxy.setItem('a', 'earlier');
  LocalStorageProxy.setItem('a', 'x'.repeat(6_000_000));
  expect(LocalStorageProxy.getItem('a')).toBe('earlier');
});

test('removes every entry of a prefix and no other', () => {
  for (const key of ['temp.formXML.1', 'temp.formXML.2', 'temp.formJSON.1', 'temp.page']) LocalStorageProxy.setItem(key, 1);
  expect(() => LocalStorageProxy.removeAllProperties('')).toThrow('LocalStorageProxy.removeAllProperties Invalid argument: ');
  LocalStorageProxy.removeAllProperties('temp.form');
  expect(LocalStorageProxy.getKeys()).toEqual(['temp.page']);
});

test('forgets cached values by a part of their key', () => {
  for (const key of ['table.forms.1', 'printPDF.a', 'printPDF.b']) MemCache.setItem(key, key);
  MemCache.setItem('none', null);
  expect(MemCache.hasItem('none')).toBe(false);
  MemCache.removeItemsByPrefix('forms');
  MemCache.removeItemsByPrefix('printPDF.');
  expect([...MemCache.ITEMS.keys()]).toEqual(['none']);
  MemCache.removeItem('none');
});
