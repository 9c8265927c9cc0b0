/*
 * Runs forms and single fields in a real browser and checks what reaches the callbacks and the
 * page. The tests follow a value from typing through commit and validation to submission, then
 * turn to Enter, impossible dates, account numbers, inline help and the error summary. Several
 * labels and messages are matched as literal Polish text, so a change of wording breaks them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { control, type } from '#testing/controls';
import { mount } from '#testing/mount';
import { Dialogs } from '#ui/Dialogs';
import { PopupManager } from '#ui/PopupManager';
import { Form } from './Form';
import { FormSubmitButton } from './FormSubmitButton';
import { BankAccountNumberField, DateField, EmailField, InputField, NumberField } from './formFields';
import { ValidationMessages } from './ValidationMessages';

const { DATE, EMAIL, REQUIRED } = ValidationMessages;

beforeEach(() => {
  mount(<PopupManager />);
});

test('a form edits a copy, knows its errors by field, and hands everything over whether or not it is right', async () => {
  const data = { mail: 'a@example.com', closed: '' };
  const report = { onChange: vi.fn(), onCommit: vi.fn(), onValidate: vi.fn(), onSubmit: vi.fn() };
  // The validator of the form complains twice, once without a field name, to show that only the
  // named problem is kept.
  const draw = (given: object) => (
    <Form data={given} validators={[{ validate: () => [{ msg: 'Za mało', name: 'sum' }, { msg: 'Bez pola' }] }]} {...report}>
      <EmailField name="mail" label="E-mail" required />
      <InputField name="closed" label="Nieczynne" required disabled />
      <FormSubmitButton>Gotowe</FormSubmitButton>
    </Form>
  );
  const { render } = mount(draw(data));
  type(control('E-mail'), 'ja');
  expect(report.onChange).toHaveBeenLastCalledWith('mail', 'ja', { mail: 'ja', closed: '' });
  // Typing alone changes the copy; the commit waits until the field is left.
  expect(report.onCommit).not.toHaveBeenCalled();
  control('E-mail').blur();
  expect(report.onCommit).toHaveBeenCalledOnce();
  // Leaving a field reports on that field alone, so "sum" from the validator of the form is not
  // there yet.
  expect(report.onValidate).toHaveBeenLastCalledWith(false, { mail: [{ msg: EMAIL, name: 'mail', label: 'E-mail' }] });

  type(control('E-mail'), '');
  await userEvent.keyboard('{Enter}');
  expect(report.onSubmit).toHaveBeenCalledOnce();
  await userEvent.click(page.getByText('Gotowe'));
  const [submitted, valid, errors] = report.onSubmit.mock.lastCall!;
  // "closed" is required and empty but disabled, so it is not checked; "sum" appears because a
  // submission runs the validators of the form, too.
  expect([submitted, valid, Object.keys(errors)]).toEqual([{ mail: '', closed: '' }, false, ['mail', 'sum']]);
  // The e-mail check lets empty text pass, so one message remains, not two.
  expect(errors.mail.map(({ msg }: { msg: string }) => msg)).toEqual([REQUIRED]);
  expect(data.mail).toBe('a@example.com');

  // The same object as before keeps the edited copy; a new object with equal content, as in the
  // second drawing, is copied afresh and drops the edits.
  render(draw(data));
  expect(control('E-mail').value).toBe('');
  render(draw({ ...data }));
  expect(control('E-mail').value).toBe('a@example.com');
});

test('only the named field submits by Enter; an amount is read before', async () => {
  const onSubmit = vi.fn();
  // The form is mounted once, so the literal for data keeps its identity; drawing it again with a
  // new literal would discard what was typed.
  mount(
    <Form data={{}} submitField="last" onSubmit={onSubmit}>
      <InputField name="first" label="Pierwsze" />
      <NumberField name="last" label="Ostatnie" />
    </Form>,
  );
  await userEvent.click(control('Pierwsze'));
  await userEvent.keyboard('a{Enter}');
  expect(onSubmit).not.toHaveBeenCalled();
  await userEvent.click(control('Ostatnie'));
  await userEvent.keyboard('12,5{Enter}');
  // Enter has to commit before it submits: "12,5" arrives as the number 12.5, not as text.
  expect(onSubmit).toHaveBeenCalledWith({ first: 'a', last: 12.5 }, true, {});
});

test('a date that is none is not handed over as if nothing had been typed', async () => {
  const onSubmit = vi.fn();
  mount(
    <Form data={{}} onSubmit={onSubmit}>
      <DateField name="day" label="Dzień" />
    </Form>,
  );
  await userEvent.click(control('Dzień'));
  await userEvent.keyboard('31-02-2020{Enter}');
  // The record holds null, which DateValidator lets pass; the message comes from what the input
  // itself refused, which Form.validate puts before the validators.
  expect(onSubmit).toHaveBeenLastCalledWith({ day: null }, false, { day: [{ msg: DATE, name: 'day', label: 'Dzień' }] });
  await userEvent.fill(control('Dzień'), '28-02-2020');
  await userEvent.keyboard('{Enter}');
  expect(onSubmit).toHaveBeenLastCalledWith({ day: '2020-02-28' }, true, {});
});

// Empty text passes; the other two rows differ in the last digit only, which is enough to make the
// number wrong.
test.each([
  ['', ''],
  ['61 1090 1014 0000 0712 1981 2874', ''],
  ['61 1090 1014 0000 0712 1981 2875', 'Numer rachunku jest niepoprawny'],
])('the account %j is told %j', async (number, message) => {
  mount(<BankAccountNumberField name="x" label="Konto" />);
  type(control('Konto'), number);
  control('Konto').blur();
  await expect.poll(() => document.querySelector<HTMLElement>('.kavel-inputs-TextInput')!.title).toBe(message);
});

test('help opens in the field, and its button goes meanwhile', async () => {
  mount(<InputField name="x" label="Pole" help="Pomoc do pola" helpDisplay="inline" />);
  await userEvent.click(page.getByTitle('Pomoc'));
  await expect.element(page.getByText('Pomoc do pola')).toBeInTheDocument();
  // elements() does not wait, so the opened help has to be awaited first.
  expect(page.getByTitle('Pomoc').elements()).toHaveLength(0);
  await userEvent.click(page.getByRole('button', { name: 'Zamknij' }));
  await expect.element(page.getByTitle('Pomoc')).toBeInTheDocument();
});

test('the summary lists twenty errors of a field, and goes on with the next', () => {
  const alert = vi.spyOn(Dialogs, 'alert').mockResolvedValue();
  Form.showValidationErrors({ a: [] });
  expect(alert).not.toHaveBeenCalled();
  // Of 25 equal errors 20 are listed and "..." stands for the rest; "<i>" has to come out as text,
  // not as markup.
  Form.showValidationErrors({ a: Array(25).fill({ msg: 'źle', label: 'A' }), b: [{ msg: '<i>', label: 'B' }] });
  const lines = [...mount(alert.mock.lastCall![0]).host.children].map(({ textContent }) => textContent);
  expect(lines).toEqual([...Array(20).fill('A - źle'), '...', 'B - <i>']);
});
