import { DataService } from '#data/DataService';
import type { DBForm } from './DBForm';

const { TABLE_FORMS } = DataService;

/**
 * The user does not want what he has changed in a document. Where that very one stands in the list, the stored one takes its
 * place; one that he has never saved goes, as long as nobody has gone on with it.
 */
export async function forgetChanges(form: DBForm): Promise<void> {
  const { _isKept, _origin, profile_id: profileId, version } = form;
  const service = DataService.getItemService(form);
  const isListed = service?.dbFormularze.source.includes(form);
  if (!service || (!isListed && !_isKept)) return;
  // The header tells neither version nor origin.
  const stored = await service.loadObjectById(TABLE_FORMS, form.id, { profileId, headerOnly: !_isKept }).catch(() => null);
  if (!stored) return;
  if (_isKept && stored.version === version && _origin?.equals(stored._origin)) {
    await service.deleteObject(TABLE_FORMS, form, { profileId, permanent: true });
    service.dbFormularze.removeItemById(form.id);
  } else if (isListed) service.dbFormularze.addUpdateItem(stored);
}
