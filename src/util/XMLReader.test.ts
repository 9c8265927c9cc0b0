import { expect, test } from 'vitest';
import { XMLReader } from './XMLReader';

function read(text: string): unknown {
  try {
    return XMLReader.read(text);
  } catch {
    return 'malformed';
  }
}

/** A comment before the root leaves the document to the full parser. */
const readWhole = (text: string) => read(text.replace(/<(?![?])/, '<!-- --><'));

test.each([
  '<?xml version="1.0"?>\n<d a="1" b="&lt;&quot;&#xA;">\n  <x t="n">1</x>\n  <x/>\n  <y> 2 &amp;&#xD;</y>\n</d>\n',
  '<d>text<x/> more <![CDATA[a&b]]></d>',
  '<d><x><![CDATA[<i>&amp;]]]]><![CDATA[></i>]]></x></d>',
  '<d a="1" a="2"/>',
  '<d><x></d></x>',
  '<d>]]></d>',
  '<d/><d/>',
  '<d/>text',
  '<d/><![CDATA[text]]>',
  '<d>',
  '</d>',
  'text',
  '<d>&unknown;</d>',
  '<d>&#65;\r\n&apos;</d>',
  '<d a="x\ny\tz"/>',
  '<d>\u0001</d>',
])('%j reads as the full parser has it', (text) => {
  expect(read(text)).toEqual(readWhole(text));
});

test('elements without an end are given up soon', () => {
  expect(read(`<d>${'<1'.repeat(20_000)}`)).toBe('malformed');
});
