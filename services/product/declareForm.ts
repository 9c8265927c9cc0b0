import type { DBPersonCompany } from '#data/DBPersonCompany';
import type { DBForm } from '#model/DBForm';
import type { DaneKreatora } from '#pit/DaneKreatora';
import type { IncomeForm } from '#pit/incomeKinds';
import type { TaxYear } from '#settings/taxYears';
import type { XMLTree } from '#util/XMLWriter';
import { catalogue } from '../secure/catalogue';
import { writeAttachments } from './attachments/Attachment';
import { listForeign } from './attachments/foreign';
import { listHousing } from './attachments/housing';
import { definitionOf } from './definitions/definitionOf';
import { formOf, listPositions } from './forms';
import { refuse } from './readReturn';
import type { Declaration } from './writeDeclaration';
import { writeAddress, writePerson } from './writePerson';

interface Head {
  /** The code of the tax. */
  tax: string;
  /** The position in which the form asks for the purpose. */
  purpose: string;
}

/** What the heads of the yearly returns tell of the form. */
const HEAD: Head = { tax: 'PIT', purpose: 'P_10' };
const HEADS: Partial<Record<IncomeForm, Partial<Head>>> = { PIT28: { tax: 'PPE' }, PIT38: { tax: 'PPW', purpose: 'P_6' } };

/** The schemas of yearly returns that are published. One variant of a form may have several. */
const SCHEMAS: Partial<Record<IncomeForm, Partial<Record<TaxYear, Declaration['schema']>>>> = {
  PIT38: { 2023: ['http://crd.gov.pl/wzor/2023/10/23/12948/', '2-0E'] },
  PIT39: { 2022: ['http://crd.gov.pl/wzor/2022/10/21/11869/', '1-0E'] },
};

/** What a document declares: a computed return, or a form that was filled in by itself, with its attachments. */
export function declareForm({ extraData, forms }: DBForm): Declaration {
  if (extraData) return declareReturn(extraData);
  const [form, ...attachments] = forms;
  const { declare } = definitionOf(form?.typ ?? '');
  if (!declare) throw refuse('Tego formularza nie można wysłać jako e-Deklaracji');
  const { symbol } = catalogue.find(({ id }) => id === form.typ)!;
  return { symbol, ...declare(form, attachments) };
}

/** Positions whose numbers are not certain are left out. */
function declareReturn(dane: DaneKreatora): Declaration {
  const { podatnikDane, malzonekDane, CelZlozenia, Rok } = dane;
  const [form] = dane.arrAktywneDeklaracje as IncomeForm[];
  const { tax, purpose } = { ...HEAD, ...HEADS[form] };
  return {
    symbol: formOf(dane).symbol,
    schema: SCHEMAS[form]?.[Rok as TaxYear],
    tax: { '@kodPodatku': tax, '@rodzajZobowiazania': 'Z' },
    header: { 'tns:CelZlozenia': { '@poz': purpose, '#text': CelZlozenia }, 'tns:Rok': Rok },
    office: podatnikDane.KodUrzedu,
    taxpayer: podatnikDane,
    content: {
      'tns:Podmiot1': writeSubject(podatnikDane, 'Podatnik'),
      'tns:Podmiot2': dane.rozliczenieZMalzonkiem() ? writeSubject(malzonekDane, 'Małżonek') : undefined,
      'tns:PozycjeSzczegolowe': Object.fromEntries(listPositions(dane).map(([position, text]) => [`tns:P_${position}`, text])),
    },
    attachments: writeAttachments([...listForeign(dane), ...listHousing(dane)]),
  };
}

function writeSubject(person: DBPersonCompany, role: string): XMLTree {
  return { '@rola': role, ...writePerson(person), 'etd:AdresZamieszkania': writeAddress(person) };
}
