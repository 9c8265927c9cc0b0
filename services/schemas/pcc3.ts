import { ADDRESS, TAXPAYER } from './persons';
import {
  amount,
  anything,
  codeTo,
  dayFrom,
  digits,
  fixed,
  formCode,
  one,
  optional,
  type Part,
  rate,
  type Schema,
  upTo,
  wholeAmount,
} from './Schema';

const SYMBOL = 'PCC-3 (6)';
const TAX = { kodPodatku: 'PCC', rodzajZobowiazania: 'Z' };
/** The form is for transactions from this day on. */
export const FIRST_DAY = '2024-01-01';

const base = (position: number) => one(`P_${position}`, wholeAmount);
/** A row of the computation stands there whole, or not at all. */
const twoColumns = (first: number) => optional(base(first), base(first + 1));
const threeColumns = (first: number, ...before: Part[]) =>
  optional(...before, base(first), one(`P_${first + 1}`, rate), base(first + 2));
/** Voivodeship, district, commune, street, house, flat, place and post code of whatever the transaction is about. */
const PLACE = [36, 36, 36, 65, 9, 10, 56, 8].map((most, index) => optional(one(`P_${54 + index}`, upTo(most))));

const TRANSACTION = [
  one('CelZlozenia', codeTo(2), { poz: 'P_6' }),
  one('Data', dayFrom(FIRST_DAY), { poz: 'P_4' }),
  one('KodUrzedu', digits(4)),
];
const SUBJECT = [TAXPAYER, one('AdresZamieszkaniaSiedziby', [ADDRESS], { rodzajAdresu: 'RAD' })];

/** Every element is in the form's own namespace, those of persons and addresses too. */
export const pcc3: Schema = {
  symbol: SYMBOL,
  root: 'Deklaracja',
  namespace: 'http://crd.gov.pl/wzor/2023/12/13/13064/',
  content: [
    one('Naglowek', [...formCode(SYMBOL, TAX), ...TRANSACTION]),
    one('Podmiot1', SUBJECT, { rola: 'Podatnik' }),
    one('PozycjeSzczegolowe', [
      one('P_7', codeTo(5)),
      one('P_20', codeTo(4)),
      optional(one('P_21', codeTo(2))),
      optional(one('P_22', codeTo(2))),
      one('P_23', upTo(3500)),
      twoColumns(24),
      twoColumns(26),
      threeColumns(28),
      threeColumns(31),
      threeColumns(34),
      threeColumns(37),
      twoColumns(40),
      optional(base(42)),
      threeColumns(43, one('P_43A', upTo(240))),
      optional(base(46)),
      optional(
        one('P_47', codeTo(2)),
        one('P_48', codeTo(8)),
        base(49),
        optional(one('P_50', amount)),
        one('P_51', amount),
        base(52),
      ),
      base(53),
      ...PLACE,
      optional(base(62)),
    ]),
    fixed('Pouczenia', '1'),
    // An explanation of a correction; further buyers have declarations of their own.
    optional(one('Zalaczniki', [one('Zalacznik_ORD-ZU', anything)])),
  ],
};

/**
 * Names a further person who is jointly liable, after the one who files. No more is known of its schema, so that it passes only
 * the gateway of this machine.
 */
export const pcc3a: Schema = {
  symbol: 'PCC-3/A',
  root: 'Deklaracja',
  content: [
    one('Naglowek', [...formCode('PCC-3/A', TAX), ...TRANSACTION]),
    one('Podmiot1', SUBJECT, { rola: 'Podatnik' }),
    one('Podmiot2', SUBJECT, { rola: 'Zobowiązany solidarnie' }),
    fixed('Pouczenia', '1'),
  ],
};
