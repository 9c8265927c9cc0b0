import { expect, test } from 'vitest';
import { cdp, userEvent } from 'vitest/browser';
import { BindableObject } from '#data/BindableObject';
import { mount } from '../testing/mount';
import { BaseForm } from './BaseForm';
import { CurrencyField, type CurrencyFieldProps } from './CurrencyField';

const input = () => document.querySelector('input')!;

test('x', async () => {
  await (cdp() as any).send('Emulation.setLocaleOverride', { locale: 'sv_SE' }).catch((e: any) => console.log(String(e)));
  console.log((-1234.5).toLocaleString(), input);
  const data = Object.assign(new BindableObject(), { kwota: -1234.5 }) as any;
  mount(<BaseForm data={data}><CurrencyField name="kwota" label="Kwota" /></BaseForm>);
  console.log(input().value);
  await userEvent.click(input());
  console.log(input().value, input().selectionStart, input().selectionEnd);
  await userEvent.keyboard('12,5');
  console.log(input().value, data.kwota);
  await userEvent.tab();
  await new Promise((r) => setTimeout(r, 100));
  console.log(input().value, data.kwota, Object.keys(data));
  expect(1).toBe(2);
});
