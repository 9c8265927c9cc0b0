import { expect, test, vi } from 'vitest';
import { BindableObject } from '#data/BindableObject';
import { CommonCollections } from '#data/CommonCollections';
import { SimpleCollection } from '#data/SimpleCollection';
import { mount } from '../testing/mount';
import { BaseForm } from './BaseForm';
import { FieldTypes } from './FieldTypes';
import { PlaceField } from './PlaceField';
import { TerritoryField } from './TerritoryField';
import { TextInputField } from './TextInputField';

const list = (territories: Record<string, string>) =>
  new SimpleCollection(Object.entries(territories).map(([id, title]) => ({ id, title })));

test('districts, communes and places are offered by what stands before them, until none of them fits', () => {
  const defPowiaty = list({ '1416': 'ostrowski', '1465': 'Warszawa', '3017': 'ostrowski' });
  const defGminy = list({ '1416011': 'Brok', '3017011': 'Ostrów', '3017022': 'Odolanów', '3018011': 'Doruchów' });
  const collections = { defGminy, defPowiaty, defWojewodztwa: list({ 14: 'mazowieckie', 30: 'wielkopolskie' }) };
  vi.spyOn(CommonCollections, 'instance', 'get').mockReturnValue(collections as never);
  const data: any = Object.assign(new BindableObject(), {
    woj: 'wielkopolskie',
    pow: 'ostrowski',
    gmi: 'Odolanów (gm. wiejska)',
  });
  const fields: TerritoryField[] = [];
  const add = (field: TerritoryField | null) => void (field && fields.push(field));
  mount(
    <BaseForm data={data}>
      <TextInputField name="woj" type={FieldTypes.WOJEWODZTWO} />
      <TerritoryField ref={add} name="pow" type={FieldTypes.POWIAT} />
      <TerritoryField ref={add} name="gmi" type={FieldTypes.GMINA} />
      <PlaceField ref={add} name="miejsc" type={FieldTypes.MIEJSCOWOSC} />
    </BaseForm>,
  );
  const [district, commune, place] = fields;
  const offered = (field: TerritoryField, { source }: SimpleCollection) => field.arrangeChoices(source).map(({ id }) => id);
  expect(offered(district, defPowiaty)).toEqual(['3017']);
  expect(offered(commune, defGminy)).toEqual(['3017011', '3017022']);
  expect(offered(commune, list({ '1416011': 'Brok' }))).toEqual(['1416011']);
  expect(offered(place, list({ a: 'Abisynia', b: 'Odolanów' }))).toEqual(['b', 'a']);
  expect(offered(place, list({ a: 'Abisynia' }))).toEqual(['a']);
});
