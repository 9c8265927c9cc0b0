import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { format } from '#util/format';

const APART =
  'Ta sama deklaracja została zmieniona także w innym oknie lub na innym urządzeniu. Twoja wersja jest na liście jako „${p0}”.';
const BESIDE_SENT =
  'Ta deklaracja została już wysłana do urzędu, bez Twoich zmian. Są w osobnym dokumencie „${p0}”: jeśli mają trafić do urzędu, wyślij go jako korektę.';

/** Tells the user under which title his version stands beside another one. */
export function tellApart(title: string): void {
  Dialogs.showNotify(format(APART, title), { style: MessageStyle.STYLE_WARNING, time: 0 });
}

/** The same where the other version has been sent: a second one is taken only as a correction. */
export function tellBesideSent(title: string): void {
  Dialogs.showNotify(format(BESIDE_SENT, title), { style: MessageStyle.STYLE_WARNING, time: 0 });
}
