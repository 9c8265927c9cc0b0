import { ZelvoActions } from '#actions/ZelvoActions';
import { DataService } from '#data/DataService';
import type { DBForm } from '#model/DBForm';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { format } from '#util/format';
import type { KreatorController } from './KreatorController';
import { ZelvoControllerState } from './ZelvoControllerState';

const CHANGED =
  'Deklaracja „${p0}” została tymczasem zmieniona w innym oknie, na innym urządzeniu lub przez inną osobę. Sprawdź jej aktualne podsumowanie, a potem ją wyślij.';

/** Begins anew, at its summary, with the return as others have stored it since it was opened here. */
export function showNews(kreator: KreatorController, stored: DBForm): void {
  stored.settings.unfinishedStep = 'podsumowanie';
  const forms = DataService.getItemService(stored)?.dbFormularze;
  if (forms?.getItemById(stored.id)) forms.addUpdateItem(stored);
  kreator.dispose();
  ZelvoControllerState.kreator = null;
  ZelvoActions.startKreator(stored, false);
  void Dialogs.alert(format(CHANGED, stored.title), { title: T.information, ok: T.rozumiem });
}
