import { type ReactNode, useEffect, useState } from 'react';
import { CommonCollections } from '#data/CommonCollections';
import { LoadCollectionOperation } from '#data/LoadCollectionOperation';
import { AutoCompleteInput } from '#fields/inputs/AutoCompleteInput';
import { CheckBoxInput } from '#fields/inputs/CheckBoxInput';
import { DateInput } from '#fields/inputs/DateInput';
import { NumberInput } from '#fields/inputs/NumberInput';
import { SelectInput } from '#fields/inputs/SelectInput';
import { TextAreaInput } from '#fields/inputs/TextAreaInput';
import { TextInput } from '#fields/inputs/TextInput';
import { options } from './options';

/** Inputs on their own, in the states that they may have. */
export function InputsTester() {
  const { defBanki, defUrzedySkarbowe } = CommonCollections.instance;
  const [, setLoaded] = useState(0);
  useEffect(() => {
    for (const list of [defBanki, defUrzedySkarbowe]) {
      // One that does not come leaves its input out.
      new LoadCollectionOperation(list, () => setLoaded((loaded) => loaded + 1)).asyncExecute().catch(() => {});
    }
  }, [defBanki, defUrzedySkarbowe]);
  return (
    <div className="kavel-inputs-InputsTester">
      <Group label="TextInput">
        <TextInput name="text1" />
        <TextInput name="text2" prompt="Type something..." />
        <TextInput name="text3" errors={['Field required', 'Second error']} />
        <TextInput name="text4" disabled value="Disabled text..." />
      </Group>
      <Group label="DateInput">
        <DateInput name="date1" />
      </Group>
      <Group label="AutoCompleteInput">
        <AutoCompleteInput name="autocomplete1" dataProvider={options} />
      </Group>
      <Group label="NumberInput">
        <NumberInput name="number1" />
        <NumberInput name="number2" precision={0} />
        <NumberInput name="number2" precision={6} />
      </Group>
      <Group label="CheckBoxInput">
        <CheckBoxInput name="checkbox1" required label="Check1" />
        <CheckBoxInput name="checkbox2" disabled label="Disabled check" />
        <CheckBoxInput name="checkbox3" required errors={['Error1']} />
        <CheckBoxInput name="checkbox4" />
      </Group>
      <Group label="SelectInput">
        <SelectInput name="select1" dataProvider={options} />
      </Group>
      <Group label="TextAreaInput">
        <TextAreaInput name="textarea1" prompt="Type something..." />
      </Group>
      {defBanki.loaded && (
        <Group label="Bank">
          <AutoCompleteInput name="bank" dataProvider={defBanki} />
        </Group>
      )}
      {defUrzedySkarbowe.loaded && (
        <Group label="Urząd skarbowy">
          <AutoCompleteInput name="us" dataProvider={defUrzedySkarbowe} />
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
