import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { isSent } from '#model/isSent';
import { isChangedElsewhere, recallCopy } from '#model/leftCopies';
import { tellApart, tellBesideSent } from '#model/tellApart';
import { Dialogs } from '#ui/Dialogs';
import { FormSaveOperation } from './FormSaveOperation';
import { loadDocument } from './loadDocument';
import { findStoredSince, isOutdated } from './storedSince';

const CHANGED_ELSEWHERE =
  'Ten dokument jest zmieniany także w innym oknie. Możesz pracować dalej: jeżeli zapiszesz różne wersje, obie będą na liście.';

/**
 * A document as its user left it: a return with the changes that he has not saved. Where something else has been stored since,
 * they stand in the list as a document of their own.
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
    else await keepBeside(other, copy);
  }
}

/** A document as its user left it in the editor. Where something else has been stored since, saving it tells the two apart. */
export async function recallEdited(form: DBForm): Promise<DBForm> {
  return (await findEdited(form))?.copy ?? form;
}

/** A document to be looked at, or copied, as its user left it in the editor, unless something else has been stored since. */
export async function loadEdited(form: DBForm): Promise<DBForm> {
  const stored = await loadDocument(form);
  const edited = await findEdited(stored);
  return edited && !edited.other ? edited.copy : stored;
}

/** What somebody has typed in the editor and not saved, and what has been stored in its place since. */
async function findEdited(form: DBForm): Promise<{ copy: DBForm; other: DBForm | null } | null> {
  // A return is seen in its wizard before it goes, and what was filed stays as it was filed.
  const copy = form.isEditable() && !form.temp_isZelvoWizard && (await recallCopy(form.id));
  // That look also tells what is new in the copy.
  return copy ? { copy, other: await findStoredSince(copy) } : null;
}

async function keepBeside(stored: DBForm, copy: DBForm): Promise<void> {
  DBHelpers.makeOwnDocument(copy);
  try {
    await new FormSaveOperation(copy, { showMessage: false }).asyncExecute();
    (isSent(stored) ? tellBesideSent : tellApart)(copy.title);
  } catch (fault) {
    // The next start offers it.
    console.warn('loadAsLeft', fault);
  }
}
