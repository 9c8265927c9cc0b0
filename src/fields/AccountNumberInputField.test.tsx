import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { BindableObject } from '#data/BindableObject';
import { mount } from '../testing/mount';
import { AccountNumberInputField } from './AccountNumberInputField';
import { BaseForm } from './BaseForm';

test.each([
  ['13101014010061582231000000', '13101014010061582231000000', '13 1010 1401 0061 5822 3100 0000'],
  ['PL13 1010 1401 0061 5822 3100 0000', 'PL13101014010061582231000000', 'PL13 1010 1401 0061 5822 3100 0000'],
  ['13101014010061582231000001', '13101014010061582231000001', '13101014010061582231000001'],
])('the account number %j is stored as %j and shown as %j', async (typed, stored, shown) => {
  const data = Object.assign(new BindableObject(), { konto: '' }) as any;
  mount(
    <BaseForm data={data}>
      <AccountNumberInputField name="konto" type="nrkonta" />
      <button type="button">Dalej</button>
    </BaseForm>,
  );
  const input = document.querySelector('input')!;
  await userEvent.fill(input, typed);
  expect(input.value).toBe(stored);
  await userEvent.tab();
  await expect.poll(() => input.value).toBe(shown);
  expect(data.konto).toBe(stored);
});
