import type { FormFields } from '#model/FormFields';
import { zap3 as schema } from '../../schemas/zap3';
import type { Values } from '../writeDeclaration';
import { writeAddress } from '../writePerson';
import { type FormDefinition, type Row, section, TODAY } from './Definition';
import {
  ADDRESS,
  countryOf,
  dateOf,
  needed,
  OFFICE,
  of,
  ofAnother,
  officeCode,
  readAddress,
  readTaxpayer,
  textOf,
} from './taxpayer';

/** Either the new data or the word that there are none any more. */
const contact = (id: string, label: string, type: string, field: string): Row[] => [
  [
    id,
    label,
    type,
    { ...of(field), width: 8, check: `jezeli(${id} && parseBoolean(${id}_brak), "Podaj dane albo zaznacz rezygnację", "")` },
  ],
  [`${id}_brak`, 'Rezygnacja', 'cbx', { width: 4 }],
];

/** Where letters go, unless that is where the person lives: a Polish address, whole or not at all. */
const MAIL = 'kor_';
const MAY_LACK = ['ulica', 'nr_lokalu'];
const IS_MAIL_GIVEN = ['miejscowosc', 'kod_pocztowy', 'ulica', 'nr_domu'].map((id) => MAIL + id).join(' || ');
const MAILING_ADDRESS: Row[] = ofAnother(ADDRESS.slice(1)).map(([id, label, type, more]) => {
  const check = MAY_LACK.includes(id) ? undefined : needed(MAIL + id, IS_MAIL_GIVEN);
  // Without the country they share their row.
  const width = ['wojewodztwo', 'powiat'].includes(id) ? 6 : more?.width;
  return [MAIL + id, label, type, { ...more, required: undefined, check, width }];
});

/** Letters before the number are those of the account's country. */
const IS_FOREIGN = 'rachunek && isNaN(rachunek.substr(0, 2)) && rachunek.substr(0, 2) != "PL"';

/** ZAP-3: a person without a business brings his data up to date. */
export const zap3: FormDefinition = {
  about: {
    act: 'Ustawa z dnia 13 października 1995 r. o zasadach ewidencji i identyfikacji podatników i płatników.',
    purpose:
      'Zgłoszenie nowego adresu, danych kontaktowych albo rachunku do zwrotu podatku. Składa je osoba, która ma PESEL i nie prowadzi działalności gospodarczej.',
  },
  sections: [
    section('A. Miejsce składania zgłoszenia', [
      ['urzad', 'Naczelnik urzędu skarbowego', 'us', OFFICE],
      ['data', 'Data wypełnienia', 'meta_data_wypelnienia', { width: 4, required: true, to: TODAY }],
    ]),
    section('B. Dane składającego', [
      ['identyfikator', 'PESEL', 'pesel', { ...of('PESEL'), width: 4, required: true }],
      ['nazwisko', 'Nazwisko', 'nazwisko', { ...of('nazwisko'), width: 4, required: true }],
      ['imie', 'Pierwsze imię', 'imie', { ...of('pierwszeImie'), width: 4, required: true }],
      ['urodzony', 'Data urodzenia', 'data', { ...of('dataUrodzenia'), width: 4, required: true, to: TODAY }],
      ['imie_ojca', 'Imię ojca', 'imie', { width: 4 }],
      ['imie_matki', 'Imię matki', 'imie', { width: 4 }],
    ]),
    section('C. Adres miejsca zamieszkania', ADDRESS),
    section('D. Adres do korespondencji (jeśli jest inny)', [
      ...MAILING_ADDRESS,
      [
        `${MAIL}brak`,
        'Dotychczasowy adres jest nieaktualny, a nowego nie ma',
        'cbx',
        { check: `jezeli((${IS_MAIL_GIVEN}) && parseBoolean(${MAIL}brak), "Podaj nowy adres albo zaznacz, że go nie ma", "")` },
      ],
    ]),
    section('E. Dane kontaktowe', [
      ...contact('telefon', 'Telefon', 'tel', 'Telefon'),
      ...contact('faks', 'Faks', 'tel', 'Faks'),
      ...contact('mail', 'E-mail', 'mail', 'Mail'),
    ]),
    section('F. Rachunek osobisty', [
      ['posiadacz', 'Posiadacz rachunku', 't', { check: needed('posiadacz', 'rachunek') }],
      ...contact('rachunek', 'Numer rachunku', 'nrkonta', 'Rachunek'),
      [
        'kraj_banku',
        'Kraj banku zagranicznego',
        'kraj',
        { width: 4, format: 'kodkraju', check: needed('kraj_banku', IS_FOREIGN) },
      ],
      ['swift', 'SWIFT banku zagranicznego', 'swift', { width: 4, check: needed('swift', IS_FOREIGN) }],
      ['waluta', 'Waluta', 'waluta', { width: 4, value: 'PLN', check: needed('waluta', 'rachunek') }],
    ]),
  ],
  declaration: {
    schema,
    write: (form) => {
      const taxpayer = readTaxpayer(form);
      return {
        taxpayer,
        values: {
          Naglowek: { Data: dateOf(form, 'data'), KodUrzedu: officeCode(form) },
          Podmiot1: {
            // Who was born when is known by the PESEL: it only authorises.
            OsobaFizyczna: {
              PESEL: taxpayer.PESEL,
              Nazwisko: taxpayer.nazwisko?.toLocaleUpperCase('pl'),
              ImiePierwsze: taxpayer.pierwszeImie?.toLocaleUpperCase('pl'),
              ImieOjca: textOf(form, 'imie_ojca'),
              ImieMatki: textOf(form, 'imie_matki'),
            },
            AdresZamieszkania: writeAddress(taxpayer),
          },
          Kontakt: {
            Telefon: textOf(form, 'telefon'),
            RezygnacjaZTelefonu: isGivenUp(form, 'telefon'),
            Faks: textOf(form, 'faks'),
            RezygnacjaZFaksu: isGivenUp(form, 'faks'),
            Email: textOf(form, 'mail'),
            RezygnacjaZAdresuEmail: isGivenUp(form, 'mail'),
            AdresDoDoreczen: writeMailingAddress(form),
          },
          RachunekBankowy: writeAccount(form),
          RezygnacjaZRachunkuBankowego: isGivenUp(form, 'rachunek'),
        },
      };
    },
  },
};

function isGivenUp(form: FormFields, id: string): string | undefined {
  return form.getValue(`${id}_brak`, false) ? 'T' : undefined;
}

function writeMailingAddress(form: FormFields): Values | undefined {
  if (isGivenUp(form, 'kor')) return { UtrataAktualnosciAdresu: '1' };
  const address = readAddress(form, MAIL);
  return address.Miejscowosc ? writeAddress(address) : undefined;
}

function writeAccount(form: FormFields): Values | undefined {
  const number = textOf(form, 'rachunek').replaceAll(' ', '').toUpperCase();
  if (!number) return;
  const account = /^\d/.test(number) ? `PL${number}` : number;
  const bank = !account.startsWith('PL') && { KrajSiedzibyBanku: countryOf(form, 'kraj_banku'), KodSWIFT: textOf(form, 'swift') };
  return {
    PosiadaczRachunku: textOf(form, 'posiadacz'),
    NrRachunkuBankowego: account,
    ...bank,
    Waluta: textOf(form, 'waluta') || 'PLN',
  };
}
