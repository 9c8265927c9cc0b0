import { FaultVO } from '#lib/FaultVO';
import { HttpStatuses } from '#settings/HttpStatuses';
import { T } from '#texts/T';
import { format } from '#util/format';

/** Why an item could not be saved or read, in words that tell the user what to do. */
export const storeFaults = {
  /** The browser did not take an item of the table. */
  refused(table: string, error: unknown): FaultVO {
    const isBlocked = error instanceof DOMException && error.name === 'SecurityError';
    const advice = isBlocked
      ? 'Przeglądarka nie pozwala tej stronie przechowywać danych. Zezwól w jej ustawieniach na pliki cookie i dane witryny, a potem zapisz ponownie.'
      : error instanceof DOMException
        ? 'Prawdopodobnie pamięć przeglądarki jest pełna. Nie zamykaj tej strony: usuń niepotrzebne deklaracje w drugim oknie i zapisz ponownie.'
        : 'Nie zamykaj dokumentu i zgłoś problem serwisowi.';
    const message = `Nie udało się zapisać ${table === 'forms' ? 'deklaracji' : 'danych'}. ${advice}`;
    return new FaultVO(FaultVO.STATUS_INTERNAL_CLIENT_ERROR, message, error);
  },

  /** A newer copy of the item is stored. */
  conflict(): FaultVO {
    return new FaultVO(HttpStatuses.CONFLICT, T.formSavedConflictVersion, null, false);
  },

  missing(title: string): FaultVO {
    const text = 'Nie znaleziono dokumentu „${p0}”. Mógł zostać usunięty w innym oknie przeglądarki.';
    return new FaultVO(FaultVO.STATUS_NOT_FOUND, title ? format(text, title) : '');
  },

  /** An entry that cannot be read, with its title when that is known. */
  damaged(title = ''): FaultVO {
    const what = title
      ? format('Dokument „${p0}” jest uszkodzony i nie można go otworzyć.', title)
      : 'Jednego z dokumentów zapisanych w tej przeglądarce nie można odczytać, ponieważ jest uszkodzony.';
    const advice =
      'Jeżeli masz jego kopię w pliku, wczytaj ją. Uszkodzone dane pozostają na urządzeniu i możesz je wysłać do serwisu ze zgłoszeniem problemu.';
    return new FaultVO(FaultVO.STATUS_NOT_FOUND, `${what} ${advice}`);
  },

  damagedProfile(): FaultVO {
    const text =
      'Dane profilu podatnika były uszkodzone i zostały odtworzone. Sprawdź, czy na liście są wszystkie Twoje deklaracje.';
    return new FaultVO(FaultVO.STATUS_NOT_FOUND, text);
  },
};
