import { createRef, type ReactElement } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { BindableObject } from '#data/BindableObject';
import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';
import { T } from '#texts/T';
import { mount } from '../testing/mount';
import { BaseForm, type BaseFormProps } from './BaseForm';
import { CurrencyField } from './CurrencyField';
import { ZelvoCurrencyField } from './ZelvoCurrencyField';

let data: any;
const input = () => document.querySelector('input')!;
const error = () => document.querySelector('.errorInfo')!.textContent;

beforeEach(() => {
  data = Object.assign(new BindableObject(), { kwota: 0 });
  Config.APP_TYPE = Config.APP_TYPE_ZELVO;
});

function mountField(field: ReactElement = <CurrencyField name="kwota" />, props: BaseFormProps = {}) {
  return mount(
    <BaseForm data={data} {...props}>
      {field}
      <button type="button">Dalej</button>
    </BaseForm>,
  );
}

/** Goes away from the field; gives what it shows then. */
async function leave(): Promise<string> {
  await userEvent.tab();
  await expect.poll(() => document.querySelector('.focused')).toBeNull();
  return input().value;
}

test.each<[string, number, string]>([
  ['12,5', 12.5, '12,50'],
  ['12.5', 12.5, '12,50'],
  ['1234567,891', 1234567.89, '1 234 567,89'],
  ['-12', -12, '-12,00'],
  ['1 234,5', 1234.5, '1 234,50'],
  ['1.234', 1234, '1 234,00'],
  ['0,123', 0.12, '0,12'],
  [',5', 0.5, '0,50'],
  ['12a-,3', 12.3, '12,30'],
  ['12,5,', 12.5, '12,50'],
  ['1.234,56', 1234.56, '1 234,56'],
  ['abc', 0, ''],
  ['0', 0, '0,00'],
  ['-', 0, ''],
])('typed %j is %d and shows %j', async (typed, value, shown) => {
  mountField();
  await userEvent.type(input(), typed);
  expect(data.kwota).toBe(value);
  expect(await leave()).toBe(shown);
  expect(data.kwota).toBe(value);
});

test('an account number pasted into an amount is refused with a word', async () => {
  data.kwota = 12;
  mountField();
  await userEvent.fill(input(), '61109010140000071219812874');
  await expect.poll(error).toBe('Liczba jest za duża');
  expect(data.kwota).toBe(12);
});

test('an amount replaces the old one also after an alert that took the focus for a moment', async () => {
  mountField();
  await userEvent.type(input(), '6000');
  input().blur();
  input().focus();
  await userEvent.keyboard('70000,5');
  expect(data.kwota).toBe(70_000.5);
});

test.each<[string, number]>([
  ['1\u00a0234,50 zł', 1234.5],
  [' \u2212 1 234,50\t', -1234.5],
  ['\u20131234,5', -1234.5],
  ['\u0661\u0662\u0663\u066b\u0665', 123.5],
  ['1.234.567,89', 1234567.89],
  ['1,234.5', 1234.5],
])('pasted %j is %d', async (pasted, value) => {
  data.kwota = 5;
  mountField();
  await userEvent.fill(input(), pasted);
  await leave();
  expect(data.kwota).toBe(value);
});

test('what is no amount stays where it was typed, with the reason, until it is mended or another value comes', async () => {
  data.kwota = 5;
  const form = createRef<BaseForm>();
  mount(
    <BaseForm ref={form} data={data}>
      <CurrencyField name="kwota" />
      <button type="button">Dalej</button>
    </BaseForm>,
  );
  await userEvent.type(input(), '1.2,3,4');
  expect(error()).toBe('');
  expect(await leave()).toBe('1.2,3,4');
  expect(data).toMatchObject({ kwota: 0 });
  expect(data).not.toHaveProperty('kwota_format_zero');
  await expect.poll(error).toContain('Wpisz liczbę tak');
  expect(form.current!.validate(false)).toHaveLength(1);
  await userEvent.click(input());
  expect(await leave()).toBe('1.2,3,4');
  await userEvent.fill(input(), '1.234,5');
  expect(await leave()).toBe('1 234,50');
  await expect.poll(error).toBe('');
  await userEvent.fill(input(), 'zł');
  expect(await leave()).toBe('zł');
  data.kwota = 7;
  data.notifyChange('kwota');
  await expect.poll(() => [input().value, error()]).toEqual(['7,00', '']);
});

