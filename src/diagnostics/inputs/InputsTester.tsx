import { type ReactNode, useEffect, useState } from 'react';
import { CommonCollections } from '#data/CommonCollections';
import { LoadCollectionOperation } from '#data/LoadCollectionOperation';
import { CheckBoxField } from '#fields/CheckBoxField';
import { CurrencyField } from '#fields/CurrencyField';
import { DateInputField } from '#fields/DateInputField';
import { FieldTypes } from '#fields/FieldTypes';
import { SelectInputField } from '#fields/SelectInputField';
import { TextAreaField } from '#fields/TextAreaField';
import { TextInputField } from '#fields/TextInputField';
import { createOptions } from './options';

/** Inputs on their own, in the states that they may have. */
export function InputsTester() {
  const [options] = useState(createOptions);
  const { defBanki, defUrzedySkarbowe } = CommonCollections.instance;
  const [, setLoaded] = useState(0);
  useEffect(() => {
    for (const list of [defBanki, defUrzedySkarbowe]) {
      // One that does not come leaves its input out.
      new LoadCollectionOperation(list, () => setLoaded((loaded) => loaded + 1)).asyncExecute().catch(() => {});
    }
  }, [defBanki, defUrzedySkarbowe]);
  return (
    <div className="InputsTester">
      <Group label="TextInput">
        <TextInputField name="text1" errLabel="text1" />
        <TextInputField name="text2" errLabel="text2" prompt="Type something..." promptType="inline" />
        <TextInputField name="text3" errLabel="text3" validationErrors={[{ msg: 'Field required' }, { msg: 'Second error' }]} />
        <TextInputField name="text4" errLabel="text4" enabled={false} value="Disabled text..." />
      </Group>
      <Group label="DateInput">
        <DateInputField name="date1" errLabel="date1" />
      </Group>
      <Group label="AutoCompleteInput">
        <TextInputField name="autocomplete1" errLabel="autocomplete1" dataProvider={options} />
      </Group>
      <Group label="NumberInput">
        <CurrencyField name="number1" errLabel="number1" />
        <CurrencyField name="number2" errLabel="number2" type={FieldTypes.KWOTA_0} />
        <CurrencyField name="number3" errLabel="number3" type={FieldTypes.KWOTA_6_MIEJSC} />
      </Group>
      <Group label="CheckBoxInput">
        <CheckBoxField name="checkbox1" label="Check1" required />
        <CheckBoxField name="checkbox2" label="Disabled check" enabled={false} />
        <CheckBoxField name="checkbox3" errLabel="checkbox3" required validationErrors={[{ msg: 'Error1' }]} />
        <CheckBoxField name="checkbox4" errLabel="checkbox4" />
      </Group>
      <Group label="SelectInput">
        <SelectInputField name="select1" errLabel="select1" dataProvider={options} />
      </Group>
      <Group label="TextAreaInput">
        <TextAreaField name="textarea1" errLabel="textarea1" prompt="Type something..." promptType="inline" />
      </Group>
      {defBanki.loaded && (
        <Group label="Bank">
          <TextInputField name="bank" errLabel="bank" dataProvider={defBanki} />
        </Group>
      )}
      {defUrzedySkarbowe.loaded && (
        <Group label="Urząd skarbowy">
          <TextInputField name="us" errLabel="us" dataProvider={defUrzedySkarbowe} />
        </Group>
      )}
    </div>
  );
}

function Group({ children, label }: { children: ReactNode; label: string }) {
  return (
    <>
      <div className="label">{label}</div>
      <div className="group">{children}</div>
    </>
  );
}
