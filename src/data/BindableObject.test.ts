import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { SimpleEvent } from '#event/SimpleEvent';
import type { XMLNode } from '#util/XMLReader';
import { BindableObject } from './BindableObject';
import { XMLUtil } from './XMLUtil';

class Sample extends BindableObject {
  title = 'abc';
  b = true;
  n: number | string | null = 5;
  e = '';
  x: string | null = null;
  Gmina = 'Łódź';
  dataMod: Date = new Date(Date.UTC(2023, 4, 1, 10));
  list: unknown[] = [];
  map: object = {};
  inner = new Inner();
  _xmlText = '<a/>';

  constructor() {
    super();
    this._xmlType = 'test.Sample';
    this._deserializeTypes = { n: 'int', year: 'int', born: 'Date', inner: Inner };
    this._cdataFields.push('xml');
  }

  get xml() {
    return this._xmlText;
  }

  set xml(value: string) {
    this._xmlText = value;
  }
}

class Inner extends BindableObject {
  id = 'made';
  name = '';

  constructor() {
    super();
    this._xmlType = 'test.Inner';
    this._serializeMigrateFields = { id: 'uuid' };
  }
}

beforeEach(() => {
  Object.assign(XMLUtil.DATA_TYPES, { Array, Object, 'test.Sample': Sample, 'test.Inner': Inner });
});

afterEach(() => {
  for (const name of Object.keys(XMLUtil.DATA_TYPES)) delete XMLUtil.DATA_TYPES[name];
});

/** A record with every kind of value. */
function sample(): Sample {
  const record = new Sample();
  record._serializeProps.push('xml');
  record.inner.id = 'kept';
  record.inner.name = 'Żaneta & syn';
  const item = new Inner();
  item.name = 'x';
  record.list = [1, 'x', true, ['a'], { k: 2, z: 'NIP' }, item, ...Array.from({ length: 1000 }, (_, index) => `${index}`)];
  record.map = { year: 2023, deep: { flag: false }, dates: [new Date(5)] };
  return record;
}

const members = (record: object) =>
  Object.fromEntries(Object.entries(record).filter(([name]) => !name.startsWith('_') || name === '_xmlText'));

test('a record is equal after each of its forms', () => {
  const record = sample();
  const viaJSON = new Sample();
  viaJSON.deserialize(JSON.parse(JSON.stringify(record.serialize())));
  // JSON knows no dates: only declared ones are read as such.
  expect(JSON.stringify(members(viaJSON))).toBe(JSON.stringify(members(record)));

  const viaTree = XMLUtil.deserializeXMLObject(JSON.parse(JSON.stringify(record.serializeToXML(null, null, ['xml']))));
  let viaXML: any;
  const xml = XMLUtil.printXML(XMLUtil.buildXML(record.serializeToXML(null, null, ['xml'])));
  XMLUtil.deserializeXML(xml, (tree: XMLNode) => {
    viaXML = XMLUtil.normalizeResult(tree.data);
  });
  for (const copy of [viaTree, viaXML, record.clone()]) {
    expect(copy).toBeInstanceOf(Sample);
    expect(members(copy)).toEqual(members(record));
    expect(copy.list[5]).toBeInstanceOf(Inner);
    expect(copy.list[5]).not.toBe(record.list[5]);
  }
});

test('the typed tree sorts members without case and types their values', () => {
  const record = new Sample();
  const tree = record.serializeToXML();
  expect(JSON.stringify(tree)).toBe(
    '{"@type":"test.Sample","b":{"@type":"Boolean","#text":"1"},"dataMod":{"@type":"Date","#text":1682935200000},' +
      '"e":"","Gmina":"Łódź","inner":{"@type":"test.Inner","id":"made","name":""},"list":{"@type":"Array"},' +
      '"map":{"@type":"Object"},"n":{"@type":"int","#text":5},"title":"abc"}',
  );
  record._serializeEmptyValues = true;
  expect(Object.keys(record.serializeToXML()).at(-1)).toBe('x');
  expect(record.serializeToXML(null, null, ['title', 'b'], true)).toEqual({
    '@type': 'test.Sample',
    b: { '@type': 'Boolean', '#text': '1' },
    title: 'abc',
  });
  expect(record.serializeToXML(null, null, ['xml'], true).xml).toEqual({ '#cdata': '<a/>' });
});

