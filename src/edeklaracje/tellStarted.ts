import { Dialogs } from '#ui/Dialogs';

/** The gateway has taken a declaration in: what comes next. */
export function tellStarted(): void {
  Dialogs.showNotify('Rozpoczęliśmy wysyłkę. Gdy urząd potwierdzi odbiór deklaracji, dostaniesz powiadomienie.');
}
