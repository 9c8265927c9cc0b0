import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Config } from '#settings/Config';
import { DBPersonCompany } from './DBPersonCompany';
import { DBProfile } from './DBProfile';
import { ports } from './ports';
import { SimpleCollection } from './SimpleCollection';
import { XMLUtil } from './XMLUtil';

const PESEL = '44051401359';
const NIP = '123-456-32-18';

const person = (members: Partial<DBPersonCompany>) => Object.assign(new DBPersonCompany(), members);
const jan = { nazwisko: 'Kowalski', pierwszeImie: 'Jan' };

beforeEach(() => {
  XMLUtil.DATA_TYPES['com.kavel.data.DBPersonCompany'] = DBPersonCompany;
});

afterEach(() => {
  delete XMLUtil.DATA_TYPES['com.kavel.data.DBPersonCompany'];
});

test('a new person as JSON: empty members are written, unset ones are not', () => {
  const form = JSON.parse(JSON.stringify(new DBPersonCompany().serialize()));
  expect(form).toMatchObject({
    ...{ czyPESEL: 2, czyFirma: 2, RodzajPodatnika: 2, czyPlatnikVatUE: false, twojEpit: false, WalutaRachunku: 'PLN' },
    ...{ REGON: '', nazwa: '', nazwaPelna: '', NIP: null, PESEL: null, KodKraju: null, KodPocztowy: null, KodUrzedu: null },
    ...{ okresRozliczeniowy: null, BDO: null, title: '', dataUrodzenia: null },
  });
  expect(Object.keys(form)).not.toEqual(
    expect.arrayContaining([expect.stringMatching(/errorFields|warningFields|attachments|nazwisko/)]),
  );
});

test.each([
  [{ ...jan, PESEL }, 'Kowalski Jan (PESEL 44051401359)', 'Kowalski Jan 44051401359', 'Kowalski Jan'],
  [{ ...jan, PESEL, NIP, czyPESEL: 1 }, 'Kowalski Jan (NIP 1234563218)', 'Kowalski Jan 1234563218', 'Kowalski Jan'],
  [
    { nazwaPelna: 'Piekarnia', NIP, czyFirma: 1 },
    'Piekarnia (NIP 1234563218)',
    'Piekarnia 1234563218',
    'Piekarnia (NIP 1234563218)',
  ],
  [{ nazwisko: 'Kowalski' }, '', '', ''],
])('titles of %j', (members, full, short, withoutId) => {
  const record = person(members);
  expect([record.getFullTitle(), record.title_trimmed, record.getFullTitle(false)]).toEqual([full, short, withoutId]);
});

test.each([
  [{ ...jan, PESEL }, { ...jan, PESEL }, true],
  [{ ...jan, NIP }, { ...jan, NIP }, true],
  [{ ...jan, NIP: '9999999999' }, { ...jan, NIP: '9999999999' }, false],
  [{ ...jan, PESEL }, { nazwisko: 'Nowak', pierwszeImie: 'Jan', PESEL }, false],
])('%j and %j are the same person: %s', (one, other, same) => {
  expect(person(one).isDuplicate(person(other))).toBe(same);
});

test('the key of a person holds only identifiers that are real', () => {
  expect(person({ ...jan, PESEL, NIP: '9999999999' }).getUserHash()).toBe(`Kowalski Jan${PESEL}`);
});

test('a birth date is a calendar day and stays with the person, like the title', () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const record = person({ title: 'Jan', dataUrodzenia: new Date(1980, 0, 2) as any });
  expect([record.dataUrodzenia, record._data_urodzenia_format]).toEqual(['1980-01-02', '02-01-1980']);
  expect(record.clone()).toMatchObject({ title: 'Jan', dataUrodzenia: '1980-01-02' });
  expect(record.serializeToLocalStorage(1)).toMatchObject({ title: 'Jan', dataUrodzenia: '1980-01-02' });
  record.dataUrodzenia = '2.1.1980';
  expect(record.dataUrodzenia).toBeNull();
});

test('server data name a person without a title and clear a birth date that they lack', () => {
  const record = person({ dataUrodzenia: '1980-01-02' });
  record.deserializeFromServer({ nazwisko1: 'Nowak', nazwisko2: 'Kowalska', pierwszeImie: 'Ewa', czyFirma: '2' });
  expect(record).toMatchObject({ title: 'Nowak-Kowalska Ewa', dataUrodzenia: null, czyFirma: 2 });
});

test('clearing a person keeps its identity', () => {
  const record = person({ ...jan, title: 'Jan', NIP, czyPESEL: 1, KodKraju: 'PL', dataUrodzenia: '1980-01-02' });
  const { id, meta_header } = record;
  record.zeruj();
  expect(record).toMatchObject({ id, meta_header, title: 'Jan', NIP: null, czyPESEL: 2, KodKraju: null, dataUrodzenia: null });
  expect([record.WalutaRachunku, record.nazwisko]).toEqual([undefined, undefined]);
});

test('the income that authorises a declaration belongs to a year', () => {
  const record = new DBPersonCompany();
  expect([record.getEdeklaracjePrzychodPoprzedniRok(), record.edeklaracjeRok]).toEqual([0, '2022']);
  record.kwotaPoprzedniRok = 100;
  Object.assign(record, { edeklaracjeRokNext: '2023', edeklaracjePrzychodPoprzedniRokNext: 200 });
  expect(['2022', '2023', '2021'].map((year) => record.getEdeklaracjePrzychodPoprzedniRok(year))).toEqual([100, 200, 0]);
  expect(record.edeklaracjeRok).toBe('2022');
});

test('what screens show of a person', () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(ports, 'fieldLabel').mockImplementation((name) => ({ NIP: 'numer NIP', KodKraju: 'kraj' })[name]);
  const record = person({ ...jan, NIP, KodUrzedu: '1471' });
  expect(record.getFullInfo()).toEqual([{ prop: 'NIP', label: 'Numer NIP', value: NIP }]);
  expect(record.getParamsInfo()).toBe(`NIP ${NIP}`);
  const offices = new SimpleCollection([{ id: 1471, title: 'US Warszawa' }]);
  expect(record.getValueInfo('KodUrzedu', null, offices)).toBe('US Warszawa');
  expect(record.getValueInfo('nazwisko', null, offices)).toBe('Kowalski');
});

test('profiles: the default title, omitted tax numbers and the person that they stand for', () => {
  const profile = new DBProfile();
  vi.spyOn(Config, 'isZelvo').mockReturnValueOnce(true).mockReturnValue(false);
  profile.title = 'domyślna';
  expect(profile.title).toBe('domyślny');
  profile.title = 'domyślna';
  expect(profile.title).toBe('domyślna');
  expect([DBProfile.isEqualTitle('domyślna', 'domyślny'), DBProfile.isEqualTitle('Domyślny', 'domyślny')]).toEqual([true, false]);

  profile.addOmittedProfileNIP(NIP);
  profile.addOmittedProfileNIP(NIP);
  expect([profile.customData.omitCheckNIP, profile.isOmittedProfileNIP(NIP)]).toEqual([[NIP], true]);

  profile.personCompanyProfile = person({ NIP });
  const form = profile.serialize(true, true);
  expect(form).toMatchObject({ id: profile.id, personCompanyProfile: { uuid: profile.personCompanyProfile.id } });
  const copy = new DBProfile();
  copy.deserialize(JSON.parse(JSON.stringify({ ...form, year: '2022' })));
  expect([copy.year, copy.temp_personCompanyNIP, copy.personCompanyProfile!.id]).toEqual([
    2022,
    NIP,
    profile.personCompanyProfile.id,
  ]);
});
