import { findStoredSince, isOutdated } from '#core/storedSince';
import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { claimDocument, releaseDocument } from '#util/openDocuments';
import { FormSaveOperation } from './FormSaveOperation';
import { loadDocument } from './loadDocument';

/**
 * A document as its user left it: a return with the changes that he has not saved, unless they are open in another window. Where
 * something else has been stored since, they are a document of their own, which the next start offers.
 */
export async function loadAsLeft(form: DBForm): Promise<DBForm> {
  await FormSaveOperation.settle(form.id);
  const stored = await loadDocument(form);
  // The editor looks for changes itself.
  const copy = stored.temp_isZelvoWizard ? DBHelpers.readTempEditForm(stored.id) : null;
  if (!copy || !(await claimDocument(stored.id, false))) return stored;
  const other = await findStoredSince(copy);
  if (!other) return copy;
  if (isOutdated(copy, other)) DBHelpers.clearTempEditForm(copy.id);
  else DBHelpers.makeOwnDocument(copy);
  // It may only be looked at now, and other windows can remove it.
  releaseDocument(stored.id);
  return stored;
}
