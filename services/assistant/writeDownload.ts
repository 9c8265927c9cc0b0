import { XMLWriter } from '#util/XMLWriter';
import { VISITORS } from '../epit/PreparedPerson';

/** What the assistant brings from the state's portal: arguments name both persons, six each; who names nobody logs in himself. */
export function writeDownload(args: string[]): string {
  const persons = VISITORS.map((visitor, index) => {
    const [method, id, birthDate, lastIncome, thisIncome] = args.slice(index * 6);
    const person = id ? { id, birthDate, lastIncome: Number(lastIncome) } : visitor;
    return {
      metoda: Number(method),
      identyfikator: person.id,
      dataUrodzenia: person.birthDate,
      przychodPoprzedni: person.lastIncome,
      przychod: Number(thisIncome),
    };
  });
  return XMLWriter.print({ root: 'epit', tree: { osoba: persons } }, false);
}
