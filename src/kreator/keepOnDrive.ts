import { workedUnder } from '#data/workedUnder';
import type { DBForm } from '#model/DBForm';
import { isChanged } from '#model/isChanged';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { ports } from './ports';

/**
 * Whoever is logged in to the drive and puts his phone away finds on his computer the return that he has begun. Until he
 * saves it himself it counts as unsaved, and goes when he gives it up.
 */
export async function keepOnDrive(form: DBForm | null): Promise<void> {
  const isBegun = form && (!form.version || form._isKept) && form.extraData?.podatnikDane.nazwisko && isChanged(form);
  // What somebody had begun before another window has logged in he saves himself, if he wants it there.
  const isOwn = isBegun && workedUnder(form.id) === KavelDriveStatus.account;
  if (!isOwn || !KavelDriveStatus.isAuthenticated) return;
  try {
    await ports.saveForm(form, { showMessage: false, mayPart: false, isKept: true });
  } catch (fault) {
    console.warn('keepOnDrive', fault);
    // Another device has gone on with it.
    form._isKept = false;
  }
}
