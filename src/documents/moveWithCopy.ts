import type { MoveOptions } from '#data/BaseDataService';
import { DataService } from '#data/DataService';
import type { DBObject } from '#data/DBObject';
import { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { recallCopy } from '#model/leftCopies';
import { findStored } from './findStored';
import { findStoredSince } from './storedSince';

/** Renames a document, or moves it to another profile. What its user has typed there and not saved goes along. */
export async function moveWithCopy(item: DBObject, options: MoveOptions): Promise<void> {
  const { id } = item;
  const service = DataService.getItemService(item)!;
  const copy = item instanceof DBForm ? await recallCopy(id) : null;
  const goesAlong = copy && !(await findStoredSince(copy));
  await service.moveObject(DataService.TABLE_FORMS, item, options);
  const moved = goesAlong && (await findStored(item as DBForm, service.getKey()).catch(() => null));
  if (moved) takeAlong(copy, moved);
}

/** What was typed in a document goes on from where that is by now. */
export function takeAlong(copy: DBForm, { _origin, id, meta_header, profile_id, title, version }: DBForm): void {
  const { id: before } = copy;
  Object.assign(copy, { id, _origin, profile_id, version });
  if (meta_header.customTitle) {
    copy.title = title;
    copy.meta_header.customTitle = true;
  }
  DBHelpers.saveTempEditForm(copy);
  if (id !== before) DBHelpers.clearTempEditForm(before);
}
