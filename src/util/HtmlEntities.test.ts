import { expect, test } from 'vitest';
import { HtmlEntities } from './HtmlEntities';

test('takes tags out of a text and leaves the rest as it was', () => {
  const tags = HtmlEntities.createHtmlEntities(['b'], true);
  expect(tags).toEqual(['&lt;b&gt;', '&lt;&sol;b&gt;']);
  expect(HtmlEntities.removeHtmlEntities('<b>Zażółć</b> & <i>"1/2"</i>', tags)).toBe('Zażółć & <i>"1/2"</i>');
});
