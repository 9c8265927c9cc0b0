import type { FormFields } from '#model/FormFields';
import { FIRST_DAY, pcc3a as furtherSchema, pcc3 as schema } from '../../schemas/pcc3';
import { PCC_3, PCC_3A } from '../../secure/catalogue';
import { refuse } from '../readReturn';
import type { Values } from '../writeDeclaration';
import { nameOfPlace, writeAddress } from '../writePerson';
import { type FormDefinition, type Row, section, TODAY } from './Definition';
import {
  ADDRESS,
  dateOf,
  IDENTITY,
  KIND,
  needed,
  OFFICE,
  ofAnother,
  officeCode,
  readTaxpayer,
  textOf,
  writeTaxpayer,
} from './taxpayer';

const ACT = 'Ustawa z dnia 9 września 2000 r. o podatku od czynności cywilnoprawnych.';

const list = (value: string, width: number) => ({ value, width, format: 'pokaz_wartosc' });
const PLACES = '1:w Polsce|2:za granicą';
/** 2% on things, real estate and rights to it, 1% on other property rights. */
const BY_OBJECT = '1:1%|2:2%';
/** What was hidden, and is only claimed before the tax office, is taxed at 20%. */
const FOR_USE = '1:1%|20:20%';
/** The borrower whose loan comes from his family, and is exempt because he declares it. */
const EXEMPT = 'p7 == "4"';

/** An amount at a rate that stands on the form. */
const twoColumns = (first: number, label: string, tax: string): Row[] => [
  [`p${first}`, `${first}. ${label}: podstawa`, 'k0', { width: 6 }],
  [`p${first + 1}`, `${first + 1}. ${label}: podatek`, 'funk0', { width: 6, value: tax }],
];

/** An amount, the rate chosen for it and the tax. */
const threeColumns = (first: number, label: string, rates: string): Row[] => {
  const [base, rate] = [`p${first}`, `p${first + 1}`];
  const check = `jezeli(${base} > 0 && !${rate}, "Wybierz stawkę", "")`;
  return [
    [base, `${first}. ${label}: podstawa`, 'k0', { width: 5 }],
    [rate, `${first + 1}. ${label}: stawka`, 'lista', { ...list(rates, 3), check }],
    [`p${first + 2}`, `${first + 2}. ${label}: podatek`, 'funk0', { width: 4, value: `zaokr(${base} * n(${rate}) / 100)` }],
  ];
};

/** Beside the attachments a document holds its receipt. */
const COUNT = `var count = 0;
for (var at = 0; at < dbForm.forms.length; at++) if (dbForm.forms[at].typ == "${PCC_3A}") count++;
count`;

