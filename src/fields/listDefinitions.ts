import { FieldFormats } from '#util/FieldFormats';
import { Fields } from './Fields';
import { FieldTypes } from './FieldTypes';

type Item = { id: string | number; title: string | number };

/** The list of the fields whose type, field name or format is `is`: written options, or ready items. */
interface ListDefinition {
  by: 'type' | 'field' | 'format';
  is: string;
  options?: string;
  items?: readonly Item[];
  /** The member that the field shows, where it is not the usual one. */
  labelField?: string;
  /** The member that the drop-down list shows, "title" unless told otherwise. */
  listLabelField?: string;
}

/** Values that are their own titles. */
const plain = (...values: (string | number)[]): Item[] => values.map((value) => ({ id: value, title: value }));

/** Symbols of forms in tax transfers. */
const FORM_SYMBOLS = `
  AKC AKC-2 AKC2 GL POG-R POG-3 POG-3A POG-3C POG-3D POGR POG3 POG3A POG3C POG3D VAI VAP-1 VAP1 VAT VAT-IN VAT-T VAT-Z VAT-10
  VAT-12 VAT-7 VAT-7D VAT-7K VAT-8 VAT-9 VAT-9M VATIN VATT VATZ VAT10 VAT12 VAT7 VAT7D VAT7K VAT8 VAT9 VAT9M VAZ VU1 VU2 PIT
  PIT-STD PIT-23 PIT-28 PIT-36 PIT-36L PIT-37 PIT-38 PIT-39 PIT-4 PIT-4G PIT-4R PIT-5 PIT-5L PIT-53 PIT-7 PIT-8A PIT-8AR PIT23
  PIT28 PIT36 PIT36L PIT37 PIT38 PIT39 PIT4 PIT4G PIT4R PIT5 PIT5L PIT53 PIT7 PIT8A PIT8AR PPD PPE PPL PPW PU1 CIT CIT-10
  CIT-10R CIT-10Z CIT-11 CIT-11R CIT-2 CIT-2A CIT-2B CIT-6 CIT-6A CIT-6AR CIT-6R CIT-8 CIT-8A CIT-8B CIT-9 CIT-9R CIT10 CIT10R
  CIT10Z CIT11 CIT11R CIT2 CIT2A CIT2B CIT6 CIT6A CIT6AR CIT6R CIT8 CIT8A CIT8B CIT9 CIT9R DAR DJB GK GKP INNE KP NBP OPR PCC
  PCC-1 PCC-2 PCC-3 PCC1 PCC2 PCC3 POZOST. POZOSTA PT SD SD-2 SD2 WZD WZP WZP-1K WZP-1M WZP-1R WZP1K WZP1M WZP1R WZS WZS-1K
  WZS-1M WZS-1R WZS1K WZS1M WZS1R ZPZ
`;

const IDENTITY_DOCUMENTS = ':|1:dowód osobisty|2:paszport|3:prawo jazdy|4:karta pobytu';
const TAXPAYER_KINDS = '2:osoba fizyczna|1:podmiot niebędący osobą fizyczną';

/** The lists of choice fields that no dictionary backs. Of several that fit, ready items win, then the last written options. */
export const LIST_DEFINITIONS: readonly ListDefinition[] = [
  { by: 'field', is: Fields.MULTI_ZUS_RODZAJ_DOKUMENTU, options: ':|1:dowód osobisty|2:paszport' },
  {
    by: 'field',
    is: Fields.PRZELEW_PODATKOWY_RODZAJ_IDENT,
    options: 'N:N - NIP|R:R - REGON|P:P - PESEL|1:1 - dowód osobisty|2:2 - paszport',
  },
  { by: 'field', is: Fields.PRZELEW_ZUS_RODZAJ_IDENT, options: 'R:R - REGON|P:P - PESEL|1:1 - dowód osobisty|2:2 - paszport' },
  {
    by: 'type',
    is: FieldTypes.LISTA_OKRES,
    options: 'M:M - Miesiąc|K:K - Kwartał|J:J - Dzień|P:P - Półrocze|R:R - Rok|D:D - Dekada',
  },
  { by: 'type', is: FieldTypes.LISTA_SYMBOL_FORM, items: plain(...FORM_SYMBOLS.trim().split(/\s+/)), listLabelField: 'id' },
  { by: 'type', is: FieldTypes.LISTA_VAT, options: ':|23:23|22:22|8:8|5:5|0:0|zw:zw', listLabelField: 'id' },
  {
    by: 'type',
    is: FieldTypes.LISTA_VAT_FAKTURA,
    items: plain(23, 22, 8, 7, 5, 4, 3, 0, 'exp-0', 'kr-0', 'zw', 'nie podlega', 'odwrotne obciążenie'),
  },
  { by: 'field', is: Fields.MULTI_RODZAJ_DOKUMENTU, options: IDENTITY_DOCUMENTS, labelField: 'title' },
  { by: 'field', is: Fields.MULTI_LISTA_RODZAJ_DOKUMENTU, options: IDENTITY_DOCUMENTS, labelField: 'title' },
  { by: 'format', is: FieldFormats.FORMAT_PLEC_LISTA, options: 'M:mężczyzna|K:kobieta' },
  {
    by: 'type',
    is: FieldTypes.KOD_NFZ,
    items: [
      { id: '01R', title: 'Dolnośląski NFZ' },
      { id: '02R', title: 'Kujawsko-Pomorski NFZ' },
      { id: '03R', title: 'Lubelski NFZ' },
      { id: '04R', title: 'Lubuski NFZ' },
      { id: '05R', title: 'Łódzki NFZ' },
      { id: '06R', title: 'Małopolski NFZ' },
      { id: '07R', title: 'Mazowiecki NFZ' },
      { id: '08R', title: 'Opolski NFZ' },
      { id: '09R', title: 'Podkarpacki NFZ' },
      { id: '10R', title: 'Podlaski NFZ' },
      { id: '11R', title: 'Pomorski NFZ' },
      { id: '12R', title: 'Śląski NFZ' },
      { id: '13R', title: 'Świętokrzyski NFZ' },
      { id: '14R', title: 'Warmińsko-Mazurski NFZ' },
      { id: '15R', title: 'Wielkopolski NFZ' },
      { id: '16R', title: 'Zachodniopomorski NFZ' },
    ],
  },
  {
    by: 'type',
    is: FieldTypes.LISTA_MARZA,
    items: plain('dla biur podróży', 'dzieła sztuki', 'przedmioty kolekcjonerskie i antyki', 'towary używane'),
  },
  {
    by: 'field',
    is: Fields.OKRES_NUMERACJI_FAKTURY,
    items: [
      { id: '1', title: 'miesięczny' },
      { id: '2', title: 'roczny' },
    ],
    labelField: 'title',
  },
  {
    by: 'field',
    is: Fields.FORMA_PLATNOSCI_FAKTURY,
    items: [
      { id: '1', title: 'gotówka' },
      { id: '2', title: 'przelew' },
      { id: '3', title: 'kompensata' },
      { id: '4', title: 'barter' },
      { id: '5', title: 'karta płatnicza' },
      { id: '6', title: 'za pobraniem' },
      { id: '7', title: 'wierzytelność' },
    ],
    labelField: 'title',
  },
  { by: 'format', is: FieldFormats.FORMAT_RPODATNIKA_LISTA, options: TAXPAYER_KINDS },
  { by: 'field', is: Fields.RODZAJ_PODATNIKA, options: TAXPAYER_KINDS },
];
