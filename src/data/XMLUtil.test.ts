import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { XMLNode } from '#util/XMLReader';
import { XMLUtil } from './XMLUtil';

class Person {
  _deserializeTypes = { birthday: 'DateUTC' };
  name = '';
  greet() {
    return `Cześć, ${this.name}`;
  }
}

class Collection {
  _xmlNode = 'source';
  source: unknown[] = [];
  push(item: unknown) {
    this.source.push(item);
  }
}

beforeEach(() => {
  XMLUtil.init(Collection);
  Object.assign(XMLUtil.DATA_TYPES, { Array, Object, 'test.Person': Person, 'mx.collections.ArrayCollection': Collection });
});

afterEach(() => {
  XMLUtil.init(null);
  for (const name of Object.keys(XMLUtil.DATA_TYPES)) delete XMLUtil.DATA_TYPES[name];
});

function parse(xml: string, strict = true): any {
  let result: XMLNode | undefined;
  XMLUtil.deserializeXML(
    xml,
    (tree) => {
      result = tree;
    },
    (fault) => {
      throw fault;
    },
    strict,
  );
  return result;
}

const read = (content: string) => XMLUtil.normalizeResult(parse(`<data>${content}</data>`).data);

test.each([
  ['<d><a>1</a><b/><a> 2 </a></d>', { d: { a: ['1', ' 2 '], b: '' } }],
  [
    '<d x="1">\r\n <t:A y="ż">tekst &amp; <![CDATA[<b>]]></t:A>\r\n</d>',
    { d: { $: { x: '1' }, 't:A': { $: { y: 'ż' }, _: 'tekst & <b>' } } },
  ],
  ['<d><a/><2023 n="a>b"><x/><2023/></2023><c><![CDATA[<1>]]></c><$f/></d>', { d: { a: '', c: '<1>' } }],
  ['<d><__proto__><a/></__proto__><constructor/></d>', { d: { constructor: '' } }],
])('parses %s', (xml, tree) => {
  expect(parse(xml)).toEqual(tree);
});

test('malformed text is a fault, unless as much as possible is asked for', () => {
  expect(() => parse('<d><a>Jan & syn</a></d>')).toThrow(expect.objectContaining({ status: 1 }));
  expect(() => parse('')).toThrow(expect.objectContaining({ status: 1 }));
  expect(parse('<d><a>Jan & syn < 3 &#243;</a><B>x</B><c>y', false)).toEqual({ d: { a: 'Jan & syn < 3 ó', B: 'x', c: 'y' } });
});

test('elements are read by their types', () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const record = read(`
    <person type="test.Person">
      <name>Żaneta</name>
      <birthday type="Date">1682892001000</birthday>
      <greet>zły</greet>
    </person>
    <whole type="int">12.7</whole><none type="int"/><noDate type="Date"/>
    <yes type="Boolean">1</yes><no type="Boolean">yes</no>
    <list type="Array"><item00 type="int">5</item00><item01>x</item01><item02 type="Array"><item00>y</item00></item02></list>
    <people type="mx.collections.ArrayCollection"><item0 type="test.Person"/><item1 type="unknown"><a>1</a></item1></people>
  `);
  expect(record).toMatchObject({ whole: 12, none: 0, noDate: null, yes: true, no: false, list: [5, 'x', ['y']] });
  expect(record.person).toBeInstanceOf(Person);
  expect(record.person.birthday).toEqual(new Date(2023, 4, 1));
  expect(record.person.greet()).toBe('Cześć, Żaneta');
  expect(record.people.source).toEqual([new Person(), { a: '1' }]);
});

test.each([
  [{ '@type': 'Array', b: 'x', a: 'y' }, ['x', 'y']],
  [{ '@type': 'Array', item0: 'a', item1: 'b', item10: 'd', item2: 'c' }, ['a', 'b', 'c', 'd']],
  [{ '#cdata': 'x' }, 'x'],
  [{ '@type': 'Number', '#text': '2.5' }, 2.5],
  [{ '@type': 'Number', '#text': null }, null],
  [{ '@type': 'unknown', a: { '@type': 'Boolean', '#text': '1' } }, { a: true }],
  [0, 0],
])('reads the tree %j', (tree, value) => {
  expect(XMLUtil.deserializeXMLObject(tree)).toEqual(value);
});

test('member names from outside never reach a prototype, an operation or the settings of a class', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const tree = JSON.parse(
    `{"@type":"test.Person","name":"Jan","greet":"x","constructor":{"a":"1"},"_deserializeTypes":"x","__proto__":{"polluted":"1"}}`,
  );
  const person = XMLUtil.deserializeXMLObject(tree);
  expect(person).toEqual(Object.assign(new Person(), { name: 'Jan' }));
  expect(Object.getPrototypeOf(person)).toBe(Person.prototype);
  expect(({} as any).polluted).toBeUndefined();
  expect(warn).toHaveBeenCalledTimes(4);
});

test('prints a tree so that it is read back equal', () => {
  const text = 'a < b & "c" \r\n ]]> \u0007ż';
  const tree = {
    '@type': 'com.kavel.data.DBForm',
    title: 'PIT',
    empty: '',
    missing: { '@type': 'Number', '#text': null },
    text,
    xml: { '#cdata': '<a>]]></a>' },
    list: { item00: 'x', item01: null, '@type': 'Array' },
  };
  const document = XMLUtil.buildXML(tree);
  expect(XMLUtil.printXML(document)).toBe(`<?xml version="1.0"?>
<data type="com.kavel.data.DBForm">
  <title>PIT</title>
  <empty/>
  <text>a &lt; b &amp; "c" &#xD;
 ]]&gt; ż</text>
  <xml><![CDATA[<a>]]]]><![CDATA[></a>]]></xml>
  <list type="Array">
    <item00>x</item00>
    <item01/>
  </list>
</data>`);
  const expected = { title: 'PIT', empty: '', text: text.replace('\u0007', ''), xml: '<a>]]></a>', list: ['x', ''] };
  for (const xml of [XMLUtil.printXML(document), XMLUtil.printXMLSimple(document)]) {
    expect(XMLUtil.normalizeResult(parse(xml).data)).toEqual(expected);
  }
});

test('names that XML does not allow are reported without the content and written as they are', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  const document = XMLUtil.buildXML({ years: { 2023: 'tajne' } });
  expect(error).toHaveBeenCalledExactlyOnceWith('XMLUtil.buildXML', 'Błąd walidacji XML', '2023');
  expect(XMLUtil.printXMLSimple(document)).toContain('<years><2023>tajne</2023></years>');
});
