import { fetchPart } from '#lib/late';
import { correctionNote } from '#pit/correctionNote';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { Config } from '#settings/Config';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { openWaiting, takeWaiting } from '#ui/waitingWindow';

const FAILED = 'Nie udało się otworzyć strony płatności. Sprawdź połączenie z internetem i spróbuj ponownie.';

/** Opens the page on which the tax of a return is paid. */
export async function openPayment(dane: DaneKreatora): Promise<void> {
  const note = correctionNote(dane);
  if (note && !(await Dialogs.confirm(note, { title: 'Zapłata po korekcie', ok: 'Zapłać online', no: 'Anuluj' }))) return;
  if (!Config.NATIVE_SHELL) openWaiting('Płatność', 'Trwa otwieranie strony płatności…');
  try {
    const { payTaxOnline } = await fetchPart(() => import('./payTaxOnline'));
    payTaxOnline(dane, takeWaiting());
  } catch (error) {
    console.warn('openPayment', error);
    // The window closes with it.
    void Dialogs.alert(FAILED, { style: MessageStyle.STYLE_WARNING });
  }
}
