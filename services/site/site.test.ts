import { expect, test } from 'vitest';
import { payments } from './payments';

test('the payment page shows what it was given, as text', async () => {
  const body = new URLSearchParams({ tax_amount: '120.00', customer: '<b>Jan</b>' });
  const answer = await payments().request('/?show=1', { method: 'POST', body });
  const text = await answer.text();
  expect(text).toContain('120.00');
  expect(text).toContain('&lt;b&gt;Jan&lt;/b&gt;');
});
