import { DataService } from '#data/DataService';
import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { declareTheSame } from '#model/reconcile';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { format } from '#util/format';
import { MD5Util } from '#util/MD5Util';
import { UIDUtil } from '#util/UIDUtil';
import { findStored } from './sendOnce';

const CORRECTION =
  'Gdy deklaracja „${p0}” była wysyłana, ktoś zapisał w niej zmiany. Do urzędu trafiła bez nich. Zmieniona wersja jest na liście jako „${p1}”: sprawdź ją i w razie potrzeby wyślij jako korektę.';

/**
 * Lets a filed form take the place of what was stored since: the receipt belongs to what was filed. Other figures become a
 * document of their own, which is the answer.
 */
export async function makeWay(stored: DBForm, filed: DBForm, refId: string): Promise<DBForm | null> {
  const isSame = stored.version === filed.version || declareTheSame(stored, filed);
  filed.version = stored.version;
  return isSame ? null : keepAsCorrection(stored, filed, refId);
}

async function keepAsCorrection(stored: DBForm, filed: DBForm, refId: string): Promise<DBForm> {
  const service = DataService.getItemService(filed)!;
  const { profile_id } = stored;
  const correction = DBHelpers.duplicateDBForm(stored);
  // Whoever tries again after a failure finds it.
  Object.assign(correction, { id: MD5Util.getMD5(stored.id + refId), profile_id, _serviceType: service.getKey() });
  const { zelvoReturn } = correction;
  if (zelvoReturn) Object.assign(zelvoReturn, { id: UIDUtil.createUID2(), CelZlozenia: 2, correctedId: filed.zelvoReturn?.id });
  if (await findStored(correction, service.getKey())) return correction;
  await service.addUpdateObject(DataService.TABLE_FORMS, correction, { profileId: profile_id, setDate: false });
  if (profile_id === service.currentProfile?.id) service.dbFormularze.addUpdateItem(correction);
  return correction;
}

export function tellOfCorrection(filed: DBForm, correction: DBForm): void {
  Dialogs.showNotify(format(CORRECTION, filed.title, correction.title), { style: MessageStyle.STYLE_WARNING, time: 0 });
}
