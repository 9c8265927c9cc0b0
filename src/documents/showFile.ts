import { Config } from '#settings/Config';
import { closeWaiting, openWaiting } from '#ui/waitingWindow';

/** Browsers save what they cannot show, and leave the window as it is. */
const TEXT = 'Plik otworzy się tutaj albo zostanie pobrany, jeśli przeglądarka go nie pokazuje.';

/** Opens a file whose address the drive has yet to tell, in the window that comes with the press. */
export async function showFile(open: () => Promise<unknown>): Promise<void> {
  if (!Config.NATIVE_SHELL) openWaiting('Podgląd pliku', TEXT);
  try {
    await open();
  } finally {
    closeWaiting();
  }
}
