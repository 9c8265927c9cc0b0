/*
 * Checks a collection of records by writing it out and reading it back, and by its lookups,
 * updates, sorting and search. `Item` is the record in the lists, and `Holder` carries a
 * collection within another record for the typed forms. Their type names stand in a registry that
 * the tests share, so it is filled before each test and emptied after it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { XMLNode } from '#util/XMLReader';
import { BindableObject } from './BindableObject';
import { SimpleCollection } from './SimpleCollection';
import { XMLUtil } from './XMLUtil';

class Item extends BindableObject {
  id: string | number;
  title: string | null;
  dataMod: Date | null;

  /**
   * The arguments are optional because a collection creates an item with none and fills it
   * afterwards. Months count from 0, so `day` falls in March 2023.
   */
  constructor(id: string | number = '', title: string | null = null, day?: number) {
    super();
    this._xmlType = 'test.Item';
    this._deserializeTypes = { dataMod: 'Date' };
    this.id = id;
    this.title = title;
    this.dataMod = day ? new Date(2023, 2, day) : null;
  }
}

class Holder extends BindableObject {
  items = new SimpleCollection<Item>();
  override _xmlType = 'test.Holder';
}

beforeEach(() => {
  XMLUtil.init(SimpleCollection);
  Object.assign(XMLUtil.DATA_TYPES, {
    'mx.collections.ArrayCollection': SimpleCollection,
    'test.Item': Item,
    'test.Holder': Holder,
  });
});

afterEach(() => {
  XMLUtil.init(null);
  for (const name of Object.keys(XMLUtil.DATA_TYPES)) delete XMLUtil.DATA_TYPES[name];
});

const titles = (items: readonly Item[] | null) => items?.map((item) => item.title);

// In the typed tree the items are named item0, item1 and so on, with the names in text order. From
// 11 items on, item10 stands before item2, so a reader that trusted the order of the names would
// mix up the list.
test.each([11, 1000])('%i items keep their order through every form', (count) => {
  const holder = new Holder();
  for (let index = 0; index < count; index++) holder.items.push(new Item(`id${index}`, `Pozycja ${index}`));
  const expected = titles(holder.items.source);

  const fromJSON = new Holder();
  fromJSON.deserialize(JSON.parse(JSON.stringify(holder.serialize())));
  let fromXML: any;
  // The tree arrives through a callback, which must have run by the time this call returns, as the
  // loop below uses `fromXML` at once.
  XMLUtil.deserializeXML(holder.printObjectXML(), (tree: XMLNode) => {
    fromXML = XMLUtil.normalizeResult(tree.data);
  });
  const fromTree = XMLUtil.deserializeXMLObject(JSON.parse(JSON.stringify(holder.serializeToXML())));
  for (const copy of [fromJSON, fromXML, fromTree, holder.clone()]) {
    expect(copy.items).toBeInstanceOf(SimpleCollection);
    expect(copy.items.getItemAt(0)).toBeInstanceOf(Item);
    expect(titles(copy.items.source)).toEqual(expected);
  }
});

test('the written forms of a collection', () => {
  const collection = new SimpleCollection([], 'Urzędy skarbowe');
  // Compared as text, so the order of the members counts too. The search title repeats the title
  // because the constructor takes it as the default.
  expect(JSON.stringify(collection.serialize())).toBe(
    '{"@type":"mx.collections.ArrayCollection","source":[],"title":"Urzędy skarbowe","settings":{},"searchTitle":"Urzędy skarbowe"}',
  );
  const holder = new Holder();
  expect(holder.serializeToXML()).toEqual({ '@type': 'test.Holder' });
  for (let index = 0; index < 11; index++) holder.items.push(new Item(index));
  expect(Object.keys(holder.serializeToXML().items).slice(0, 5)).toEqual(['@type', 'item0', 'item1', 'item10', 'item2']);
});

test('lookups by index and without one', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  const [first, second] = [new Item(5, 'a'), new Item('5', 'b')];
  const collection = new SimpleCollection([first, second]);
  // Without an index the list is searched from its end and 5 loosely equals "5", so both lookups
  // give the second item.
  expect([collection.getItemById(5), collection.getItemById('5'), collection.getItemById(6)]).toEqual([second, second, null]);

  collection.createIndex('id');
  expect(error).toHaveBeenCalledOnce();
  expect(collection.getItemById('5')).toBe(first);
  // The index kept only the first item under this key. Once that is removed the lookup gives null,
  // although the second item is still in the list.
  collection.removeItem(first);
  expect([collection.getItemById(5), collection.length]).toEqual([null, 1]);
});

