import { CommonCollections } from '#data/CommonCollections';
import type { DBPersonCompany } from '#data/DBPersonCompany';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { Dialogs } from '#ui/Dialogs';

const PERSONS = ['podatnik', 'malzonek'] as const;
type Labels = Partial<Record<keyof DBPersonCompany, string>>;

const NAMES: Labels = { pierwszeImie: 'imię', nazwisko: 'nazwisko' };
const ADDRESS: Labels = {
  Ulica: 'ulica',
  NrDomu: 'nr domu',
  NrLokalu: 'nr lokalu',
  KodPocztowy: 'kod pocztowy',
  Miejscowosc: 'miejscowość',
  KodUrzedu: 'urząd skarbowy',
};
/** What belongs to an address, and is written in more than one way. */
const REGION = ['Poczta', 'Gmina', 'Powiat', 'Wojewodztwo', 'KodKraju'];
/** What proves who he is comes with the prepared return. */
const IDENTITY = ['NIP', 'PESEL'];

/**
 * Compares what was typed of the persons with what a prepared return says of them: what only one of both knows is taken from
 * there, and of the rest the user says which is right. Gives what is to stand in the return afterwards.
 */
export async function compareTyped(dane: DaneKreatora, prepared: DaneKreatora): Promise<() => void> {
  const kept = PERSONS.map((person) => keptOf(dane.daneOsoby(person), prepared.daneOsoby(person)));
  const different = kept.flatMap(({ differences }) => differences);
  const isTyped = !different.length || (await ask(different)) !== false;
  return () => {
    for (const [index, { differing, missing }] of kept.entries()) {
      Object.assign(dane.daneOsoby(PERSONS[index]), missing, isTyped && differing);
    }
  };
}

interface Difference {
  label: string;
  typed: string;
  prepared: string;
}

function keptOf(typed: DBPersonCompany, prepared: DBPersonCompany) {
  const own = (names: string[]) => Object.fromEntries(names.map((name) => [name, textOf(typed, name)]));
  const has = (person: DBPersonCompany) => (name: string) => textOf(person, name) !== '';
  const blocks = [
    { labels: NAMES, names: Object.keys(NAMES) },
    { labels: ADDRESS, names: [...Object.keys(ADDRESS), ...REGION] },
  ];
  const compared = blocks.filter(({ labels }) => Object.keys(labels).some(has(prepared)));
  const differencesOf = (labels: Labels): Difference[] =>
    Object.entries(labels)
      .filter(([name]) => has(typed)(name) && fold(textOf(typed, name)) !== fold(textOf(prepared, name)))
      .map(([name, label]) => ({ label, typed: shownOf(typed, name), prepared: shownOf(prepared, name) || 'brak' }));
  const differing = compared.filter(({ labels }) => differencesOf(labels).length);
  // Nobody but the user knows his account and his telephone.
  const skipped = [...IDENTITY, ...compared.flatMap(({ names }) => names)];
  const missing = Object.entries(typed).filter(
    ([name, value]) =>
      !name.startsWith('_') && typeof value !== 'object' && !skipped.includes(name) && value && !(prepared as any)[name],
  );
  return {
    differences: differing.flatMap(({ labels }) => differencesOf(labels)),
    differing: own(differing.flatMap(({ names }) => names)),
    missing: Object.fromEntries(missing),
  };
}

const textOf = (person: DBPersonCompany, name: string): string => String((person as any)[name] ?? '').trim();
/** Nobody knows his tax office by its code. */
function shownOf(person: DBPersonCompany, name: string): string {
  const text = textOf(person, name);
  return (name === 'KodUrzedu' && CommonCollections.instance.defUrzedySkarbowe.getItemById(text)?.title) || text;
}
const fold = (text: string) => text.toLocaleLowerCase('pl');

function ask(differences: Difference[]): Promise<boolean | null> {
  const message = (
    <>
      <p>Twój e-PIT podaje inne dane niż te, które są już w zeznaniu:</p>
      <ul>
        {differences.map(({ label, prepared, typed }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the list stays as it is
          <li key={index}>
            {label}: <b>{typed}</b>, w Twój e-PIT <b>{prepared}</b>
          </li>
        ))}
      </ul>
      <p>Które z nich są aktualne?</p>
    </>
  );
  return Dialogs.confirm(message, { title: 'Dane osobowe i adres', ok: 'Wpisane w zeznaniu', no: 'Te z Twój e-PIT' });
}
