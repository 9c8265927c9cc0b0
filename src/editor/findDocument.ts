import { ShowTempFormOperation } from '#core/ShowTempFormOperation';
import { DataService } from '#data/DataService';
import { mayReplace } from '#data/Origin';
import { FormSaveOperation } from '#documents/FormSaveOperation';
import { FaultVO } from '#lib/FaultVO';
import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';

const { DB_LOCAL, TABLE_FORMS } = DataService;

/**
 * The document of an id as the user left it: the copy of his unsaved changes, or the stored one. Where that has been stored anew
 * since, if only under another name, the changes are a document of their own, which the user is offered.
 */
export async function findDocument(id: string, profileId: string | null): Promise<DBForm> {
  await FormSaveOperation.settle(id);
  const copy = DBHelpers.readTempEditForm(id);
  const stored = await findStored(id, profileId, copy);
  if (!stored && !copy) throw new FaultVO(FaultVO.STATUS_NOT_FOUND, `Nie znaleziono formularza o id: ${id}`);
  if (!stored || (copy && isOf(copy, stored))) return copy!;
  if (copy && contentOf(copy) !== contentOf(stored)) {
    DBHelpers.makeOwnDocument(copy);
    new ShowTempFormOperation(copy.id).execute();
  } else {
    DBHelpers.clearTempEditForm(id);
  }
  return stored;
}

function contentOf({ forms }: DBForm): string {
  return JSON.stringify(forms.map((fields) => fields.serialize()));
}

function isOf(copy: DBForm, stored: DBForm): boolean {
  if (stored._origin) return mayReplace(copy, stored._origin);
  return copy.version === stored.version && copy.dataMod$title === stored.dataMod$title;
}

/** The document as this browser has it, else as the present store does. */
async function findStored(id: string, profileId: string | null, copy: DBForm | null): Promise<DBForm | null> {
  const local = await load(DB_LOCAL, id, null).catch(() => null);
  const wasNeverSaved = copy !== null && !copy.version;
  if (local || wasNeverSaved || DataService.currentServiceType === DB_LOCAL) return local;
  const profile = profileId ?? DataService.getCurrentProfileID();
  if (!profile) return null;
  return load(DataService.currentServiceType!, id, profile).catch(({ data }: FaultVO) => {
    if (data?.status !== FaultVO.STATUS_FORBIDDEN) return null;
    throw new FaultVO(FaultVO.STATUS_NOT_FOUND, `Użytkownik nie ma praw dostępu do formularza o id: ${id}`);
  });
}

function load(service: string, id: string, profileId: string | null): Promise<DBForm | null> {
  return DataService.getService(service)!.loadObjectById(TABLE_FORMS, id, { profileId });
}
