import { XMLWriter } from '#util/XMLWriter';
import { VISITOR } from '../epit/PreparedPerson';

/** What the assistant brings from the state's portal: arguments name both persons, six each; who names nobody logs in himself. */
export function writeDownload(args: string[]): string {
  const persons = [args.slice(0, 6), args.slice(6, 12)].map(([method, id, birthDate, lastIncome, thisIncome]) => {
    const isVisitor = Number(method) === VISITOR.method;
    return {
      metoda: Number(method),
      identyfikator: isVisitor ? VISITOR.id : id,
      dataUrodzenia: isVisitor ? VISITOR.birthDate : birthDate,
      przychodPoprzedni: isVisitor ? VISITOR.lastIncome : Number(lastIncome),
      przychod: Number(thisIncome),
    };
  });
  return XMLWriter.print({ root: 'epit', tree: { osoba: persons } }, false);
}