test('an updated item takes its place by the sort member', () => {
  const collection = new SimpleCollection([new Item(1, 'a', 1), new Item(2, 'b', 5)]);
  const changes = vi.fn();
  collection.addEventListener('change', changes);
  // The old item with id 1 is taken out and the new one goes to the end. With no `sort` set it
  // stays there, giving b, c.
  collection.addUpdateItem(new Item(1, 'c', 3));
  expect(titles(collection.source)).toEqual(['b', 'c']);
  collection.sort = '-dataMod';
  collection.addUpdateItem(new Item(1, 'd', 9));
  expect(titles(collection.source)).toEqual(['d', 'b']);
  expect(collection.lastModified).toEqual(new Date(2023, 2, 9));
  collection.removeAll();
  collection.removeAll();
  // Each update gives one notice, not one for the removal and one for the addition. The second
  // `removeAll` finds an empty list and gives none, so the count is 3.
  expect(changes).toHaveBeenCalledTimes(3);
  expect(collection.lastModified).toBeNull();
});

test('sorts by several members, the first one first', () => {
  const collection = new SimpleCollection([new Item(1, 'b', 1), new Item(2, 'A', 1), new Item(3, 'a', 5), new Item(4, 'ż', 2)]);
  // Sorting runs from the last member to the first and relies on the stable sort: by date the ids
  // are 3, 4, 1, 2, then by title "a" and "A" tie and keep 3 before 2.
  collection.sortBy('title', '-dataMod');
  expect(collection.map((item) => item.id)).toEqual([3, 2, 1, 4]);
});

test('items that are read again stay the same objects; each element of a repeated id keeps its own', () => {
  const known = new Item('a', 'old');
  const collection = new SimpleCollection<Item>([known]);
  collection.generator = Item;
  collection.deserializeFromServer([
    { id: 'b', title: '1' },
    { id: 'a', title: 'new' },
  ]);
  expect(collection.getItemAt(1)).toBe(known);
  expect(titles(collection.source)).toEqual(['1', 'new']);

  vi.spyOn(console, 'error').mockReturnValue();
  // The first element takes the known object and uses up its id, so the second gets a new item and
  // "3" doesn't overwrite "2".
  collection.deserialize({
    source: [
      { id: 'a', title: '2' },
      { id: 'a', title: '3' },
    ],
  });
  expect(collection.getItemById('a')).toBe(known);
  expect(titles(collection.source)).toEqual(['2', '3']);
});

test('elements without a class are read by their type names', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const collection = new SimpleCollection();
  // With no generator, the type name picks the class. An unknown name drops the element with a
  // warning, while elements without a type name are kept as they are.
  collection.deserialize([{ '@type': 'test.Item', id: 1 }, { '@type': 'unknown' }, { id: 2 }, 'text']);
  expect(collection.source).toEqual([new Item(1), { id: 2 }, 'text']);
  expect(warn).toHaveBeenCalledWith('SimpleCollection.deserialize', 'Invalid typeItem:', 'unknown', { '@type': 'unknown' });
});

test('finds items by the start of a member, whatever the case and the Polish letters', () => {
  const collection = new SimpleCollection([
    new Item(1, 'Łódź'),
    new Item(2, 'lodz'),
    new Item(3, 'Lodz'),
    new Item(4, 'Mała Łódź'),
  ]);
  expect(titles(collection.findList('Ło'))).toEqual(['Łódź', 'lodz', 'Lodz']);
  expect(collection.findList('')).toBe(collection.source);
  // Three of the titles fold to the same key "lodz". Spaces are appended to the repeated keys so
  // that no item is lost from the prepared search.
  collection.initSearchField();
  collection.searchInString = true;
  expect(titles(collection.findList('ŁÓ'))).toEqual(['Łódź', 'lodz', 'Lodz', 'Mała Łódź']);
});

test('a collection that is not loaded gives nothing and says so', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'log').mockReturnValue();
  const collection = new SimpleCollection([new Item(1)]);
  collection.loaded = false;
  const loaded = vi.fn();
  collection.addEventListener('collectionLoaded', loaded);
  expect([collection.findList('a'), collection.getItemById(1), collection.clone()]).toEqual([null, null, null]);
  // Only the first two arguments are compared, since the collection itself and sometimes its title
  // follow them.
  expect(error.mock.calls.map(([operation, text]) => [operation, text])).toEqual([
    ['SimpleCollection.findList', 'not loaded'],
    ['SimpleCollection.getItemById', 'not loaded'],
    ['SimpleCollection.clone', 'not loaded'],
  ]);
  collection.setLoaded();
  expect(loaded).toHaveBeenCalledOnce();
  expect(collection.clone().source).toEqual(collection.source);
});
