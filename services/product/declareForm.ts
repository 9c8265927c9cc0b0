import type { DBPersonCompany } from '#data/DBPersonCompany';
import type { DBForm } from '#model/DBForm';
import type { DaneKreatora } from '#pit/DaneKreatora';
import type { XMLTree } from '#util/XMLWriter';
import { catalogue } from '../secure/catalogue';
import { definitionOf } from './definitions/definitionOf';
import { fillForm, formOf } from './forms';
import { refuse } from './readReturn';
import type { Declaration } from './writeDeclaration';
import { writeAddress, writePerson } from './writePerson';

/** The position in which the yearly returns ask for the purpose. */
const PURPOSE = 'P_10';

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
  return {
    symbol: formOf(dane).symbol,
    tax: { '@kodPodatku': 'PIT', '@rodzajZobowiazania': 'Z' },
    header: { 'tns:CelZlozenia': { '@poz': PURPOSE, '#text': CelZlozenia }, 'tns:Rok': Rok },
    office: podatnikDane.KodUrzedu,
    taxpayer: podatnikDane,
    content: {
      'tns:Podmiot1': writeSubject(podatnikDane, 'Podatnik'),
      'tns:Podmiot2': dane.rozliczenieZMalzonkiem() ? writeSubject(malzonekDane, 'Małżonek') : undefined,
      'tns:PozycjeSzczegolowe': writePositions(dane),
    },
  };
}

function writeSubject(person: DBPersonCompany, role: string): XMLTree {
  return { '@rola': role, ...writePerson(person), 'etd:AdresZamieszkania': writeAddress(person) };
}

function writePositions(dane: DaneKreatora): XMLTree {
  const lines = fillForm(dane).flatMap((section) => section.lines);
  const positions = lines.flatMap(({ position, amount, whole }): [number, string][] =>
    position ? [[position, amount.toFixed(whole ? 0 : 2)]] : [],
  );
  positions.sort(([a], [b]) => a - b);
  return Object.fromEntries(positions.map(([position, amount]) => [`tns:P_${position}`, amount]));
}
