import type { FormFields } from '#model/FormFields';
import type { XMLTree } from '#util/XMLWriter';
import { writeAddress, writePerson } from '../writePerson';
import { type FormDefinition, type Row, section } from './Definition';
import { ADDRESS, dateOf, OFFICE, of, officeCode, readTaxpayer, textOf } from './taxpayer';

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

/** ZAP-3: a person without a business brings his data up to date. */
export const zap3: FormDefinition = {
  sections: [
    section('A. Miejsce składania zgłoszenia', [
      ['urzad', 'Naczelnik urzędu skarbowego', 'us', OFFICE],
      ['data', 'Data wypełnienia', 'meta_data_wypelnienia', { width: 4, required: true }],
    ]),
    section('B. Dane składającego', [
      ['identyfikator', 'PESEL', 'pesel', { ...of('PESEL'), width: 4, required: true }],
      ['nazwisko', 'Nazwisko', 'nazwisko', { ...of('nazwisko'), width: 4, required: true }],
      ['imie', 'Pierwsze imię', 'imie', { ...of('pierwszeImie'), width: 4, required: true }],
      ['urodzony', 'Data urodzenia', 'data', { ...of('dataUrodzenia'), width: 4, required: true }],
      ['imie_ojca', 'Imię ojca', 'imie', { width: 4 }],
      ['imie_matki', 'Imię matki', 'imie', { width: 4 }],
    ]),
    section('C. Adres miejsca zamieszkania', ADDRESS),
    section('D. Dane kontaktowe', [
      ...contact('telefon', 'Telefon', 'tel', 'Telefon'),
      ...contact('faks', 'Faks', 'tel', 'Faks'),
      ...contact('mail', 'E-mail', 'mail', 'Mail'),
    ]),
    section('E. Rachunek osobisty', [
      ['posiadacz', 'Posiadacz rachunku', 't', { check: 'jezeli(rachunek && !posiadacz, "Podaj posiadacza rachunku", "")' }],
      ...contact('rachunek', 'Numer rachunku', 'nrkonta', 'Rachunek'),
      ['kraj_banku', 'Kraj banku zagranicznego', 'kraj', { width: 4, format: 'kodkraju' }],
      ['swift', 'SWIFT banku zagranicznego', 'swift', { width: 4 }],
      ['waluta', 'Waluta', 'waluta', { width: 4 }],
    ]),
  ],
  declare: (form) => ({
    root: 'ZgloszenieNIP',
    header: { 'tns:CelZlozenia': 1, 'tns:Data': dateOf(form, 'data') },
    office: officeCode(form),
    taxpayer: readTaxpayer(form),
    content: { 'tns:Podmiot1': writeSubject(form) },
  }),
};

function writeSubject(form: FormFields): XMLTree {
  const person = readTaxpayer(form);
  const { 'etd:OsobaFizyczna': identity } = writePerson(person);
  const either = (id: string, name: string) => {
    const text = textOf(form, id);
    if (text) return { [`tns:${name}`]: text };
    return form.getValue(`${id}_brak`, false) ? { [`tns:Rezygnacja${name}`]: 'T' } : {};
  };
  return {
    '@rola': 'Składający',
    'etd:OsobaFizyczna': {
      ...identity,
      'etd:ImieOjca': textOf(form, 'imie_ojca') || undefined,
      'etd:ImieMatki': textOf(form, 'imie_matki') || undefined,
    },
    'tns:AdresZamieszkania': writeAddress(person),
    ...either('telefon', 'Telefon'),
    ...either('faks', 'Faks'),
    ...either('mail', 'Email'),
    ...writeAccount(form, either('rachunek', 'Rachunek')),
  };
}

function writeAccount(form: FormFields, account: XMLTree): XMLTree {
  const parts = { PosiadaczRachunku: 'posiadacz', KrajBanku: 'kraj_banku', SWIFT: 'swift', Waluta: 'waluta' };
  const texts = Object.entries(parts).map(([name, id]) => [`tns:${name}`, textOf(form, id)]);
  const filled = Object.fromEntries(texts.filter(([, text]) => text));
  return 'tns:Rachunek' in account ? { 'tns:RachunekOsobisty': { ...account, ...filled } } : account;
}
