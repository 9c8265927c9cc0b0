import { expect, test, vi } from 'vitest';
import { FieldTypes } from '#fields/FieldTypes';
import { TextInputField } from '#fields/TextInputField';
import { control, type } from '#testing/controls';
import { mount } from '#testing/mount';
import { Form } from './Form';

test('a form edits a copy, knows its errors by field, and hands everything over whether or not it is right', async () => {
  const data = { mail: 'a@example.com', closed: '' };
  const report = { onChange: vi.fn(), onCommit: vi.fn(), onValidate: vi.fn(), onSubmit: vi.fn() };
  let form!: Form;
  mount(
    <Form ref={(shown) => void (form = shown!)} data={data} {...report}>
      <TextInputField name="mail" label="E-mail" type={FieldTypes.MAIL} required />
      <TextInputField name="closed" label="Nieczynne" required enabled={false} />
    </Form>,
  );
  type(control('E-mail'), 'ja');
  expect(report.onChange).toHaveBeenLastCalledWith('mail', 'ja', { mail: 'ja', closed: '' });
  expect(report.onCommit).not.toHaveBeenCalled();
  control('E-mail').blur();
  await vi.waitFor(() => expect(report.onValidate.mock.lastCall![0]).toBe(false));

  form.submit();
  const [submitted, valid, errors] = report.onSubmit.mock.lastCall!;
  expect([submitted, valid, Object.keys(errors)]).toEqual([{ mail: 'ja', closed: '' }, false, ['mail']]);
  expect(errors.mail).toEqual([expect.objectContaining({ msg: 'Adres e-mail jest nieprawidłowy', label: 'E-mail' })]);
  expect(data.mail).toBe('a@example.com');
});