test.each([
  [2147483647, 'Number'],
  [2147483646, 'int'],
  [-2147483648, 'Number'],
  [5.5, 'Number'],
  ['7', 'int'],
  ['', 'int'],
  [null, 'Number'],
])('a member declared "int" that holds %j is written as %s', (value, type) => {
  const record = new Sample();
  record.n = value;
  expect(record.serializeToXML().n).toEqual({ '@type': type, '#text': value });
  expect(record.clone().n).toBe(value === '7' ? 7 : value === '' ? 0 : value);
});

test('a copy without ids makes new ones for itself and the records directly in it', () => {
  const record = sample();
  (record.list[5] as Inner).id = 'listed';
  expect([record.clone().inner.id, record.clone(true).inner.id]).toEqual(['kept', 'made']);
  expect((record.clone(true).list[5] as Inner).id).toBe('made');
});

test('JSON keeps member order, leaves out what is empty and migrates the names of the top record only', () => {
  const record = new Sample();
  record._serializeJSONOmit.push('dataMod', 'list', 'map');
  record._serializeMigrateFields = { title: 'name' };
  record._serializeProps.push('x', 'title');
  const text =
    '{"@type":"test.Sample","name":"abc","b":true,"n":5,"Gmina":"Łódź","inner":{"@type":"test.Inner","id":"made"},"x":null}';
  expect(JSON.stringify(record.serialize(true, true))).toBe(text);
  expect(Object.keys(record.serialize(false))).toContain('dataMod');
  expect(new BindableObject().serialize()).toEqual({ '@type': 'BindableObject' });
});

test('JSON from outside is read by the declared kinds and cannot replace what a record does', () => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  const record = new Sample();
  record.list = [1, 2, 3];
  record.deserialize(
    JSON.parse(
      `{"@type":"x","year":"2023","born":"2023-05-01T10:00:00.000Z","inner":{"name":"Jan"},"list":["a",{"@type":"test.Inner"}],
        "map":{"toString":"x","__proto__":{"polluted":1}},"_xmlType":"x","clone":"x","constructor":{"prototype":{"polluted":1}}}`,
    ),
  );
  expect(record).toMatchObject({ year: 2023, born: new Date(Date.UTC(2023, 4, 1, 10)), list: ['a', new Inner()], map: {} });
  expect(record.inner).toBeInstanceOf(Inner);
  expect(record.inner.name).toBe('Jan');
  expect(record.clone()).toBeInstanceOf(Sample);
  expect(({} as any).polluted).toBeUndefined();
  expect(log.mock.calls.flat()).toEqual(
    ['toString', '__proto__', '_xmlType', 'clone', 'constructor'].map(
      (name) => `DEBUG: Nieprawidłowe pole podczas deserializacji: ${name}`,
    ),
  );
});

test('server JSON: declared members by their kinds, all others as they came', () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const record = new Sample();
  record.deserializeFromServer({ n: 'abc', year: '12', free: '12', inner: { id: 'new' }, md5: 'digest', clone: 1 });
  expect(record).toMatchObject({ n: 0, year: 12, free: '12', md5: 'digest' });
  expect(record.inner.id).toBe('new');
  expect(record.clone).toBeInstanceOf(Function);
  record.deserializeFromServer({ inner: null });
  expect(record.inner).toBeNull();
});

test('the digest stays until it is written', () => {
  const record = new Sample();
  const { md5 } = record;
  record.title = 'other';
  expect(record.md5).toBe(md5);
  record.md5 = null;
  expect(record.md5).toMatch(/^[0-9a-f]{32}$/);
  expect(record.md5).not.toBe(md5);
});

test('a batch announces each changed member once', () => {
  const record = new Sample();
  record.list = [1, [2]];
  const announced: string[] = [];
  record.addEventListener('change', (event: SimpleEvent) => announced.push(event.payload));
  record.startBatchChange();
  record.title = 'new';
  record.list = [1, [2]];
  record._xmlText = 'new';
  const changed = record.notifyBatchChange();
  expect(changed).toEqual(expect.arrayContaining(['_xmlText', 'title', 'inner', 'map']));
  expect(announced).toEqual(['title', 'map', 'inner']);
});
