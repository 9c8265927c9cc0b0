import { type FormDefinition, section } from './Definition';

/** DTFM-01: a form that nobody files, with a field of every common kind. */
export const testForm: FormDefinition = {
  about: null,
  declaration: null,
  sections: [
    section('Teksty', [
      ['tekst', 'Tekst', 't', { required: true }],
      ['wiele', 'Kilka wierszy', 'text'],
      ['pesel', 'PESEL', 'pesel', { width: 4 }],
      ['nip', 'NIP', 'nip', { width: 4 }],
      ['regon', 'REGON', 'regon', { width: 4 }],
      ['telefon', 'Telefon', 'tel', { width: 4 }],
      ['mail', 'E-mail', 'mail', { width: 4 }],
      ['konto', 'Numer rachunku', 'nrkonta', { width: 8 }],
    ]),
    section('Liczby i daty', [
      ['kwota', 'Kwota', 'k', { width: 4, check: 'jezeli(kwota < 0, "Podaj kwotę dodatnią", "")' }],
      ['zlote', 'Pełne złote', 'k0', { width: 4 }],
      ['sztuki', 'Liczba całkowita', 'i', { width: 4 }],
      ['suma', 'Razem', 'funk', { width: 4, value: 'kwota + zlote + sztuki' }],
      ['data', 'Data', 'data', { width: 4 }],
      ['rok', 'Rok', 'rok', { width: 4 }],
    ]),
    section('Wybór', [
      ['lista', 'Lista', 'lista', { width: 6, value: '*1:pierwsza pozycja|2:druga pozycja', format: 'pokaz_wartosc' }],
      ['kraj', 'Kraj', 'kraj', { width: 6 }],
      ['urzad', 'Urząd skarbowy', 'us'],
      ['zgoda', 'Pole wyboru', 'cbx'],
    ]),
  ],
};
