import { Dialogs } from '#ui/Dialogs';

/** Whether the user wants to leave the return that he is filling in. */
export function askToClose(): Promise<boolean> {
  return Dialogs.confirmLoss('Czy na pewno zamknąć kreator deklaracji?');
}
