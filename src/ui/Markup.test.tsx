/*
 * Checks `Markup` from two sides: the application's own texts must come through with their
 * elements and attributes intact, while foreign markup must lose whatever is not on its lists.
 */
import { expect, test } from 'vitest';
import { mount } from '#testing/mount';
import { T } from '#texts/T';
import { Markup } from './Markup';

const draw = (html: string | null) => mount(<Markup html={html} />).host.firstElementChild!;

/** Every element below another, with its attributes, but those that hold a name together. */
function elementsOf(parent: Element): string[] {
  // Attributes are sorted because their order may differ between the drawn and the parsed element.
  return Array.from(parent.querySelectorAll('*:not(.nowrap)'), ({ attributes, localName }) =>
    [localName, ...Array.from(attributes, ({ name, value }) => `${name}=${value}`).sort()].join(' '),
  );
}

test('the texts of the application keep all their markup', () => {
  // Placeholders in links are filled first, as `Markup` drops an href that is neither web, mail
  // nor "#".
  const texts = Object.values(T)
    .filter((text) => typeof text === 'string' && text.includes('<'))
    .map((text) => (text as string).replace(/href='\$\{p\d\}'/g, "href='#/home'"));
  // Guards against an empty selection, with which the comparison below would pass without testing
  // anything.
  expect(texts.length).toBeGreaterThan(20);
  const parse = (text: string) => new DOMParser().parseFromString(text, 'text/html').body;
  const changed = texts.filter((text) => elementsOf(draw(text)).join() !== elementsOf(parse(text)).join());
  expect(changed).toEqual([]);
});

// Unknown elements such as a table vanish but leave their content; silent ones such as style take
// their text with them.
test.each([
  ['<img src=x onerror=alert(1)>tekst', 'tekst'],
  ['<a href="javascript:alert(1)" onclick="alert(1)">a</a>', '<a>a</a>'],
  ['<a href=" java\nscript:alert(1)">a</a>', '<a>a</a>'],
  ['<a href="#/home" target="_blank">a</a>', '<a href="#/home" target="_blank">a</a>'],
  ['<b style="font-size: 13px">a</b>', '<b style="font-size: 13px;">a</b>'],
  ['<form><input name="a"></form><style>b{}</style><svg><script>x</script></svg><!-- c -->', ''],
  ['<table><tr><td>a<p>b</table>', 'a<p>b</p>'],
  ['1 < 2 &amp; 3', '1 &lt; 2 &amp; 3'],
  [null, ''],
])('%s', (html, drawn) => {
  expect(draw(html).innerHTML).toBe(drawn);
});
