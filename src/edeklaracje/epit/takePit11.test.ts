import { expect, test } from 'vitest';
import { DaneKreatora } from '#pit/DaneKreatora';
import { takePit11 } from './takePit11';

const form = (person: string, income: string, year = '2023', form_symbol = 'PIT-11 (29)') => ({
  year,
  form_symbol,
  title: 'PIT-11',
  xmlFileContent: `<?xml version="1.0" encoding="UTF-8"?><data><Profiles><item><PersonCompanyList><item>${person}<przychodyPIT37_36_38_39Arr><item>${income}</item></przychodyPIT37_36_38_39Arr></item></PersonCompanyList></item></Profiles></data>`,
});

test('every form is an income of its own, and the last one says who the taxpayer is', () => {
  const dane = new DaneKreatora('2023', 1, true);
  const first = form(
    '<nazwisko>Nowak</nazwisko><Ulica>Długa</Ulica><id>7</id>',
    '<id>1</id><przychStosPracy>60000.5</przychStosPracy>',
  );
  const second = form(
    '<nazwisko>Kowal</nazwisko><Ulica/><PESEL type="String">90010112349</PESEL>',
    '<id>1</id><nazwa>ACME &amp; syn</nazwa><ulgaNaPowrot>1</ulgaNaPowrot><przychArt20_1>10</przychArt20_1><serialize>x</serialize>',
  );
  expect([first, second].map((one) => takePit11(dane, one))).toEqual([true, true]);
  const incomes = dane.przychodyPodatnik.source;
  expect(incomes).toMatchObject([{ przychStosPracy: 60000.5 }, { nazwa: 'ACME & syn', ulgaNaPowrot: true, przychArt20_1: 10 }]);
  expect(incomes[0].id).not.toBe(incomes[1].id);
  const person = { nazwisko: 'Kowal', Ulica: 'Długa', czyPESEL: 2, dataUrodzenia: '1990-01-01' };
  expect(dane.podatnikDane).toMatchObject(person);
});

test('a person without PESEL is known by the NIP, and what cannot be read adds nothing', () => {
  const dane = new DaneKreatora('2023', 1, true);
  for (const xmlFileContent of ['', 'oj', '<data><Profiles/></data>']) {
    expect(takePit11(dane, { ...form('', ''), xmlFileContent })).toBe(false);
  }
  expect(dane.przychodyPodatnik.source).toEqual([]);
  takePit11(dane, form('<NIP>1234563218</NIP>', '<przychUmZlec>5</przychUmZlec>'));
  expect(dane.podatnikDane).toMatchObject({ NIP: '1234563218', czyPESEL: 1 });
});

test.each([
  ['PIT-11 (25)', { kosztPrawaAutor: 3, zalPrawaAutor: 1, przychPrawaAutorArt22: 2 }],
  ['PIT-11 (24)', { kosztPrawaAutor: 2, zalPrawaAutor: 3, przychPrawaAutorArt22: 1, staryPit: true }],
])('the amounts of a %s of 2019 find their places', (symbol, amounts) => {
  const dane = new DaneKreatora('2023', 1, true);
  const income =
    '<przychPrawaAutorArt22>1</przychPrawaAutorArt22><kosztPrawaAutor>2</kosztPrawaAutor><zalPrawaAutor>3</zalPrawaAutor>';
  takePit11(dane, form('<PESEL>90010112349</PESEL>', income, '2019', symbol));
  expect(dane.przychodyPodatnik.source[0]).toMatchObject(amounts);
});
