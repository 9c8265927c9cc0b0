import { Dialogs } from '#ui/Dialogs';

/** The gateway has taken a declaration in: what comes next. */
export function tellStarted(): void {
  Dialogs.showNotify(
    'Rozpoczęliśmy wysyłkę deklaracji do systemu Ministerstwa Finansów. W ciągu kilku minut (do maksymalnie kilku godzin) dostaniesz powiadomienie, gdy z serwera Ministerstwa Finansów zostanie odebrane UPO lub informacja o błędzie e-wysyłki. Możesz wysyłać następne dane.',
  );
}
