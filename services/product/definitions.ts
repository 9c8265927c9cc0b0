import { catalogue } from '../secure/catalogue';
import { meaningsOf } from './forms';

/** A field of a form that opens by itself. */
export interface FieldDefinition {
  id: string;
  label: string;
  /** A type of the application's fields. */
  type: string;
}

export interface SectionDefinition {
  title: string;
  fields: FieldDefinition[];
}

type Row = [id: string, label: string, type?: string];

/** Forms that are no yearly returns, by their ids in the catalogue: sections of fields, each a text unless told otherwise. */
const DEFINITIONS: Record<string, Record<string, Row[]>> = {
  // The official receipt
  2421412: {
    Potwierdzenie: [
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
    ],
  },
  // ZUS DRA
  33270634: {
    Deklaracja: [
      ['p1_1', 'Termin przesyłania deklaracji', 'i'],
      ['pW1_2_1', 'Identyfikator deklaracji: numer'],
      ['pW1_2_2', 'Identyfikator deklaracji: miesiąc i rok', 'data'],
      ['p3_1', 'Liczba ubezpieczonych', 'i'],
    ],
    'Dane płatnika składek': [
      ['pW2_1', 'NIP', 'nip'],
      ['pW2_2', 'REGON', 'regon'],
      ['pW2_3', 'PESEL', 'pesel'],
      ['pW2_6', 'Nazwa skrócona'],
      ['pW2_7', 'Nazwisko', 'nazwisko'],
      ['pW2_8', 'Imię pierwsze', 'imie'],
      ['pW2_9', 'Data urodzenia', 'data'],
    ],
    'Roczne rozliczenie składki na ubezpieczenie zdrowotne': [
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
    ],
    Oświadczenie: [['p13_1', 'Data wypełnienia', 'data']],
  },
  // PIT-OP
  34563769: {
    Podatnik: [
      ['p1', 'PESEL', 'pesel'],
      ['p4', 'Rok', 'rok'],
      ['p5', 'Urząd skarbowy', 'us'],
      ['p6', 'Nazwisko', 'nazwisko'],
      ['p7', 'Pierwsze imię', 'imie'],
      ['p8', 'Data urodzenia', 'data'],
    ],
    'Organizacja pożytku publicznego': [
      ['p9', 'Numer KRS', 'krs'],
      ['p10', 'Cel szczegółowy 1,5%'],
      ['p11', 'Wyrażam zgodę na przekazanie danych osobowych', 'cbx'],
    ],
  },
};

/** The fields of a form by its id in the catalogue; a form without a definition has none. */
export function definitionOf(id: string): SectionDefinition[] {
  const own = Object.hasOwn(DEFINITIONS, id) ? DEFINITIONS[id] : undefined;
  if (own) {
    return Object.entries(own).map(([title, rows]) => ({
      title,
      fields: rows.map(([field, label, type = 't']) => ({ id: field, label, type })),
    }));
  }
  const entry = catalogue.find((candidate) => candidate.id === id);
  if (!entry?.symbol.startsWith('PIT-')) return [];
  return meaningsOf(entry.symbol).map(({ title, lines }) => ({
    title,
    fields: lines.map(({ position, label }) => ({ id: `p_${position}`, label, type: 'k' })),
  }));
}
