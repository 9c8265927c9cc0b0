import { beforeEach, expect, test, vi } from 'vitest';
import { BindableObject } from '#data/BindableObject';
import { SimpleCollection } from '#data/SimpleCollection';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { mount } from '../testing/mount';
import { BaseForm } from './BaseForm';
import { UrzadField } from './UrzadField';

const OFFICES = Object.assign(
  new SimpleCollection([
    { id: '0202', fullTitle: 'Urząd Skarbowy w Bolesławcu', specjalny: null },
    { id: '0271', fullTitle: 'Dolnośląski Urząd Skarbowy', specjalny: 'true' },
  ]),
  { labelField: 'fullTitle', selectRequired: true },
);
const [usual, special] = OFFICES.source;
let data: any;
let field: UrzadField;

beforeEach(() => {
  data = Object.assign(new BindableObject(), { KodUrzedu: usual.fullTitle });
});

function mountField(format?: string) {
  const props = { name: 'KodUrzedu', type: 'us', format, dataProvider: OFFICES };
  mount(
    <BaseForm data={data}>
      <UrzadField {...props} ref={(it) => void (field = it ?? field)} />
    </BaseForm>,
  );
}

test('an office given by name becomes its code', async () => {
  mountField();
  await expect.poll(() => data.KodUrzedu).toBe('0202');
  expect(document.querySelector('input')!.value).toBe(usual.fullTitle);
});

test('an office for large companies is taken with a word, and refused by the check', async () => {
  const alert = vi.spyOn(Dialogs, 'alert').mockReturnValue(new Promise(() => {}));
  mountField('tylkopit');
  field.onSelect(special);
  expect(alert.mock.calls).toEqual([[T.tylkopitUsInfo]]);
  expect([data.KodUrzedu, field.validate()]).toEqual(['0271', [T.tylkopitUsInfo]]);
  field.onSelect(usual);
  expect([data.KodUrzedu, field.validate()]).toEqual(['0202', []]);
  expect(alert).toHaveBeenCalledTimes(1);
});

test('offices near the person are offered first', () => {
  Object.assign(data, { Miejscowosc: 'Bolesławiec', Wojewodztwo: 'dolnośląskie' });
  mountField();
  const office = (id: string, adres: string, wojewodztwo: string, specjalny: string | null = null) => ({
    id,
    adres,
    wojewodztwo,
    specjalny,
  });
  const offices = [
    office('large companies', 'Bolesławiec', 'dolnośląskie', 'true'),
    office('far', 'Kraków', 'małopolskie'),
    office('province', 'Wrocław', 'dolnośląskie'),
    office('town', '59-700 Bolesławiec', 'dolnośląskie'),
  ];
  expect(field.arrangeChoices(offices).map(({ id }) => id)).toEqual(['town', 'province', 'far', 'large companies']);
});
