/*
 * Checks `sanitizeHtml` from two sides: the application's own texts must keep every element and
 * attribute, and a table of other markup must come out exactly as given.
 */
import { expect, test } from 'vitest';
import { T } from '#texts/T';
import { sanitizeHtml } from './sanitize';

/** Every element of a markup with its attributes. */
function elementsOf(html: string): string[] {
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  // The clone is shallow, so each entry is one tag with its attributes and without content.
  return [...body.querySelectorAll('*')].map((element) => (element.cloneNode() as Element).outerHTML);
}

test('the texts of the application keep all their markup', () => {
  const texts = Object.values(T)
    .filter((text) => typeof text === 'string' && text.includes('<'))
    .map((text) => (text as string).replace(/href='\$\{p\d\}'/g, "href='#/home'"));
  // Without texts to compare, the check below would pass for nothing.
  expect(texts.length).toBeGreaterThan(20);
  const changed = texts.filter((text) => elementsOf(sanitizeHtml(text)).join() !== elementsOf(text).join());
  expect(changed).toEqual([]);
});

test.each([
  ['<img src=x onerror=alert(1)>tekst', 'tekst'],
  ['<a href="javascript:alert(1)" onclick="alert(1)">a</a>', '<a>a</a>'],
  ['<a href="#/home" target="_blank">a</a>', '<a href="#/home" target="_blank">a</a>'],
  ['<form><input name="a"></form><style>b{}</style><svg><script>x</script></svg>', ''],
  ['1 < 2 &amp; 3', '1 &lt; 2 &amp; 3'],
  [null, ''],
])('%s', (html, clean) => {
  expect(sanitizeHtml(html)).toBe(clean);
});
