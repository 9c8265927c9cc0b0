import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { BindableObject } from '#data/BindableObject';
import { mount } from '../testing/mount';
import { BaseForm } from './BaseForm';
import { KodZUSField } from './KodZUSField';
import { MonthInputField } from './MonthInputField';
import { PhoneField } from './PhoneField';

test.each([
  [PhoneField, '+48 (22) 5-a.b1', '+48 (22) 5-1'],
  [KodZUSField, '0110001', '01 10 0 0'],
  [KodZUSField, '011', '01 1'],
  [MonthInputField, '13', '12'],
  [MonthInputField, '7', '7'],
  [MonthInputField, 'ab', 'ab'],
] as const)('%o makes %j %j', async (Field, typed, text) => {
  const data: any = new BindableObject();
  mount(
    <BaseForm data={data}>
      <Field name="pole" />
    </BaseForm>,
  );
  await userEvent.type(document.querySelector('input')!, typed);
  expect([document.querySelector('input')!.value, data.pole]).toEqual([text, text]);
});
