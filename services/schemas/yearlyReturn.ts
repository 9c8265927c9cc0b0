import { EDEK_XML_FIELDS } from '#pit/checkDeclaration';
import type { IncomeForm } from '#pit/incomeKinds';
import type { TaxYear } from '#settings/taxYears';
import { checkPositionRules } from '../gateway/positionRules';
import type { XMLElement } from '../gateway/readXML';
import { symbolOf } from '../secure/catalogue';
import { ADDRESS, PERSON, TYPES_2021, TYPES_2022 } from './persons';
import { anything, codeTo, digits, fixed, formCode, inNamespace, one, optional, type Schema } from './Schema';

interface Head {
  /** The code of the tax. */
  tax: string;
  /** The position in which the form asks for the purpose. */
  purpose: string;
}

/** What the heads of the yearly returns tell of the form. */
const HEAD: Head = { tax: 'PIT', purpose: 'P_10' };
const HEADS: Partial<Record<IncomeForm, Partial<Head>>> = {
  PIT28: { tax: 'PPE', purpose: 'P_6' },
  PIT36L: { tax: 'PPL', purpose: 'P_6' },
  PIT38: { tax: 'PPW', purpose: 'P_6' },
};

/** The schemas that are published. One variant of a form may have several. */
const PUBLISHED: Partial<Record<IncomeForm, Partial<Record<TaxYear, [namespace: string, version: string]>>>> = {
  PIT38: { 2023: ['http://crd.gov.pl/wzor/2023/10/23/12948/', '2-0E'] },
  PIT39: { 2022: ['http://crd.gov.pl/wzor/2022/10/21/11869/', '1-0E'] },
};

/** The structure of the return that a form is for a tax year. */
export function yearlyReturn(form: IncomeForm, year: TaxYear): Schema {
  const symbol = symbolOf(form, year);
  const { tax, purpose } = { ...HEAD, ...HEADS[form] };
  const [namespace, version] = PUBLISHED[form]?.[year] ?? [];
  const systemCode = form === 'PIT36L' ? symbol.replace('-', '') : symbol;
  const types = year < '2022' ? TYPES_2021 : TYPES_2022;
  const subject = [
    inNamespace(types, one('OsobaFizyczna', PERSON)),
    inNamespace(types, one('AdresZamieszkania', [ADDRESS], { rodzajAdresu: 'RAD' })),
  ];
  return {
    symbol,
    systemCode,
    root: 'Deklaracja',
    namespace,
    types,
    content: [
      one('Naglowek', [
        ...formCode(symbol, { kodSystemowy: systemCode, kodPodatku: tax, rodzajZobowiazania: 'Z' }, version),
        one('CelZlozenia', codeTo(2), { poz: purpose }),
        fixed('Rok', year),
        one('KodUrzedu', digits(4)),
      ]),
      one('Podmiot1', subject, { rola: 'Podatnik' }),
      optional(one('Podmiot2', subject, { rola: 'Małżonek' })),
      one('PozycjeSzczegolowe', { findFault: (positions) => findWrongPosition(symbol, positions) }),
      fixed('Pouczenia', '1'),
      optional(one('Zalaczniki', anything)),
    ],
  };
}

function findWrongPosition(symbol: string, positions: readonly XMLElement[]): string | undefined {
  // Of some forms no number is published.
  if (symbol in EDEK_XML_FIELDS && !positions.length) return 'Brak pozycji w elemencie PozycjeSzczegolowe';
  const numbers = positions.map(({ name }) => Number(/^P_(\d+)$/.exec(name)?.[1]));
  const index = numbers.findIndex((number, at) => !(number > (numbers[at - 1] ?? 0)));
  if (index >= 0) return `Kolejność elementu ${positions[index].name}`;
  return checkPositionRules(symbol, positions);
}
