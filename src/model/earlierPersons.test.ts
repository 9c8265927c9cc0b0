import { expect, test } from 'vitest';
import { EdeklaracjaStatus } from '#data/EdeklaracjaStatus';
import { DaneDziecko } from '#pit/DaneDziecko';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { AktowkaDBForm } from './AktowkaDBForm';
import { DBForm } from './DBForm';
import { mergePersons, readPersons } from './earlierPersons';

const JAN = { nazwisko: 'Kowalski', pierwszeImie: 'Jan', PESEL: '85071212347' };
const ANNA = { nazwisko: 'Kowalska', pierwszeImie: 'Anna', PESEL: '86071212344' };

const CHILD = '15230412341';

function earlierReturn(Rok: string, main: string, changed: string, person: object = JAN): DBForm {
  const dane = new DaneKreatora(Rok, 1, true);
  dane.arrAktywneDeklaracje = [main];
  Object.assign(dane.podatnikDane, person);
  return Object.assign(new DBForm(), { extraData: dane, dataMod: new Date(changed) });
}

test('everybody is listed once: the best data, with the other returns', () => {
  const newest = earlierReturn('2022', 'PIT37', '2023-04-12', { ...JAN, nazwisko: 'KOWALSKI', Miejscowosc: 'Kraków' });
  const older = earlierReturn('2021', 'PIT36L', '2022-04-12', { ...JAN, Miejscowosc: 'Wieliczka' });
  const joint = earlierReturn('2022', 'PIT37', '2021-01-01', { nazwisko: 'Nowak', pierwszeImie: 'Ewa' });
  joint.extraData!.sposobOpodatowania = 2;
  Object.assign(joint.extraData!.malzonekDane, ANNA);

  const persons = mergePersons([older, joint, newest].flatMap(readPersons));
  // Ewa has no number.
  expect(persons.map(({ pierwszeImie }) => pierwszeImie)).toEqual(['Jan', 'Anna']);
  const [jan] = persons;
  expect(jan.Miejscowosc).toBe('Kraków');
  expect(jan.earlierReturns.map(({ dataMod, form }) => [form, dataMod.getFullYear()])).toEqual([
    ['PIT37', 2023],
    ['PIT36L', 2022],
  ]);
});

test('a return that the tax administration has received tells the amounts that sign the next one', () => {
  const filed = earlierReturn('2022', 'PIT37', '2023-02-01');
  filed.meta_header.edekl = Object.assign(new EdeklaracjaStatus(), { status: 200 });
  Object.assign(filed.extraData!, { nadplata: 47 });
  filed.extraData!.sumyPodatnik.przych = 60000;
  const draft = earlierReturn('2022', 'PIT37', '2023-03-01', { ...JAN, kwotaPoprzedniRok: 5 });
  const [jan] = mergePersons([draft, filed].flatMap(readPersons));
  expect([jan.kwotaPoprzedniRok, jan.kwotaNadplatyZaplaty]).toEqual([60000, 47]);
  expect(mergePersons(readPersons(draft))[0].kwotaPoprzedniRok).toBeUndefined();
});

test('the last tax year counts, whichever return was touched last', () => {
  const address = (Miejscowosc: string, KodUrzedu: string) => ({ ...JAN, Miejscowosc, KodUrzedu });
  const last = earlierReturn('2022', 'PIT37', '2023-02-01', address('Warszawa', '1435'));
  const old = earlierReturn('2018', 'PIT37', '2024-02-01', address('Gdynia', '2207'));
  // One that was just begun knows no address.
  const begun = earlierReturn('2023', 'PIT37', '2024-02-02');
  const [jan] = mergePersons([old, last, begun].flatMap(readPersons));
  expect([jan.Miejscowosc, jan.KodUrzedu, jan.pit37!.year]).toEqual(['Warszawa', '1435', '2022']);
});

test.each([
  ['his own', 1, ['ours', undefined]],
  ['hers', 2, [undefined, 'ours']],
  ['that of both', 3, [undefined, undefined]],
])('next year the account is %s who named it', (_whose, zglasza_konto, accounts) => {
  const joint = earlierReturn('2022', 'PIT37', '2023-02-01', { ...JAN, Rachunek: 'ours' });
  Object.assign(joint.extraData!, { sposobOpodatowania: 2, zglasza_konto });
  Object.assign(joint.extraData!.malzonekDane, ANNA);
  expect(mergePersons(readPersons(joint)).map(({ Rachunek }) => Rachunek)).toEqual(accounts);
});

