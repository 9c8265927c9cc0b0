import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { BindableObject } from '#data/BindableObject';
import { Config } from '#settings/Config';
import { PopupManager } from '#ui/PopupManager';
import { mount } from '../testing/mount';
import { BaseForm, type BaseFormProps } from './BaseForm';
import { DateInputField } from './DateInputField';

let data: any;
const input = () => document.querySelector('input')!;
const calendars = () => page.getByRole('grid').elements().length;
const press = (name: string) => userEvent.click(page.getByRole('button', { name }));

beforeEach(() => {
  data = Object.assign(new BindableObject(), { dzien: '2020-01-05' });
  vi.spyOn(Config, 'isMobile').mockReturnValue(false);
});

const draw = (props: object = {}, form: BaseFormProps = {}) => (
  <>
    <BaseForm data={data} {...form}>
      <DateInputField name="dzien" {...props} />
      <DateInputField name="inny" />
    </BaseForm>
    <PopupManager />
  </>
);
const mountField = (props?: object, form?: BaseFormProps) => mount(draw(props, form));

test.each<[string, string | null, string]>([
  ['05.01.2020', '2020-01-05', '05-01-2020'],
  ['2020/01/05', '2020-01-05', '05-01-2020'],
  ['20200105', '2020-01-05', '05-01-2020'],
  ['05 - 01 - 2020', '2020-01-05', '05-01-2020'],
  ['01-2020', '2020-01-01', '01-01-2020'],
  ['0185', '1985-01-01', '01-01-1985'],
  ['12/25/2020', '2020-12-25', '25-12-2020'],
  ['05012020', '2020-01-05', '05-01-2020'],
  ['31-02-2020', null, '31-02-2020'],
  ['5-1-2020', '2020-01-05', '05-01-2020'],
  ['5 01 2020', '2020-01-05', '05-01-2020'],
  ['05-01-2101', null, '05-01-2101'],
  ['', null, ''],
])('%j is stored as %j and shown as %j', async (typed, value, shown) => {
  mountField();
  expect(input().value).toBe('05-01-2020');
  await userEvent.fill(input(), typed);
  expect(data.dzien).toBe('2020-01-05');
  await userEvent.tab();
  expect([data.dzien, input().value]).toEqual([value, shown]);
});

test('a date that there is not stays for the user to mend, with the reason; another record does not get it', async () => {
  const error = () => document.querySelector('.errorInfo')!.textContent;
  const { render } = mountField();
  await userEvent.fill(input(), '31.02.2023');
  await userEvent.tab();
  await expect.poll(error).toContain('Taka data jest niemożliwa');
  await userEvent.fill(input(), '31.02');
  await userEvent.tab();
  await expect.poll(error).toContain('w formacie DD\u2011MM\u2011RRRR');
  data = Object.assign(new BindableObject(), { dzien: null });
  render(draw());
  await expect.poll(() => [input().value, error()]).toEqual(['', '']);
});

test('a date beyond the limits becomes the nearest one within', async () => {
  mountField({ bounds: { min: new Date(2021, 0, 1), max: new Date(2021, 11, 31) } });
  await userEvent.fill(input(), '05-01-2022');
  await userEvent.keyboard('{Enter}');
  expect(data.dzien).toBe('2021-12-31');
  await userEvent.fill(input(), '2020-12-31');
  await userEvent.tab();
  expect(data.dzien).toBe('2021-01-01');
});

test('the calendar opens and closes by its button', async () => {
  mountField();
  await userEvent.click(input());
  await press('Kalendarz');
  expect(calendars()).toBe(1);
  await press('Kalendarz');
  expect(calendars()).toBe(0);
});

test('a day that is picked replaces what was typed', async () => {
  const onCommit = vi.fn();
  mountField({ disabledDays: 'afterToday', format: 'YYYY-MM-DD' }, { onCommit });
  expect(input().value).toBe('2020-01-05');
  await userEvent.click(input());
  await userEvent.keyboard('2');
  await press('Kalendarz');
  await userEvent.click(page.getByRole('gridcell', { name: '14 lutego 2024' }));
  expect([data.dzien, calendars(), onCommit.mock.calls.length]).toEqual(['2024-02-14', 0, 1]);
  await press('Dziś');
  expect(data.dzien).toBe('2024-02-15');
  await press('Kalendarz');
  await userEvent.click(page.getByRole('gridcell', { name: '16 lutego 2024' }), { force: true });
  expect(data.dzien).toBe('2024-02-15');
});

test('the keyboard opens the calendar, walks in it and comes back; leaving the field closes it', async () => {
  mountField();
  input().focus();
  await userEvent.keyboard('{ArrowDown}{ArrowDown}{ArrowRight}{Enter}');
  expect(data.dzien).toBe('2020-01-06');
  await expect.poll(() => document.activeElement).toBe(input());
  await userEvent.keyboard('{ArrowDown}');
  expect(calendars()).toBe(1);
  await userEvent.tab();
  expect(calendars()).toBe(0);
});

test('on a phone, too, the calendar covers the next fields only when it is asked for', async () => {
  vi.mocked(Config.isMobile).mockReturnValue(true);
  mountField({ calendarValue: new Date(2023, 0, 1) });
  await userEvent.click(input());
  expect(calendars()).toBe(0);
  await userEvent.keyboard('{ArrowDown}');
  await userEvent.click(page.getByRole('gridcell', { name: '2 stycznia 2023', exact: true }));
  expect([data.dzien, calendars()]).toEqual(['2023-01-02', 0]);
});
