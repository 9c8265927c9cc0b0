/*
 * Sets the address before the import, because the script reads it once, while it loads.
 */
import { expect, test } from 'vitest';

test('a web page reads the parameters of its address', async () => {
  history.replaceState(null, '', '?x=1&search=50%&x=%C5%82&x=3&empty#?y=2');
  await import('./queryString');
  expect({ ...(window as any).QueryString }).toEqual({ x: ['1', 'ł', '3'], search: '50%', empty: '' });
});
