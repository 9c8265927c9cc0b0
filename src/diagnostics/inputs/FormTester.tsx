import { useRef, useState } from 'react';
import { AccountNumberInputField } from '#fields/AccountNumberInputField';
import { CheckBoxField } from '#fields/CheckBoxField';
import { CurrencyField } from '#fields/CurrencyField';
import { DateInputField } from '#fields/DateInputField';
import { FieldTypes } from '#fields/FieldTypes';
import { SelectInputField } from '#fields/SelectInputField';
import { TextAreaField } from '#fields/TextAreaField';
import { TextInputField } from '#fields/TextInputField';
import { Button } from '#ui/Button';
import type { FormErrors } from '#ui/FormUtil';
import { Form } from './Form';
import { createOptions } from './options';

const START = { field1: 'x1', field2: 'test2', field3: 123, field4: '?', field5: 'X', field6: '', check1: true };

/** A form with a field of every kind, which shows its data and its errors as they change. */
export function FormTester() {
  const form = useRef<Form>(null);
  const [options] = useState(createOptions);
  const [data, setData] = useState<Record<string, unknown>>(START);
  const [errors, setErrors] = useState<FormErrors>({});
  const keep = (_name: string, _value: unknown, changed: object) => setData({ ...changed });
  return (
    <div className="FormTester">
      <Form
        ref={form}
        data={START}
        onChange={keep}
        onCommit={keep}
        onValidate={(_valid, found) => setErrors(found)}
        onSubmit={(submitted) => alert(`SUBMITTED: ${JSON.stringify(submitted)}`)}
      >
        <TextInputField name="field1" label="Pole1" help="Pomoc do pola" className="miniInput" />
        <TextInputField name="field2" label="Pole2" prompt="Podpowiedz..." promptType="inline" dataProvider={options} />
        <TextInputField name="field3" label="Pole w grupie 1" required />
        <TextInputField name="field4" type={FieldTypes.MAIL} label="Pole email" required />
        <TextInputField name="field5" label="Pole funkcyjne" required />
        <SelectInputField name="field7" label="Wybierz coś" required dataProvider={options} />
        <CheckBoxField name="check1" label="Zaznacz opcję 1" required help="pomoc do checkboxa 1" />
        <CheckBoxField name="check2" label="Zaznacz opcję 2" required />
        <TextAreaField name="textarea" label="Wpisz dużo tekstu" />
        <CurrencyField name="number1" label="Liczba 1" />
        <DateInputField name="date1" label="Data 1" />
        <DateInputField name="date2" label="Data 2" help="Pomoc do pola" />
        <AccountNumberInputField name="bankAccount" type={FieldTypes.NRKONTA} label="Numer konta" help="Wpisz numer konta" />
        <Button onClick={() => form.current!.submit()}>GO!</Button>
      </Form>
      <div>
        <h4>data:</h4>
        <pre>{JSON.stringify(data, null, 2)}</pre>
        <h4>errors:</h4>
        <pre>{JSON.stringify(errors, ['msg', 'label', ...Object.keys(errors)], 2)}</pre>
      </div>
    </div>
  );
}
