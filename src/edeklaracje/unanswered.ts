import { deployment } from '#settings/deployment';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { OpenDeliveries, type OpenDelivery } from './OpenDeliveries';

const { STYLE_WARNING } = MessageStyle;
const HEADER = 'Wysyłka bez odpowiedzi';
const WHERE_TO_LOOK = `Sprawdzisz to w e-Urzędzie Skarbowym (${deployment.government.portalName}), na liście złożonych dokumentów.`;

/** The documents whose message is on the screen. */
const shown = new Set<string>();

/**
 * The connection broke off before the answer: the declaration may have been filed or not. Only who has closed the message
 * knows it: a page that is being left breaks the connection off itself, and shows nothing any more.
 */
export async function tellThatUnanswered({ date, formId }: OpenDelivery, title: string): Promise<void> {
  if (shown.has(formId)) return;
  shown.add(formId);
  const message = `Nie dostaliśmy odpowiedzi na wysłanie deklaracji ${title}. Deklaracja mogła już zostać złożona. ${WHERE_TO_LOOK} Jeśli jej tam nie ma, wyślij ją ponownie.`;
  await Dialogs.alert(message, { title: HEADER, ok: T.rozumiem, style: STYLE_WARNING });
  shown.delete(formId);
  const delivery = OpenDeliveries.find({ id: formId });
  if (delivery?.date === date) OpenDeliveries.keep({ ...delivery, isTold: true });
}

/** Whether to send a declaration again that may have been filed the last time. */
export function askToRepeat(): Promise<boolean | null> {
  const message = `Na poprzednią wysyłkę tej deklaracji nie dostaliśmy odpowiedzi, więc mogła już zostać złożona. ${WHERE_TO_LOOK} Czy wysłać ją jeszcze raz?`;
  return Dialogs.confirm(message, { title: HEADER, ok: 'Wyślij jeszcze raz', no: T.cancel, style: STYLE_WARNING });
}
