import { fetchPart } from '#lib/late';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { Config } from '#settings/Config';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';

const FAILED = 'Nie udało się otworzyć strony płatności. Sprawdź połączenie z internetem i spróbuj ponownie.';

/** Opens the page on which the tax of a return is paid: its window by the press itself, as browsers allow no later one. */
export async function openPayment(dane: DaneKreatora): Promise<void> {
  const opened = Config.NATIVE_SHELL ? null : window.open('', `payment${Date.now()}`);
  if (opened) {
    // The page that comes there is not to reach back.
    opened.opener = null;
    opened.document.title = 'Płatność';
    opened.document.body.textContent = 'Trwa otwieranie strony płatności…';
  }
  try {
    const { payTaxOnline } = await fetchPart(() => import('./payTaxOnline'));
    payTaxOnline(dane, opened?.name);
  } catch (error) {
    console.warn('openPayment', error);
    opened?.close();
    void Dialogs.alert(FAILED, { style: MessageStyle.STYLE_WARNING });
  }
}
