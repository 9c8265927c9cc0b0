import { type FormDefinition, section } from './Definition';
import { of } from './taxpayer';

/** The official receipt of a declaration. */
export const receipt: FormDefinition = {
  sections: [
    section('Potwierdzenie', [
      ['upo_id', 'Numer referencyjny'],
      ['upo_podmiot', 'Podmiot przyjmujący'],
      ['upo_data', 'Data wpłynięcia'],
      ['upo_struktura', 'Dokument'],
      ['upo_us', 'Urząd skarbowy'],
      ['upo_nip1', 'Identyfikator podatnika'],
      ['upo_nip2', 'Identyfikator małżonka'],
      ['upo_skrot', 'Skrót dokumentu'],
      ['upo_skrotOtrzymany', 'Skrót złożonej struktury'],
      ['upo_dataWystawienia', 'Data wystawienia'],
      ['upo_stempel', 'Stempel czasu'],
    ]),
  ],
};

/** ZUS DRA: the contributions that a payer settles each month. */
export const zusDra: FormDefinition = {
  sections: [
    section('Deklaracja', [
      ['p1_1', 'Termin przesyłania deklaracji', 'i'],
      ['pW1_2_1', 'Identyfikator deklaracji: numer'],
      ['pW1_2_2', 'Identyfikator deklaracji: miesiąc i rok', 'data'],
      ['p3_1', 'Liczba ubezpieczonych', 'i'],
    ]),
    section('Dane płatnika składek', [
      ['pW2_1', 'NIP', 'nip', of('NIP')],
      ['pW2_2', 'REGON', 'regon', of('REGON')],
      ['pW2_3', 'PESEL', 'pesel', of('PESEL')],
      ['pW2_6', 'Nazwa skrócona', 'nazwa', of('nazwa')],
      ['pW2_7', 'Nazwisko', 'nazwisko', of('nazwisko')],
      ['pW2_8', 'Imię pierwsze', 'imie', of('pierwszeImie')],
      ['pW2_9', 'Data urodzenia', 'data', of('dataUrodzenia')],
    ]),
    section('Roczne rozliczenie składki na ubezpieczenie zdrowotne', [
      ['pW12_1', 'Rok', 'rok'],
      ['p12_2', 'Zmiana opodatkowania na skalę podatkową', 'cbx'],
      ['pW12_4', 'Skala podatkowa', 'cbx'],
      ['pW12_5_subfield_1', 'Skala podatkowa: dochód', 'k'],
      ['pW12_5_subfield_2', 'Skala podatkowa: składki na ubezpieczenia społeczne', 'k'],
      ['pW12_12', 'Podatek liniowy', 'cbx'],
      ['pW12_13_subfield_1', 'Podatek liniowy: dochód', 'k'],
      ['pW12_13_subfield_2', 'Podatek liniowy: składki na ubezpieczenia społeczne', 'k'],
      ['pW12_19', 'Ryczałt', 'cbx'],
      ['pW12_20_subfield_1', 'Ryczałt: przychód', 'k'],
      ['pW12_20_subfield_2', 'Ryczałt: składki na ubezpieczenia społeczne', 'k'],
    ]),
    section('Oświadczenie', [['p13_1', 'Data wypełnienia', 'data']]),
  ],
};

/** PIT-OP: a pensioner names the organisation that gets part of his tax. */
export const pitOp: FormDefinition = {
  sections: [
    section('Podatnik', [
      ['p1', 'PESEL', 'pesel', of('PESEL')],
      ['p4', 'Rok', 'rok'],
      ['p5', 'Urząd skarbowy', 'us', of('KodUrzedu')],
      ['p6', 'Nazwisko', 'nazwisko', of('nazwisko')],
      ['p7', 'Pierwsze imię', 'imie', of('pierwszeImie')],
      ['p8', 'Data urodzenia', 'data', of('dataUrodzenia')],
    ]),
    section('Organizacja pożytku publicznego', [
      ['p9', 'Numer KRS', 'krs'],
      ['p10', 'Cel szczegółowy 1,5%'],
      ['p11', 'Wyrażam zgodę na przekazanie danych osobowych', 'cbx'],
    ]),
  ],
};
