import type { ComponentType } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { mount } from '#testing/mount';
import { PopupManager } from '#ui/PopupManager';
import { textWidth } from '#ui/textWidth';
import { AutoCompleteInput } from './AutoCompleteInput';
import { CheckBoxInput } from './CheckBoxInput';
import { DateInput } from './DateInput';
import { NumberInput } from './NumberInput';
import { RequiredValidator } from './RequiredValidator';
import { SelectInput } from './SelectInput';
import { TextInput } from './TextInput';
import { ValidationMessages } from './ValidationMessages';
import type { Problem } from './Validator';

const { DATE, REQUIRED } = ValidationMessages;
const options = ['Łomża', 'Łódź', 'Lodz Road'].map((label, index) => ({ value: index + 1, label, index }));
const root = () => document.querySelector<HTMLElement>('.kavel-inputs-BaseInput')!;
const input = () => root().querySelector('input')!;

beforeEach(() => {
  mount(<PopupManager />);
});

/** Types into the input and leaves it. */
async function enter(text: string): Promise<void> {
  await userEvent.click(input());
  await userEvent.keyboard(text);
  await userEvent.tab();
  input().blur();
}

test.each<[ComponentType<any>, props: object, typed: string, value: unknown, shown: string, errors: string]>([
  [TextInput, { required: true }, ' ', ' ', ' ', REQUIRED],
  [TextInput, { required: true, validators: [new RequiredValidator()] }, ' ', ' ', ' ', REQUIRED],
  [NumberInput, {}, '1234,5', 1234.5, '1 234,50', ''],
  [NumberInput, { cutZeros: true }, '1234,5', 1234.5, '1 234,5', ''],
  [NumberInput, {}, '1.234', 1234, '1 234,00', ''],
  [NumberInput, { precision: 6, cutZeros: true }, '1.234', 1.234, '1,234', ''],
  [NumberInput, {}, 'a1,,2.5', 1.25, '1,25', ''],
  [DateInput, {}, '5.1.2020', '2020-01-05', '05-01-2020', ''],
  [DateInput, { bounds: { max: new Date(2021, 11, 31) } }, '05-01-2022', '2021-12-31', '31-12-2021', ''],
  [DateInput, {}, '31-02-2020', null, '31-02-2020', DATE],
  [SelectInput, { dataProvider: options, enableInput: true, onBlur: () => {} }, 'Opole', 'Opole', 'Opole', ''],
  [SelectInput, { dataProvider: options, enableInput: true, onBlur: () => {} }, 'Łódź', '2', 'Łódź', ''],
])('%o with %j: typed %j is %j', async (Input, given, typed, value, shown, errors) => {
  const reported: unknown[] = [];
  let messages: string[] = [];
  const draw = (current?: unknown) => (
    <Input
      name="x"
      {...given}
      value={current}
      errors={messages}
      onValidate={(_name: string, problems: Problem[]) => {
        messages = problems.map(({ msg }) => msg);
      }}
      onChange={(_name: string, next: unknown, commit?: true) => {
        if (commit) reported.push(next);
        render(draw(next));
      }}
    />
  );
  const { render } = mount(draw());
  await enter(typed);
  expect(reported.at(-1)).toBe(value);
  expect([input().value, root().title]).toEqual([shown, errors]);
  expect(root().classList.contains('error')).toBe(Boolean(errors));
});

test('a text too long for its box is set smaller, and in its own size while the user is there', async () => {
  const text = 'Zażółć gęślą jaźń i więcej';
  const font = '15px sans-serif';
  // Which font that is, and how wide, differs by machine.
  const width = 0.8 * textWidth(text, font);
  mount(
    <div style={{ font, width }}>
      <TextInput name="x" value={text} />
    </div>,
  );
  const size = () => Number.parseFloat(input().style.fontSize) || 15;
  await expect.poll(size).toBeLessThan(15);
  expect(size()).toBeGreaterThan(TextInput.MIN_FONT_SIZE_PX);
  expect(input().title).toBe(text);
  await userEvent.click(input());
  expect([size(), input().title]).toEqual([15, '']);
});

test('a list goes on with what was begun, by pointer or by key, and its entry is shown by its label', async () => {
  const onChange = vi.fn();
  const draw = (value?: unknown) => (
    <AutoCompleteInput
      name="x"
      dataProvider={options}
      value={value}
      onChange={(name, next, commit) => {
        onChange(name, next, commit);
        render(draw(next));
      }}
    />
  );
  const { render } = mount(draw());
  await userEvent.click(input());
  await userEvent.keyboard('l');
  expect(page.getByRole('option').elements()).toHaveLength(0);
  await userEvent.keyboard('o');
  await expect.poll(() => page.getByRole('option').elements()).toHaveLength(3);
  await userEvent.keyboard('{ArrowDown}{ArrowDown}{Enter}');
  expect(onChange).toHaveBeenLastCalledWith('x', 2, true);
  await expect.poll(() => page.getByRole('option').elements()).toHaveLength(0);
  expect(input().value).toBe('Łódź');
});

test('a day is picked from the calendar; closed without one, it changes nothing', async () => {
  mount(<DateInput name="x" />);
  await userEvent.click(page.getByTitle('Kalendarz'));
  await userEvent.click(page.getByTitle('Kalendarz'));
  expect(input().value).toBe('');
  await userEvent.click(page.getByTitle('Kalendarz'));
  await userEvent.click(page.getByText('20', { exact: true }));
  expect(input().value).toBe('20-02-2024');
});

test('a box that must be ticked says so until it is', async () => {
  mount(<CheckBoxInput name="x" label="Zgoda" required />);
  await userEvent.click(page.getByText('Zgoda'));
  expect([input().checked, root().title]).toEqual([true, '']);
  await userEvent.click(page.getByText('Zgoda'));
  expect([input().checked, root().title]).toEqual([false, REQUIRED]);
});
