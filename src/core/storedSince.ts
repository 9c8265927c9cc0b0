import { DataService } from '#data/DataService';
import { mayReplace } from '#data/Origin';
import type { DBForm } from '#model/DBForm';
import { reconcile } from '#model/reconcile';

/** What another window or device has stored in the place of that from which a copy comes. */
export async function findStoredSince(copy: DBForm): Promise<DBForm | null> {
  const options = { profileId: copy.profile_id };
  const stored = await DataService.currentService?.loadObjectById(DataService.TABLE_FORMS, copy.id, options).catch(() => null);
  if (!stored) return null;
  // A shared drive counts the savings.
  const isOf = stored._origin ? mayReplace(copy, stored._origin) : copy.version >= stored.version;
  return isOf ? null : stored;
}

/** Whether what is stored by now has all that a copy says. */
export function isOutdated(copy: DBForm, stored: DBForm | null): boolean {
  return stored !== null && reconcile(copy, stored) === 'theirs';
}
