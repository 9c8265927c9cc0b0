import { type ChangeEvent, useRef } from 'react';
import type { ContentContext } from '#kreator/content/ContentContext';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Dialogs } from '#ui/Dialogs';
import { HelpIcon } from '#ui/HelpIcon';
import { Icon } from '#ui/Icon';
import { MessageStyle } from '#ui/MessageStyle';
import { readDebts } from './importCSV';

/** Adds the claims and debts of a file to those of the page's person, and tells what became of its rows. */
export function CSVDataParser({ page }: { page: ContentContext }) {
  const input = useRef<HTMLInputElement>(null);
  const importCSV = async ({ target }: ChangeEvent<HTMLInputElement>) => {
    const file = target.files?.[0];
    // The same file can be chosen again.
    target.value = '';
    if (!file) return;
    // The reader comes over the network when it is needed first, and a file can be gone by now.
    const read = await readDebts(file, page.dane).catch(() => null);
    if (!page.isOpen) return;
    if (!read) {
      void Dialogs.alert('Nie udało się wczytać pliku. Sprawdź połączenie z internetem i wybierz plik jeszcze raz.', {
        title: T.error,
        style: MessageStyle.STYLE_ERROR,
      });
      return;
    }
    const { entries, errors } = read;
    for (const entry of entries) page.sumy.dluznikWierzycielArr.addItem(entry);
    page.refresh();
    const report = (
      <>
        {entries.length > 0 && (
          <p>
            Pomyślnie zaimportowano {entries.length} z {entries.length + errors.length} wierszy.
          </p>
        )}
        {errors.length > 0 && <strong>Wystąpiły błędy:</strong>}
        {errors.map((error) => (
          <div key={error} className="import-error">
            {error}
          </div>
        ))}
        {!entries.length && !errors.length && 'Plik nie zawiera żadnych wierszy.'}
      </>
    );
    void Dialogs.alert(report, { title: T.attention });
  };
  return (
    <>
      <Button modifier="outline" onClick={() => input.current!.click()}>
        <Icon icon={Icons.ADD} size={18} />
        Import CSV
      </Button>
      <input ref={input} type="file" name="file" accept=".csv" hidden onChange={(event) => void importCSV(event)} />
      <HelpIcon label="Jak importować dane" url={T.linkImportCSV} />
    </>
  );
}
