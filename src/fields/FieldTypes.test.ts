import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AppController } from '#actions/AppController';
import { CommonCollections } from '#data/CommonCollections';
import { SimpleCollection } from '#data/SimpleCollection';
import { XMLUtil } from '#data/XMLUtil';
import { ZelvoModel } from '#settings/ZelvoModel';
import { type FieldDescription, FieldTypes } from './FieldTypes';
import { FormFieldDef } from './FormFieldDef';

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});

afterEach(() => {
  for (const cache of [FieldTypes.PROVIDERS_CACHE, FieldTypes.PROVIDERS_BY_FIELD_CACHE]) {
    for (const name of Object.keys(cache)) delete cache[name];
  }
  FieldTypes.FIELD_LABELS = null;
  ZelvoModel.instance = null;
});

test.each<[string, string, boolean]>([
  ['k', '2', true],
  ['d', 'positive', true],
  ['t', '12', true],
  ['data', 'dd.mm.rrrr', true],
  ['rok', '2_cyfry', false],
  ['lista', 'rpodatnika_lista', false],
  ['kraj', 'bezadresu', false],
  ['us', 'bezadresu', true],
  ['plec', 'plec_lista', true],
  ['nic', 'tylkopit', true],
  ['nic', '#.##', true],
  ['nic', 'firma', true],
  ['nic', '', true],
])('the type %s with the format "%s": %s', (type, format, isSupported) => {
  expect(FieldTypes.isSupportedFormat({ type, format })).toBe(isSupported);
});

test.each<[FieldDescription, boolean, boolean]>([
  [{ type: 'fun', valid_default_value: '', default_value: '' }, false, false],
  [{ type: 'fun', valid_default_value: '', default_value: 'p1' }, true, true],
  [{ type: 'multi_suma_kwoty' }, true, false],
  [{ type: 't', field: 'fun' }, true, true],
  [{ type: 't' }, false, false],
])('%j is computed: %s, without sums: %s', (def, isComputed, withoutSums) => {
  expect([FieldTypes.typeFun(def), FieldTypes.typeFun(def, false)]).toEqual([isComputed, withoutSums]);
});

test.each<[FieldDescription, boolean]>([
  [{ type: 'i' }, true],
  [{ type: 'k', format: 'zaokr1zl' }, true],
  [{ type: 'i', format: '3' }, false],
  [{ type: 'k', format: '2', edek_value: 'Rok' }, true],
  [{ type: 'k' }, false],
])('%j takes whole numbers only: %s', (def, isWhole) => {
  expect(FieldTypes.typeNumberInteger(def)).toBe(isWhole);
});

test.each<[FieldDescription, string, string]>([
  [{ type: 'multi', field: 'multi_listaRodzajDokumentu' }, 'fun', 'multi_listaRodzajDokumentu'],
  [{ type: 'multi', field: 'multi_adres' }, 'zwykly_input', 'fun'],
  [{ type: 'multi_suma_kwoty' }, 'k', 'fun'],
  [{ type: 'lista' }, 'zwykly_input', 'fun'],
  [{ type: 'lista', format: 'multiline_function' }, 'lista', 'fun'],
])('a field that repeats %j is a %s that holds %s', (def, type, field) => {
  expect([FieldTypes.typeCopy(def), FieldTypes.fieldCopy(def)]).toEqual([type, field]);
});

test('a field is labelled by its own texts, else by what it holds once the field models are there', () => {
  expect(FieldTypes.fieldLabel({ label: 'Kwota|zł#a|b', desc: 'Opis#a' })).toBe('Kwota');
  expect(FieldTypes.fieldLabel({ label: 'Kwota|zł' })).toBe('Kwota|zł');
  expect(FieldTypes.fieldLabel({ label: 'Kwota', desc: 'Opis#a' }, true)).toBe('Opis');
  expect(FieldTypes.fieldLabel({ label: 'Kwota', prompt: 'Wpisz' }, false, true)).toBe('Wpisz');

  expect(FieldTypes.fieldLabel({ field: 'pierwszeImie', type: 'imie' })).toBe('');
  const models = [
    FormFieldDef.createDef('pierwszeImie', 'imie', { label: 'imię', table: 'type_osoba' }),
    FormFieldDef.createDef('woj', 'woj', { label: 'lista województw', table: 'type', prompt: 'województwo' }),
    FormFieldDef.createDef('cbx', 'cbx', { label: 'pole wyboru', table: 'type' }),
  ];
  new ZelvoModel().modelsCSV = new SimpleCollection(models);
  expect(FieldTypes.fieldLabel({ field: 'pierwszeImie', type: 'imie' })).toBe('imię');
  expect(FieldTypes.fieldLabel({ type: 'woj' })).toBe('województwo');
  expect(FieldTypes.fieldLabel({ type: 'cbx' })).toBe('');
});

test('every field of a type or name shares one list', () => {
  const defKraje = new SimpleCollection();
  vi.spyOn(CommonCollections, 'instance', 'get').mockReturnValue({ defKraje } as unknown as CommonCollections);
  expect(FieldTypes.getDataProviderByType('kraj')).toBe(defKraje);
  expect(FieldTypes.getDataProviderByField('KrajUrodzenia')).toBe(defKraje);
  expect(FieldTypes.getDataProviderByType('constructor')).toBeNull();

  const kinds = FieldTypes.getDataProviderByField('czyFirma')!;
  expect(kinds.source.map((item) => item.id)).toEqual([2, 1, 0, 3]);
  expect(kinds.getItemById(0).title).toBe('Osoba/firma');
  expect(FieldTypes.getDataProviderByField('czyFirma')).toBe(kinds);
});

test('the taxpayers of saved returns are gathered once, and anew when asked to', () => {
  XMLUtil.init(SimpleCollection);
  const handleAction = vi.spyOn(AppController, 'handleAction').mockImplementation(() => {});
  const aktowka = FieldTypes.getAktowkaProvider();
  expect(FieldTypes.getDataProviderByType('aktowka')).toBe(aktowka);
  expect(handleAction).toHaveBeenCalledOnce();
  expect(handleAction.mock.lastCall![0]).toMatchObject({ type: 'LoadAktowkaActionVO', aktowka });
  FieldTypes.clearDataProviderCache('aktowka');
  expect(FieldTypes.getAktowkaProvider()).not.toBe(aktowka);
});