/** PCC-3: the tax on civil-law transactions. */
export const pcc3: FormDefinition = {
  about: {
    act: ACT,
    purpose:
      'Deklaracja, którą składa się w ciągu 14 dni od czynności, na przykład po kupnie używanego samochodu od osoby prywatnej albo po zaciągnięciu pożyczki. Podatek liczy się sam.',
  },
  sections: [
    section('A. Miejsce i cel składania deklaracji', [
      ['p4', '4. Data dokonania czynności', 'data', { width: 4, required: true, from: FIRST_DAY, to: TODAY }],
      ['urzad', 'Naczelnik urzędu skarbowego', 'us', OFFICE],
      [
        'p6',
        '6. Cel złożenia',
        'lista',
        { ...list('*1:złożenie deklaracji|2:korekta deklaracji', 4), required: true, purpose: true },
      ],
      [
        'p7',
        '7. Podmiot składający deklarację',
        'lista',
        {
          ...list(
            '1:zobowiązany solidarnie, na przykład jeden z kilku kupujących (pozostałych wpisz w załącznikach PCC-3/A)|2:strona umowy zamiany|3:wspólnik spółki cywilnej|4:pożyczkobiorca zwolniony na podstawie art. 9 pkt 10 lit. b ustawy (pożyczka od rodziny)|*5:inny podmiot, na przykład jedyny kupujący',
            8,
          ),
          required: true,
          check: `jezeli(p62 > 0 && p7 != "1", "Z załącznikiem PCC-3/A deklarację składa zobowiązany solidarnie",
            jezeli(${EXEMPT} && p53 > 0, "Zwolniona jest sama pożyczka: inne czynności zgłoś osobno", ""))`,
        },
      ],
    ]),
    section('B. Dane podatnika', [...IDENTITY, ...ADDRESS]),
    section('C. Przedmiot opodatkowania', [
      [
        'p20',
        '20. Przedmiot',
        'lista',
        { ...list('*1:umowa|2:zmiana umowy|3:orzeczenie sądu lub ugoda|4:inne', 4), required: true },
      ],
      ['p21', '21. Miejsce położenia rzeczy lub wykonywania prawa', 'lista', list(`*${PLACES}`, 4)],
      ['p22', '22. Miejsce dokonania czynności', 'lista', list(`*${PLACES}`, 4)],
      ['p23', '23. Zwięzłe określenie treści i przedmiotu czynności', 't', { required: true, maxChars: 3500 }],
    ]),
    section('D. Obliczenie podatku', [
      ...twoColumns(24, 'Sprzedaż opodatkowana stawką 1%', 'zaokr(p24 * 0.01)'),
      // Nothing is due on things for up to 1000 zł.
      ...twoColumns(26, 'Sprzedaż opodatkowana stawką 2%', 'jezeli(p26 > 1000, zaokr(p26 * 0.02), 0)'),
      ...threeColumns(28, 'Umowa zamiany', BY_OBJECT),
      [
        'p31',
        '31. Pożyczka lub depozyt nieprawidłowy: podstawa',
        'k0',
        { width: 5, check: `jezeli(${EXEMPT} && !(p31 > 0), "Podaj kwotę pożyczki", "")` },
      ],
      ['ukryta', 'Pożyczka ujawniona dopiero wobec organu podatkowego (20%)', 'cbx', { width: 7 }],
      [
        'p32',
        '32. Pożyczka: stawka (%)',
        'fund',
        { width: 6, format: '1', value: `jezeli(!(p31 > 0) || ${EXEMPT}, 0, jezeli(parseBoolean(ukryta), 20, 0.5))` },
      ],
      ['p33', '33. Pożyczka lub depozyt: podatek', 'funk0', { width: 6, value: 'zaokr(p31 * p32 / 100)' }],
      ...threeColumns(34, 'Darowizna z długami', BY_OBJECT),
      ...threeColumns(37, 'Odpłatne użytkowanie', FOR_USE),
      ...twoColumns(40, 'Ustanowienie hipoteki (0,1%)', 'zaokr(p40 * 0.001)'),
      ['hipoteka', 'Hipoteka na zabezpieczenie wierzytelności o wysokości nieustalonej', 'cbx', { width: 8 }],
      ['p42', '42. Hipoteka: podatek 19 zł', 'funk0', { width: 4, value: 'jezeli(parseBoolean(hipoteka), 19, 0)' }],
      ['p43A', '43A. Nazwa innej czynności', 't', { maxChars: 240, check: needed('p43A', 'p43 > 0') }],
      ...threeColumns(43, 'Inna czynność', BY_OBJECT),
      ['p46', '46. Podatek należny', 'funk0', { value: 'p25 + p27 + p30 + p33 + p36 + p39 + p41 + p42 + p45' }],
    ]),
    section('E. Umowa spółki lub jej zmiana', [
      ['p47', '47. Rodzaj spółki', 'lista', { ...list('1:osobowa|2:kapitałowa', 4), check: needed('p47', 'p49 > 0') }],
      [
        'p48',
        '48. Podstawa opodatkowania dotyczy',
        'lista',
        {
          ...list(
            '1:zawarcia umowy spółki|2:zwiększenia majątku albo kapitału|3:dopłat|4:pożyczki wspólnika dla spółki osobowej|5:nieodpłatnego oddania rzeczy do używania|6:przekształcenia|7:łączenia|8:przeniesienia zarządu lub siedziby do Polski',
            8,
          ),
          check: needed('p48', 'p49 > 0'),
        },
      ],
      [
        'p49',
        '49. Podstawa opodatkowania',
        'k0',
        { width: 6, check: 'jezeli(p49 > 0 && p46 > 0, "Czynność z części D i umowę spółki zgłoś w osobnych deklaracjach", "")' },
      ],
      [
        'p50',
        '50. Odliczane opłaty i koszty (art. 6 ust. 9 ustawy)',
        'k',
        { width: 6, check: 'jezeli(p50 > p49, "Koszty nie mogą być wyższe od podstawy opodatkowania", "")' },
      ],
      ['p51', '51. Podstawa po odliczeniu', 'funk', { width: 6, value: 'wiekRowne0(p49 - p50)' }],
      ['p52', '52. Podatek od umowy spółki (0,5%)', 'funk0', { width: 6, value: 'zaokr(p51 * 0.005)' }],
    ]),
    section('F. Podatek do zapłaty', [
      [
        'p53',
        '53. Kwota podatku do zapłaty',
        'funk0',
        {
          value: 'jezeli(p49 > 0, p52, p46)',
          format: 'zero',
          check: `jezeli(!(${EXEMPT}) && p24 + p26 + p28 + p31 + p34 + p37 + p40 + p42 + p43 + p49 == 0, "Podaj podstawę opodatkowania w części D albo E", "")`,
        },
      ],
    ]),
    section('G. Informacje dodatkowe: siedziba spółki albo miejsce, którego dotyczy czynność', [
      ['p54', '54. Województwo', 'woj', { width: 6, maxChars: 36 }],
      ['p55', '55. Powiat', 'pow', { width: 6, maxChars: 36 }],
      ['p56', '56. Gmina', 'gmi', { width: 6 }],
      ['p57', '57. Ulica', 'ulica', { width: 6 }],
      ['p58', '58. Numer domu', 'nrDomu', { width: 2 }],
      ['p59', '59. Numer lokalu', 'nrlokalu', { width: 2 }],
      ['p60', '60. Miejscowość', 'miejsc', { width: 5 }],
      ['p61', '61. Kod pocztowy', 'kod', { width: 3 }],
    ]),
    section('H. Załączniki', [['p62', '62. Liczba załączników PCC-3/A', 'funi', { width: 6, value: COUNT }]]),
  ],
  hidden: [KIND],
  declaration: {
    schema,
    write: (form) => ({
      taxpayer: readTaxpayer(form),
      values: { Naglowek: writeHeader(form), Podmiot1: writeSubject(form), PozycjeSzczegolowe: writePositions(form) },
    }),
  },
};

