import type { DaneKreatora } from '#pit/DaneKreatora';
import { Settlement } from '../../tax/Settlement';
import type { Section } from '../writePDF';
import { listRelatedParties, listResearch } from './attachments';
import { listDeclared } from './declared';
import { listChildren, listClaims, listContributions, listDisabled, listDonations, listSources } from './lists';
import { listMonths } from './months';
import type { Asked, Entered } from './rows';
import { listStatements } from './statements';

const LISTS: readonly ((asked: Asked) => Section[])[] = [
  ...[listSources, listContributions, listChildren, listDonations, listDisabled, listClaims].map((list) => (asked: Asked) => [
    toSection(list(asked)),
  ]),
  ...[listDeclared, listResearch, listRelatedParties].map((list) => (asked: Asked) => list(asked).map(toSection)),
  (asked) => [
    listMonths(asked),
    { title: `Oświadczenia${asked.whose}`, rows: listStatements(asked).map((label) => ({ label, cells: [] })) },
  ],
];

/** What a return holds beside the computation: names, statements and what is only declared. */
export function printEntered(dane: DaneKreatora): Section[] {
  const persons = new Settlement(dane).persons.map(
    (person): Asked => ({ ...person, dane, prefix: person.who === 'podatnik' ? '' : 'malzonek_' }),
  );
  return LISTS.flatMap((list) => persons.flatMap(list));
}

function toSection({ title, rows }: Entered): Section {
  const filled = rows.filter(([, value]) => value && value !== '0');
  return { title, rows: filled.map(([label, value]) => ({ label, cells: [{ value: String(value) }] })), ofTexts: true };
}
