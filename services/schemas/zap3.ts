import { ADDRESS, PARENTS, POLISH_ADDRESS, TYPES_2021 } from './persons';
import {
  capitals,
  country,
  currency,
  day,
  digits,
  either,
  filled,
  fixed,
  formCode,
  iban,
  inNamespace,
  one,
  optional,
  type Part,
  type Schema,
  swift,
} from './Schema';

const SYMBOL = 'ZAP-3 (6)';

/** The new data, or the word that there are none any more. */
const orNone = (name: string, none: string) => optional(either([one(name, filled)], [fixed(none, 'T')]));

/** An address beside that of residence, or the word that it does not hold any more. */
function furtherAddress(name: string, kind: string, none: string, ...more: Part[]): Part {
  const address = one(
    'AdresPol',
    [...POLISH_ADDRESS, ...more].map((part) => inNamespace(TYPES_2021, part)),
    { rodzajAdresu: kind },
  );
  return optional(one(name, [either([fixed(`${name}1`, '1'), address], [fixed(`${name}2`, '2'), fixed(none, '1')])]));
}

export const zap3: Schema = {
  symbol: SYMBOL,
  root: 'ZgloszenieNIP',
  namespace: 'http://crd.gov.pl/wzor/2021/08/27/10848/',
  types: TYPES_2021,
  content: [
    one('Naglowek', [...formCode(SYMBOL), fixed('CelZlozenia', '1'), one('Data', day), one('KodUrzedu', digits(4))]),
    one(
      'Podmiot1',
      [
        one('OsobaFizyczna', [
          one('PESEL', digits(11)),
          one('Nazwisko', (text) => capitals(text) && text.length <= 81),
          one('ImiePierwsze', (text) => capitals(text) && text.length <= 30),
          ...PARENTS,
          optional(one('NIP', digits(10))),
        ]),
        one('AdresZamieszkania', [inNamespace(TYPES_2021, ADDRESS)], { rodzajAdresu: 'RAD' }),
      ],
      { rola: 'Składający' },
    ),
    optional(
      one('Kontakt', [
        orNone('Telefon', 'RezygnacjaZTelefonu'),
        orNone('Faks', 'RezygnacjaZFaksu'),
        orNone('Email', 'RezygnacjaZAdresuEmail'),
        furtherAddress('AdresDoDoreczen', 'DOR', 'UtrataAktualnosciAdresu'),
        furtherAddress('AdresSkrytki', 'SKR', 'Rezygnacja', one('NrSkrytkiPocztowej', filled)),
      ]),
    ),
    optional(
      either(
        [
          one(
            'RachunekBankowy',
            [
              one('PosiadaczRachunku', filled),
              one('NrRachunkuBankowego', iban),
              // Of a foreign account alone.
              optional(one('KrajSiedzibyBanku', country), one('KodSWIFT', swift)),
              one('Waluta', currency),
            ],
            { typRachunku: 'O' },
          ),
        ],
        [fixed('RezygnacjaZRachunkuBankowego', 'T')],
      ),
    ),
    fixed('Pouczenie', '1'),
  ],
};
