import type { DBForm } from '#model/DBForm';
import { KEPT_VERSION } from '#model/forgetChanges';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { ports } from './ports';

/**
 * Whoever is logged in to the drive and puts his phone away finds on his computer the return that he has begun. Until he
 * saves it himself it counts as unsaved, and goes when he gives it up.
 */
export async function keepOnDrive(form: DBForm | null): Promise<void> {
  const kept = form?.getTempParam(KEPT_VERSION) ?? 0;
  const isBegun = form?.unsaved && form.version === kept && form.extraData?.podatnikDane.nazwisko;
  if (!isBegun || !KavelDriveStatus.isAuthenticated) return;
  try {
    await ports.saveForm(form, { showMessage: false, mayPart: false });
    // He has come back and saved it himself.
    if (form.version > kept + 1) return;
    form.addTempParam(KEPT_VERSION, form.version);
    form.unsaved = true;
  } catch (fault) {
    console.warn('keepOnDrive', fault);
    // Another device has gone on with it.
    form.addTempParam(KEPT_VERSION, null);
  }
}
