import { DataService } from '#data/DataService';
import type { DBForm } from './DBForm';

/** The version in which a new document was stored for other devices, although its owner had not saved it yet. */
export const KEPT_VERSION = 'keptVersion';

const { TABLE_FORMS } = DataService;

/**
 * The user does not want what he has changed in a document. Where that very one stands in the list, the stored one takes its
 * place; one that he has never saved goes.
 */
export async function forgetChanges(form: DBForm): Promise<void> {
  const service = DataService.getItemService(form);
  if (!service?.dbFormularze.source.includes(form)) return;
  const kept = form.getTempParam(KEPT_VERSION);
  // The header does not tell the version.
  const options = { profileId: form.profile_id, headerOnly: !kept };
  const stored = await service.loadObjectById(TABLE_FORMS, form.id, options).catch(() => null);
  if (!stored) return;
  if (kept && stored.version === kept) {
    await service.deleteObject(TABLE_FORMS, form, { profileId: form.profile_id, permanent: true });
    service.dbFormularze.removeItemById(form.id);
  } else service.dbFormularze.addUpdateItem(stored);
}