test.each<[string, string]>([
  ['pl', '-1234,5'],
  ['en', '-1234.5'],
  ['sv', '-1234,5'],
  ['lt', '-1234,5'],
  ['ar-EG', '-1234.5'],
  ['fa', '-1234.5'],
])('under the language %s an amount is edited as %j and stays what it is', async (language, text) => {
  const write = Number.prototype.toLocaleString;
  vi.spyOn(Number.prototype, 'toLocaleString').mockImplementation(function (this: number, locales, options) {
    return write.call(this, locales ?? language, options);
  });
  data.kwota = -1234.5;
  mountField();
  await userEvent.click(input());
  expect(input().value).toBe(text);
  await leave();
  expect(data.kwota).toBe(-1234.5);
  await userEvent.click(input());
  await userEvent.keyboard('{End}6');
  expect(await leave()).toBe('-1 234,56');
  expect(data.kwota).toBe(-1234.56);
});

test('nothing, a typed zero and a zero that must be given are told apart', async () => {
  mountField(<CurrencyField name="kwota" required />);
  await userEvent.type(input(), '0');
  expect(await leave()).toBe('0,00');
  expect(data).toMatchObject({ kwota: 0, kwota_format_zero: 1 });
  expect(error()).toBe('');
  await userEvent.clear(input());
  expect(await leave()).toBe('');
  expect(data.kwota).toBe(0);
  expect(data).not.toHaveProperty('kwota_format_zero');
  await expect.poll(error).toBe(T.fieldRequired);
});

test('a field that knows no value commits none when it is emptied', async () => {
  data.kwota = 5;
  mountField(<CurrencyField name="kwota" acceptUndefined />);
  await userEvent.clear(input());
  expect(await leave()).toBe('');
  expect(data.kwota).toBeNull();
  await userEvent.type(input(), '0');
  expect(await leave()).toBe('0,00');
  expect(data.kwota).toBe(0);
});

test.each<[object, unknown, string]>([
  [{ integer: true }, 12.7, '13'],
  [{ type: 'k4' }, 1.2345, '1,2345'],
  [{ type: 'd' }, 1.2345, '1,2345'],
  [{ type: 'meta_rok', integer: true }, 2023, '2023'],
  [{ cutZeros: true }, 12.5, '12,5'],
  [{ format: 'zus' }, 12.5, '1250'],
  [{ format: 'zero' }, 0, '0,00'],
  [{ forceShowZeros: true }, 0, '0,00'],
  [{ required: true, enabled: false }, 0, '0,00'],
  [{}, 0, ''],
  [{}, undefined, ''],
  [{}, '1 234,5', '1 234,50'],
])('with %j the value %j shows as %j', (props, value, shown) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  data.kwota = value;
  mountField(<CurrencyField name="kwota" {...props} />);
  expect(input().value).toBe(shown);
});

test('on a phone the edited text has the dot of the number keys', async () => {
  vi.spyOn(DeviceUtil, 'isDesktopOnline').mockReturnValue(false);
  data.kwota = 1234.5;
  mountField();
  expect(input().value).toBe('1 234,50');
  await userEvent.click(input());
  expect(input().value).toBe('1234.5');
});

test('no amount grows beyond what a form can hold', async () => {
  mountField();
  await userEvent.type(input(), '123456789012345678');
  await userEvent.keyboard(',99');
  expect(data.kwota).toBe(123456789012.99);
  await userEvent.fill(input(), '1 000 000 000 000');
  expect(await leave()).toBe('123 456 789 012,99');
});

test('the wizard takes no negative amounts, but shows computed ones', async () => {
  mountField(<ZelvoCurrencyField name="kwota" />);
  await userEvent.type(input(), '-5');
  expect(data.kwota).toBe(5);
  await userEvent.fill(input(), '-5');
  await leave();
  await expect.poll(error).toBe(T.fieldNumberPositive);
});

test('a computed negative amount is no error', async () => {
  data.kwota = -5;
  mountField(<ZelvoCurrencyField name="kwota" enabled={false} />);
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect([input().value, error()]).toEqual(['-5,00', '']);
});

test.each([
  ['Enter', () => userEvent.keyboard('{Enter}')],
  ['the end of the page', (unmount: () => void) => unmount()],
])('an amount just typed reaches a record that takes only commits, with %s', async (_, end) => {
  const { unmount } = mountField(undefined, { omitChange: true });
  await userEvent.type(input(), '1234,567');
  expect(data.kwota).toBe(0);
  await end(unmount);
  expect(data.kwota).toBe(1234.57);
});

test('an amount that the page changes while it is typed is taken over', async () => {
  mountField(undefined, { onChange: (_field, name, value, record) => Object.assign(record, { [name]: Math.min(value, 50) }) });
  await userEvent.type(input(), '4');
  expect(input().value).toBe('4');
  await userEvent.keyboard('00');
  await expect.poll(() => input().value).toBe('50');
});
