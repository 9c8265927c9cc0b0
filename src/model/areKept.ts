import { DataService } from '#data/DataService';
import { keyOf, outlastsPage } from '#data/itemStorage';
import type { DBForm } from './DBForm';

/** Whether the browser keeps documents that the drive lacks: it may have had no room for them. */
export function areKept(forms: readonly DBForm[]): boolean {
  return forms.every(({ id, profile_id }) => outlastsPage(keyOf(DataService.TABLE_FORMS, id, profile_id)));
}
