import { IdentyfikatorPodatkowyTypes } from '#data/IdentyfikatorPodatkowyTypes';
import { XMLUtil } from '#data/XMLUtil';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { DataFormatter } from '#util/DataFormatter';
import { ObjectUtil } from '#util/ObjectUtil';
import { RecordTree } from '#util/RecordTree';
import type { XMLContent, XMLNode } from '#util/XMLReader';

/** A PIT-11 that an employer has handed over. */
export interface EmployersForm {
  /** The tax year. */
  year: string;
  /** "PIT-11 (29)". */
  form_symbol: string;
  title: string;
  /** The form as a form file. */
  xmlFileContent: string;
}

const PERSON = ['data', 'Profiles', 'item', 'PersonCompanyList', 'item'];
const INCOMES = 'przychodyPIT37_36_38_39Arr';
/** What the return knows better, or finds out from the PESEL. */
const LEFT = ['RodzajPodatnika', 'czyFirma', 'dataUrodzenia', 'id', 'przychodyRok'];

/** In forms of 2019, but for their older edition, these amounts stand under the names of others. */
const AMOUNTS_OF_2019 = {
  przychPrawaAutorArt22: 'kosztPrawaAutor',
  kosztPrawaAutor: 'zalPrawaAutor',
  zalPrawaAutor: 'przychPrawaAutorArt22',
  skladkiSpolDo26Roku: 'skladkiSpolZagr',
  skladkiSpolDo26RokuLimit: 'skladkiSpolDo26Roku',
  skladkiZdrowDo26Roku: 'skladkiZdrowZagr',
  skladkiZdrowDo26RokuLimit: 'skladkiZdrowDo26Roku',
  przychStosPracyIUmowyZlecenia: 'stosPracyPrzychody',
};

/** Adds a PIT-11 to the taxpayer's incomes, and takes over who he is; false when it cannot be read. */
export function takePit11(dane: DaneKreatora, { form_symbol, xmlFileContent, year }: EmployersForm): boolean {
  const person = descend(readLeniently(xmlFileContent), ...PERSON);
  const found = descend(person, INCOMES, 'item');
  if (!person || !found) return false;
  const income = new DanePrzychody();
  const is2019 = String(year) === '2019';
  const isOlder = is2019 && form_symbol === 'PIT-11 (24)';
  if (isOlder) income.staryPit = true;
  take(income, is2019 && !isOlder ? { ...found, ...amountsOf2019(found) } : found, ['id']);
  dane.przychodyPodatnik.addItem(income, false);

  const { podatnikDane } = dane;
  take(podatnikDane, person, LEFT);
  if (podatnikDane.PESEL) {
    podatnikDane.czyPESEL = IdentyfikatorPodatkowyTypes.PESEL;
    podatnikDane.dataUrodzenia = DataFormatter.dateFromPESEL(podatnikDane.PESEL);
  } else if (podatnikDane.NIP) {
    podatnikDane.czyPESEL = IdentyfikatorPodatkowyTypes.NIP;
  }
  return true;
}

function amountsOf2019(income: XMLNode): XMLNode {
  return Object.fromEntries(Object.entries(AMOUNTS_OF_2019).map(([name, from]) => [name, income[from]]));
}

function readLeniently(text: string): XMLNode | null {
  let tree: XMLNode | null = null;
  const keep = (read: XMLNode) => {
    tree = read;
  };
  // A quote may stand before the document.
  XMLUtil.deserializeXML(String(text).replace('"', ' '), keep, null, false);
  return tree;
}

/** The first element of that path, if it holds others. */
function descend(node: XMLNode | null, ...path: string[]): XMLNode | null {
  const found = path.reduce<any>((element, name) => [element?.[name]].flat()[0], node);
  return typeof found === 'object' ? found : null;
}

/** Fills a record with what an element says; a value that names no type is of the kind that the record has there. */
function take(record: any, element: XMLNode, left: string[]): void {
  for (const [name, content] of Object.entries<XMLContent | undefined>(element)) {
    const text = typeof content === 'string' ? content : content?._;
    if (!text || name.startsWith('_') || left.includes(name) || !RecordTree.isDataMember(record, name)) continue;
    const type = typeof content === 'object' && content.$?.type;
    const value = ObjectUtil.parseSimpleType(text, type || kindOf(record, name));
    if (!Number.isNaN(value)) record[name] = value;
  }
}

/** What a record gets only with the page of its income is an amount. */
function kindOf(record: any, name: string): string {
  const kind = name in record ? typeof record[name] : 'number';
  return { number: 'Number', boolean: 'Boolean' }[kind as string] ?? 'String';
}
