import { Dialogs } from '#ui/Dialogs';

/** A finger that slips takes nobody's children away. */
export function confirmUntick(): Promise<boolean> {
  return Dialogs.confirmLoss('Wszystko, co wpisano po zaznaczeniu tej pozycji, zostanie usunięte. Czy na pewno ją odznaczyć?');
}
