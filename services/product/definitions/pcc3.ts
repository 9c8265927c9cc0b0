import type { FormFields } from '#model/FormFields';
import type { XMLTree } from '#util/XMLWriter';
import { PCC_3A } from '../../secure/catalogue';
import { writeAddress } from '../writePerson';
import { type FormDefinition, type Row, section } from './Definition';
import { ADDRESS, dateOf, IDENTITY, OFFICE, officeCode, readTaxpayer, textOf, writeTaxpayer } from './taxpayer';

const list = (value: string, width: number) => ({ value, width, format: 'pokaz_wartosc' });
const RATES = list('0.5:0,5%|1:1%|2:2%', 3);
const PLACES = '1:w Polsce|2:za granicą';

/** A sale: nothing is due up to 1000 zł. */
const sale = (base: number, rate: number): Row[] => [
  [`p${base}`, `${base}. Sprzedaż opodatkowana stawką ${rate}%: podstawa`, 'k0', { width: 6 }],
  [
    `p${base + 1}`,
    `${base + 1}. Sprzedaż opodatkowana stawką ${rate}%: podatek`,
    'funk0',
    { width: 6, value: `jezeli(p${base} > 1000, zaokr(p${base} * ${rate / 100}), 0)` },
  ],
];

/** An amount, the rate chosen for it and the tax. */
const transaction = (base: number, label: string): Row[] => [
  [`p${base}`, `${base}. ${label}: podstawa`, 'k0', { width: 5 }],
  [`p${base + 1}`, `${base + 1}. ${label}: stawka`, 'lista', RATES],
  [`p${base + 2}`, `${base + 2}. ${label}: podatek`, 'funk0', { width: 4, value: `zaokr(p${base} * n(p${base + 1}) / 100)` }],
];

/** Beside the attachments a document holds its receipt. */
const COUNT = `var count = 0;
for (var at = 0; at < dbForm.forms.length; at++) if (dbForm.forms[at].typ == "${PCC_3A}") count++;
count`;

