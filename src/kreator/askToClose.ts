import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';

/** Whether the user wants to leave the return that he is filling in. "Tak" stands second, and whoever closes the question stays. */
export async function askToClose(): Promise<boolean> {
  return (await Dialogs.confirm('Czy na pewno zamknąć kreator deklaracji?', { ok: T.no, no: T.yes })) === false;
}