// In 2023 a child gives 92.67 zł a month.
test.each([
  ['of 8', '2015-03-04', 0, 0, 1112.04],
  ['who turns 18 in March, and may study', '2005-03-04', 0, 0, 0],
  ['who studied, and turns 25 in March', '1998-03-04', 1, 0, 0],
  ['who had earned too much', '2002-03-04', 4, 0, 0],
  ['with an allowance', '1990-03-04', 3, 3, 1112.04],
])('a child %s comes with the months of this year, and one of age is asked about', (_who, birth, before, now, relief) => {
  const { extraData: old } = earlierReturn('2022', 'PIT37', '2023-02-01');
  const child = { pierwsze_imie: 'Ewa', nazwisko: 'Łoś', data_urodzenia: birth, dziecko_uczy_sie: before };
  old!.dzieci.addItem(Object.assign(new DaneDziecko(), child));
  const dane = new DaneKreatora('2023', 1, true);
  new AktowkaDBForm('PIT37', new Date(), old!, 'podatnik').copyTo(dane);
  expect(dane.dzieci.map(({ dziecko_uczy_sie, podatnik_kwota }) => [dziecko_uczy_sie, podatnik_kwota])).toEqual([[now, relief]]);
});

test('names show as they are written', () => {
  const [person] = mergePersons(readPersons(earlierReturn('2022', 'PIT37', '2023-02-01', { ...JAN, nazwisko: '<img src=x>' })));
  expect(person._searchLabelField).not.toContain('<img');
});

test('a person is entered without the returns behind him', () => {
  const dane = new DaneKreatora('2023', 1, true);
  const source = earlierReturn('2022', 'PIT36', '2023-02-01', { ...JAN, dataUrodzenia: '1985-07-12', contactPhone: '123' });
  mergePersons(readPersons(source))[0].copyTo(dane.podatnikDane);
  expect(dane.podatnikDane).toMatchObject({ ...JAN, dataUrodzenia: '1985-07-12', contactPhone: undefined });
  expect(Object.keys(dane.podatnikDane)).not.toContain('pit36');
});

test('of a PIT-36 the new return takes children with their relief, and firms without amounts', () => {
  const { extraData: old } = earlierReturn('2022', 'PIT36', '2023-02-01');
  for (const [typ, nazwa] of [
    ['DNajem', 'Mieszkanie'],
    ['DDzialalnoscGospodarcza', 'Firma'],
    ['DPit11', 'Zakład'],
  ]) {
    old!.przychodyPodatnik.addItem(Object.assign(new DanePrzychody(typ, nazwa), { przychDzialGosp: 5000 }));
  }
  old!.dzieci.addItem(Object.assign(new DaneDziecko(), { PESEL: CHILD, podatnik_03: true }));
  const earlier = new AktowkaDBForm('PIT36', new Date(), old!, 'podatnik');

  const dane = new DaneKreatora('2023', 1, true);
  earlier.copyTo(dane);
  expect(dane.przychodyPodatnik.map(({ nazwa, przychDzialGosp }) => [nazwa, przychDzialGosp || 0])).toEqual([['Firma', 0]]);
  expect(dane.dzieci.map(({ podatnik_kwota }) => podatnik_kwota)).toEqual([1112.04]);
  expect(dane.wychowanie_dzieci).toBe(true);
  // The next return gets children of its own.
  dane.dzieci.source[0].PESEL = '';
  earlier.copyTo(dane);
  expect(dane.dzieci.source[0].PESEL).toBe(CHILD);
});

test('a PIT-28 makes the new return an individual one', () => {
  const { extraData: old } = earlierReturn('2022', 'PIT28', '2023-02-01');
  const dane = new DaneKreatora('2023', 1, true);
  dane.sposobOpodatowania = 2;
  dane.przychodyMalzonek.addItem(new DanePrzychody());
  new AktowkaDBForm('PIT28', new Date(), old!, 'podatnik').copyTo(dane);
  expect([dane.sposobOpodatowania, dane.przychodyMalzonek.length]).toEqual([1, 0]);
});

test('special production keeps the number of its branch, which tells the unit of its size', () => {
  const { extraData: old } = earlierReturn('2022', 'PIT36', '2023-02-01');
  const branch = { rolNrDzialu: '01', rolRozmiar: 300 };
  old!.przychodyPodatnik.addItem(Object.assign(new DanePrzychody('DRolnaSpecjalna'), branch));
  expect(new AktowkaDBForm('PIT36', new Date(), old!, 'podatnik').danePrzychody).toMatchObject([branch]);
});
