import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { BindableObject } from '#data/BindableObject';
import { SimpleCollection } from '#data/SimpleCollection';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { PopupManager } from '#ui/PopupManager';
import { mount } from '../testing/mount';
import { BaseForm } from './BaseForm';
import { NipPeselField } from './NipPeselField';
import { PostCodeInputField } from './PostCodeInputField';
import { RegonField } from './RegonField';
import { TextInputField } from './TextInputField';

const record = (value: unknown = '') => Object.assign(new BindableObject(), { value }) as any;
const input = () => document.querySelector('input')!;
const error = () => document.querySelector('.errorInfo')!.textContent;

function countries(settings: Partial<SimpleCollection> = {}): SimpleCollection {
  const items = [
    { id: 'PL', title: 'Polska' },
    { id: 'DE', title: 'Niemcy' },
  ];
  return Object.assign(new SimpleCollection(items, 'Kraje', 'Znajdź kraj'), settings);
}

function mountField(element: React.ReactElement<any>, data = record(), onCommit?: any) {
  mount(
    <BaseForm data={data} onCommit={onCommit}>
      {element}
    </BaseForm>,
  );
  return data;
}

test.each([
  ['a text', TextInputField, {}, 'Łódź ', 'Łódź '],
  ['a text that is trimmed', TextInputField, { trim: true }, ' Łódź ', 'Łódź'],
  ['a text over the limit', TextInputField, { maxChars: 3 }, 'abcd', 'abc'],
  ['a text that is at the limit without its blanks', TextInputField, { maxChars: 3 }, ' abc', 'abc'],
  ['a post code', PostCodeInputField, { type: 'kod' }, '01234', '01-234'],
  ['a post code after a correction', PostCodeInputField, { type: 'kod' }, '01{Backspace}', '01'],
  ['a foreign post code', PostCodeInputField, { type: 'kodPocztowyZagr' }, '01234', '01234'],
  ['a tax number in groups', NipPeselField, { type: 'nip' }, '525-224 84;81', '5252248481'],
])('%s reaches the record as it should', async (_, Field, props, typed, expected) => {
  const data = mountField(<Field name="value" {...props} />);
  await userEvent.type(input(), typed);
  await userEvent.tab();
  expect(data.value).toBe(expected);
  expect(input().value).toBe(expected);
});

test('a pasted text over the limit is refused with a word, and one that was too long may be shortened', async () => {
  const data = mountField(<TextInputField name="value" type="nrDomu" />, record('12A klatka III'));
  await userEvent.type(input(), '{Backspace}');
  expect(data.value).toBe('12A klatka II');
  await userEvent.fill(input(), '12A');
  await userEvent.fill(input(), '12A klatka III');
  expect(data.value).toBe('12A');
  await expect.poll(error).toBe('Proszę podać maksymalnie 9 znaków');
});

test('a text that came too long stays whole when somebody only goes through its field', async () => {
  const data = mountField(<TextInputField name="value" type="nrDomu" />, record('12A klatka III'));
  await userEvent.click(input());
  await userEvent.tab();
  expect(data.value).toBe('12A klatka III');
});

test('what a look-up writes while the field has the focus is not taken back', async () => {
  const data = mountField(<TextInputField name="value" />);
  await userEvent.click(input());
  data.value = 'mazowieckie';
  await userEvent.tab();
  expect(data.value).toBe('mazowieckie');
});

test('Enter commits without leaving', async () => {
  const onCommit = vi.fn();
  mountField(<TextInputField name="value" />, record(), onCommit);
  await userEvent.type(input(), 'a{Enter}');
  expect(onCommit).toHaveBeenCalledTimes(1);
  expect(document.activeElement?.id).toBe(input().id);
});

