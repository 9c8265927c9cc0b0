/*
 * Checks the input masks of five field components through real browser typing. Each case mounts a
 * field in a BaseForm over an empty BindableObject, enters text, and then reads back what reached
 * the data under the name "pole".
 */
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { BindableObject } from '#data/BindableObject';
import { mount } from '../testing/mount';
import { BaseForm } from './BaseForm';
import { KodZUSField } from './KodZUSField';
import { MonthInputField } from './MonthInputField';
import { NipPeselField } from './NipPeselField';
import { PhoneField } from './PhoneField';
import { PostCodeInputField } from './PostCodeInputField';

// The seventh digit of 0110001 is dropped, and the six kept are grouped as 2, 2, 1 and 1. A month
// above 12 becomes 12, while "ab" stays as typed.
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

test.each([
  [NipPeselField, 'pesel', '900101 12349', '90010112349'],
  [PostCodeInputField, 'kod', '00 517', '00-517'],
] as const)('%o for %j takes the pasted %j as %j', async (Field, type, pasted, text) => {
  const data: any = new BindableObject();
  mount(
    <BaseForm data={data}>
      <Field name="pole" type={type} />
    </BaseForm>,
  );
  // Fill sets the whole text at once, as pasting does; the tab then leaves the field before the
  // data are read.
  await userEvent.fill(document.querySelector('input')!, pasted);
  await userEvent.tab();
  expect(data.pole).toBe(text);
});