/** PCC-3: the tax on civil-law transactions. */
export const pcc3: FormDefinition = {
  sections: [
    section('A. Miejsce i cel składania deklaracji', [
      ['p4', '4. Data dokonania czynności', 'data', { width: 4, required: true }],
      ['urzad', 'Naczelnik urzędu skarbowego', 'us', OFFICE],
      ['p6', '6. Cel złożenia', 'lista', list('*1:złożenie deklaracji|2:korekta deklaracji', 4)],
      [
        'p7',
        '7. Podmiot składający deklarację',
        'lista',
        list(
          '*1:zobowiązany do zapłaty podatku|2:zobowiązany solidarnie|3:zwolniony na podstawie art. 9 pkt 10 lit. b ustawy|4:strona umowy spółki|5:inny podmiot',
          8,
        ),
      ],
    ]),
    section('B. Dane podatnika', [...IDENTITY, ...ADDRESS]),
    section('C. Przedmiot opodatkowania', [
      ['p20', '20. Przedmiot', 'lista', list('*1:umowa|2:zmiana umowy|3:orzeczenie sądu lub ugoda|4:inne', 4)],
      ['p21', '21. Miejsce położenia rzeczy lub wykonywania prawa', 'lista', list(`*${PLACES}`, 4)],
      ['p22', '22. Miejsce dokonania czynności', 'lista', list(`*${PLACES}`, 4)],
      ['p23', '23. Zwięzłe określenie treści i przedmiotu czynności', 't', { required: true }],
    ]),
    section('D. Obliczenie podatku', [
      ...sale(24, 1),
      ...sale(26, 2),
      ...transaction(28, 'Umowa zamiany'),
      ...transaction(31, 'Umowa zamiany (2)'),
      ...transaction(34, 'Pożyczka lub depozyt'),
      ...transaction(37, 'Pożyczka lub depozyt (2)'),
      ['p40', '40. Ustanowienie hipoteki: podstawa', 'k0', { width: 6 }],
      ['p41', '41. Ustanowienie hipoteki: podatek (0,1%)', 'funk0', { width: 6, value: 'zaokr(p40 * 0.001)' }],
      ['hipoteka', 'Hipoteka na zabezpieczenie wierzytelności o wysokości nieustalonej', 'cbx', { width: 8 }],
      ['p42', '42. Hipoteka: podatek 19 zł', 'funk0', { width: 4, value: 'jezeli(parseBoolean(hipoteka), 19, 0)' }],
      ['p43A', '43A. Nazwa innej czynności', 't'],
      ...transaction(43, 'Inna czynność'),
      ['p46', '46. Podatek należny', 'funk0', { value: 'p25 + p27 + p30 + p33 + p36 + p39 + p41 + p42 + p45' }],
    ]),
    section('E. Umowa spółki lub jej zmiana', [
      ['p47', '47. Rodzaj spółki', 'lista', list('1:osobowa|2:kapitałowa', 4)],
      [
        'p48',
        '48. Podstawa opodatkowania dotyczy',
        'lista',
        list(
          '1:zawarcia umowy|2:zwiększenia majątku albo kapitału|3:dopłat|4:pożyczki wspólnika|5:oddania rzeczy do używania|6:przekształcenia lub łączenia|7:przeniesienia siedziby',
          8,
        ),
      ],
      ['p49', '49. Podstawa opodatkowania', 'k0', { width: 6 }],
      [
        'p50',
        '50. Odliczane opłaty i koszty (art. 6 ust. 9 ustawy)',
        'k0',
        { width: 6, check: 'jezeli(p50 > p49, "Koszty nie mogą być wyższe od podstawy opodatkowania", "")' },
      ],
      ['p51', '51. Podstawa po odliczeniu', 'funk0', { width: 6, value: 'wiekRowne0(p49 - p50)' }],
      ['p52', '52. Podatek od umowy spółki (0,5%)', 'funk0', { width: 6, value: 'zaokr(p51 * 0.005)' }],
    ]),
    section('F. Podatek do zapłaty', [['p53', '53. Kwota podatku do zapłaty', 'funk0', { value: 'jezeli(p49 > 0, p52, p46)' }]]),
    section('G. Siedziba spółki', [
      ['p54', '54. Województwo', 'woj', { width: 6 }],
      ['p55', '55. Powiat', 'pow', { width: 6 }],
      ['p56', '56. Gmina', 'gmi', { width: 6 }],
      ['p57', '57. Ulica', 'ulica', { width: 6 }],
      ['p58', '58. Numer domu', 't', { width: 2 }],
      ['p59', '59. Numer lokalu', 't', { width: 2 }],
      ['p60', '60. Miejscowość', 'miejsc', { width: 5 }],
      ['p61', '61. Kod pocztowy', 'kod', { width: 3 }],
    ]),
    section('H. Załączniki', [['p62', '62. Liczba załączników PCC-3/A', 'funi', { width: 6, value: COUNT }]]),
  ],
  declare: (form, others) => ({
    tax: { '@kodPodatku': 'PCC', '@rodzajZobowiazania': 'Z' },
    header: {
      'tns:CelZlozenia': { '@poz': 'P_6', '#text': textOf(form, 'p6') || '1' },
      'tns:Data': { '@poz': 'P_4', '#text': dateOf(form, 'p4') },
    },
    office: officeCode(form),
    taxpayer: readTaxpayer(form),
    content: {
      'tns:Podmiot1': writeSubject(form),
      'tns:PozycjeSzczegolowe': writePositions(form),
    },
    attachments: writeAttachments(others),
  }),
};

/** PCC-3/A: a further person who is jointly liable. */
export const pcc3a: FormDefinition = {
  sections: [section('Dane podatnika zobowiązanego solidarnie', [...IDENTITY, ...ADDRESS])],
};

function writeSubject(form: FormFields): XMLTree {
  return {
    '@rola': 'Podatnik',
    ...writeTaxpayer(form),
    'tns:AdresZamieszkaniaSiedziby': writeAddress(readTaxpayer(form)),
  };
}

function writeAttachments(forms: FormFields[]): XMLTree | undefined {
  const attachments = forms.filter(({ typ }) => typ === PCC_3A);
  return attachments.length ? { 'tns:PCC-3A': attachments.map(writeSubject) } : undefined;
}

/** What is filled in from position 7 on, in the order of the form. */
function writePositions(form: FormFields): XMLTree {
  const ids = pcc3.sections.flatMap(({ fields }) => fields.map(({ id }) => id)).filter((id) => /^p(7|[2-6]\d)A?$/.test(id));
  const texts = ids.map((id) => [`tns:P_${id.slice(1)}`, textOf(form, id)]);
  return Object.fromEntries(texts.filter(([, text]) => text && text !== '0'));
}
