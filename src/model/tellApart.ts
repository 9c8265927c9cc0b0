import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { format } from '#util/format';

const APART =
  'Ta sama deklaracja została zmieniona także w innym oknie lub na innym urządzeniu. Twoja wersja jest na liście jako „${p0}”.';

/** Tells the user under which title his version stands beside another one. */
export function tellApart(title: string): void {
  Dialogs.showNotify(format(APART, title), { style: MessageStyle.STYLE_WARNING, time: 0 });
}
