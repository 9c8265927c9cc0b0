import { Component } from 'react';
import { Form } from '#fields/inputs/Form';
import { FormSubmitButton } from '#fields/inputs/FormSubmitButton';
import {
  BankAccountNumberField,
  DateField,
  EmailField,
  FormCheckBoxField,
  FormTextAreaField,
  InputField,
  InputField2,
  NumberField,
  SelectField,
} from '#fields/inputs/formFields';
import type { Problem } from '#fields/inputs/Validator';
import { options } from './options';

interface FormTesterState {
  data: Record<string, unknown>;
  errors: Record<string, Problem[]>;
}

/** A form with a field of every kind, which shows its data and its errors as they change. */
export class FormTester extends Component<object, FormTesterState> {
  override state: FormTesterState = {
    data: { field1: 'x1', field2: 'test2', field3: 123, field4: '?', field5: 'X', field6: '', check1: true },
    errors: {},
  };

  override render() {
    console.log('FormTester render');
    const { data, errors } = this.state;
    return (
      <div className="FormTester">
        <Form
          data={data}
          onChange={(_name, _value, changed) => this.setState({ data: changed })}
          onValidate={(_valid, found) => this.setState({ errors: found })}
          onSubmit={(submitted) => alert(`SUBMITTED: ${JSON.stringify(submitted)}`)}
        >
          <InputField name="field1" label="Pole1" help="Pomoc do pola" className="miniInput" />
          <InputField2 name="field1x" label="Pole1x" help="Pomoc do pola" className="miniInput" />
          <InputField name="field2" label="Pole2" prompt="Podpowiedz..." dataProvider={options} />
          <InputField name="field3" label="Pole w grupie 1" required />
          <EmailField name="field4" label="Pole email" required />
          <InputField name="field5" label="Pole funkcyjne" required />
          <SelectField name="field7" label="Wybierz coś" required dataProvider={options} />
          <FormCheckBoxField name="check1" label="Zaznacz opcję 1" required help="pomoc do checkboxa 1" />
          <FormCheckBoxField name="check2" label="Zaznacz opcję 2" required />
          <FormTextAreaField name="textarea" label="Wpisz dużo tekstu" />
          <NumberField name="number1" label="Liczba 1" />
          <DateField name="date1" label="Data 1" />
          <DateField name="date2" label="Data 2" help="Pomoc do pola" />
          <BankAccountNumberField name="bankAccount" label="Numer konta" help="Wpisz numer konta" />
          <FormSubmitButton>GO!</FormSubmitButton>
        </Form>
        <div>
          <hr />
          <h4>data:</h4>
          <pre>{JSON.stringify(data, null, 2)}</pre>
          <hr />
          <h4>errors:</h4>
          <pre>{JSON.stringify(errors, null, 2)}</pre>
        </div>
      </div>
    );
  }
}
