import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { isChangedElsewhere, recallCopy } from '#model/leftCopies';
import { Dialogs } from '#ui/Dialogs';
import { FormSaveOperation } from './FormSaveOperation';
import { loadDocument } from './loadDocument';
import { findStoredSince, isOutdated } from './storedSince';

const CHANGED_ELSEWHERE =
  'Ten dokument jest zmieniany także w innym oknie. Możesz pracować dalej: jeżeli zapiszesz różne wersje, obie będą na liście.';

/**
 * A document as its user left it: a return with the changes that he has not saved. Where something else has been stored since,
 * they are a document of their own, which the next start offers.
 */
export async function loadAsLeft(form: DBForm): Promise<DBForm> {
  await FormSaveOperation.settle(form.id);
  const stored = await loadDocument(form);
  if (await isChangedElsewhere(stored.id)) Dialogs.showNotify(CHANGED_ELSEWHERE);
  // The editor looks for changes itself.
  if (!stored.temp_isZelvoWizard) return stored;
  for (;;) {
    const copy = await recallCopy(stored.id);
    const other = copy && (await findStoredSince(copy));
    if (!other) return copy ?? stored;
    if (isOutdated(copy, other)) DBHelpers.clearTempEditForm(copy.id);
    else DBHelpers.makeOwnDocument(copy);
  }
}
