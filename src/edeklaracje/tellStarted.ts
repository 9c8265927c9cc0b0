import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { NotifyEvent } from '#ui/NotifyEvent';

const STARTED =
  'Rozpoczęliśmy wysyłkę deklaracji do systemu Ministerstwa Finansów. W ciągu kilku minut (do maksymalnie kilku godzin) dostaniesz powiadomienie, gdy z serwera Ministerstwa Finansów zostanie odebrane UPO lub informacja o błędzie e-wysyłki. Możesz wysyłać następne dane.';
let notice: NotifyEvent | null = null;

/** The gateway has taken a declaration in: what comes next. */
export function tellStarted(): void {
  endStarted();
  notice = new NotifyEvent(STARTED, MessageStyle.STYLE_INFO, 10_000);
  Dialogs.showNotify2(notice);
}

/** What it promised is there, and would open beneath it. */
export function endStarted(): void {
  if (notice) Dialogs.closeNotify(notice);
  notice = null;
}
