import { FormActions } from '#actions/FormActions';
import { ZelvoActions } from '#actions/ZelvoActions';
import type { DBForm } from '#model/DBForm';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { format } from '#util/format';

const CHANGED =
  'Deklaracja „${p0}” została tymczasem zmieniona w innym oknie, na innym urządzeniu lub przez inną osobę. Sprawdź jej aktualne podsumowanie, a potem ją wyślij.';

/** Opens the return anew, at its summary, as others have stored it since. What somebody has entered here keeps its copy. */
export async function showNews(stored: DBForm): Promise<void> {
  ZelvoActions.closeKreator(false);
  FormActions.returnToList(stored);
  await Dialogs.alert(format(CHANGED, stored.title), { title: T.information, ok: T.rozumiem });
  stored.settings.unfinishedStep = 'podsumowanie';
  FormActions.edit(stored);
}