test('a wrong value is told when the user leaves, and no longer once it is right', async () => {
  mountField(<NipPeselField name="value" type="pesel" label="PESEL" />);
  await userEvent.type(input(), '4405140135');
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(error()).toBe('');
  await userEvent.tab();
  await expect.poll(error).toBe('Numer PESEL jest zbyt krótki');
  expect(input().getAttribute('aria-invalid')).toBe('true');
  expect(document.getElementById(input().getAttribute('aria-describedby')!)?.textContent).toBe(error());
  await userEvent.type(input(), '9');
  await expect.poll(error).toBe('');
  expect(input().getAttribute('aria-invalid')).toBeNull();
});

test('a short REGON is filled up with zeros where the form asks for it, not in the record', async () => {
  const data = mountField(
    <RegonField name="value" type="regon" format="wypelnij_zerami" renderStandaloneLabel />,
    record('123456785'),
  );
  expect(document.querySelector('.FormFieldLabel')!.textContent).toBe('12345678500000');
  expect([input().value, data.value]).toEqual(['123456785', '123456785']);
});

test('a field with a list shows the label of the entry that the record names, and any other text as it is', async () => {
  const data = mountField(<TextInputField name="value" dataProvider={countries()} />, record('PL'));
  expect(input().value).toBe('Polska');
  data.value = 'Atlantyda';
  data.notifyChange('value');
  await expect.poll(() => input().value).toBe('Atlantyda');
});

test('a list that checks its field turns a label into its key and refuses the rest, but lets the user type', async () => {
  const data = mountField(<TextInputField name="value" dataProvider={countries({ validateProvider: true })} />, record('PL'));
  await userEvent.fill(input(), 'Niemc');
  expect(data.value).toBe('Niemc');
  await userEvent.type(input(), 'y');
  await userEvent.tab();
  expect([data.value, input().value]).toEqual(['DE', 'Niemcy']);
  await userEvent.fill(input(), 'Atlantyda');
  await userEvent.tab();
  expect([data.value, input().value]).toEqual(['', '']);
});

test('a value stays while the list that checks it is still loading', async () => {
  const provider = countries({ validateProvider: true, selectRequired: true, loaded: false });
  const data = mountField(<TextInputField name="value" dataProvider={provider} />, record('PL'));
  await userEvent.click(input());
  await userEvent.tab();
  expect(data.value).toBe('PL');
  provider.setLoaded();
  await expect.poll(() => input().value).toBe('Polska');
  expect(data.value).toBe('PL');
});

test('a chosen entry is committed and announced; a cleared field forgets it', async () => {
  const onSelect = vi.fn();
  const data = record();
  let field!: TextInputField;
  mountField(
    <TextInputField name="value" dataProvider={countries()} onSelect={onSelect} ref={(it) => void (field = it ?? field)} />,
    data,
  );
  const onEvent = vi.fn();
  AppDispatcher.addEventListener(AppEvent.FORM_FIELD_SELECT, onEvent, onEvent);
  const [, germany] = field.getDataProvider()!.source;
  field.onSelect(germany);
  AppDispatcher.removeObjectListeners(onEvent);
  expect(data.value).toBe('DE');
  expect(onSelect.mock.calls[0].slice(1)).toEqual(['value', germany]);
  expect(onEvent.mock.calls[0][0].payload).toBe(germany);
  expect(field.fieldDef!.selectedItem).toBe(germany);
  field.onDeselect();
  expect([data.value, field.fieldDef!.selectedItem]).toEqual(['', null]);
});

test('a field that takes only entries of its list is filled in by keyboard: a letter looks for them, the arrows lead to them', async () => {
  mount(<PopupManager />);
  const data = mountField(<TextInputField name="value" dataProvider={countries({ selectRequired: true })} help="Pomoc" />);
  // The Tab key comes to the help first.
  document.querySelector<HTMLElement>('.FieldHelpAction')!.focus();
  await userEvent.keyboard('n');
  const search = () => document.querySelector<HTMLInputElement>('.FieldSearchPageContent input');
  await expect.poll(() => search()?.value).toBe('n');
  await userEvent.keyboard('ie{ArrowDown}{Enter}');
  await expect.poll(() => data.value).toBe('DE');
  expect(document.activeElement).toBe(input());
});