function writeHeader(form: FormFields): Values {
  return { CelZlozenia: textOf(form, 'p6'), Data: dateOf(form, 'p4'), KodUrzedu: officeCode(form) };
}

function writeSubject(form: FormFields): Values {
  return { ...writeTaxpayer(form), AdresZamieszkaniaSiedziby: writeAddress(readTaxpayer(form)) };
}

/** What stands there says nothing without its amount. */
const AMOUNTS: Record<string, string> = {
  p29: 'p28',
  p35: 'p34',
  p38: 'p37',
  p43A: 'p43',
  p44: 'p43',
  p47: 'p49',
  p48: 'p49',
};

function writePositions(form: FormFields): Values {
  const ids = pcc3.sections.flatMap(({ fields }) => fields.map(({ id }) => id)).filter((id) => /^p\d/.test(id));
  const told = ids.filter((id) => !AMOUNTS[id] || form.getValue(AMOUNTS[id]) > 0);
  const positions = Object.fromEntries(told.map((id) => [`P_${id.slice(1)}`, textOf(form, id)]));
  return { ...positions, P_56: nameOfPlace(positions.P_56) };
}

/** PCC-3/A: a further person who is jointly liable. Filled in with the PCC-3, it is sent after it. */
export const pcc3a: FormDefinition = {
  about: {
    act: ACT,
    purpose:
      'Załącznik do PCC-3 dla każdej dalszej osoby, która odpowiada za podatek solidarnie, na przykład drugiego kupującego. Wypełnia się go w PCC-3, a wysyła sam po niej.',
  },
  sections: [section('Dane podatnika zobowiązanego solidarnie', ofAnother([...IDENTITY, ...ADDRESS]))],
  hidden: [KIND],
  declaration: {
    schema: furtherSchema,
    write: (form, others) => {
      const main = others.find(({ typ }) => typ === PCC_3);
      if (!main) throw refuse('PCC-3/A wysyła się z deklaracją PCC-3: wypełnij ją i wybierz w niej „Załącz”.');
      return {
        taxpayer: readTaxpayer(main),
        values: { Naglowek: writeHeader(main), Podmiot1: writeSubject(main), Podmiot2: writeSubject(form) },
      };
    },
  },
};
