import { type ChangeEvent, useRef } from 'react';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { DaneWierzycielDluznik } from '#pit/DaneWierzycielDluznik';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Dialogs } from '#ui/Dialogs';
import { HelpIcon } from '#ui/HelpIcon';
import { Icon } from '#ui/Icon';
import { MessageStyle } from '#ui/MessageStyle';
import { type ImportSection, showImportReport } from '#ui/showImportReport';
import { readDebts } from './importCSV';

/** Adds the claims and debts of a file to those of the page's person, and tells what became of its rows. */
export function CSVDataParser({ page }: { page: ContentContext }) {
  const input = useRef<HTMLInputElement>(null);
  const importCSV = async ({ target }: ChangeEvent<HTMLInputElement>) => {
    const file = target.files?.[0];
    // The same file can be chosen again.
    target.value = '';
    if (!file) return;
    const list = page.sumy.dluznikWierzycielArr;
    // The reader comes over the network when it is needed first, and a file can be gone by now.
    const read = await readDebts(file, page.dane, list.source as DaneWierzycielDluznik[]).catch(() => null);
    if (!page.isOpen) return;
    if (!read) {
      void Dialogs.alert('Nie udało się wczytać pliku. Sprawdź połączenie z internetem i wybierz plik jeszcze raz.', {
        title: T.error,
        style: MessageStyle.STYLE_ERROR,
      });
      return;
    }
    const { entries, errors, known } = read;
    for (const entry of entries) list.addItem(entry);
    page.refresh();
    const taken = `Pomyślnie zaimportowano ${entries.length} z ${entries.length + errors.length + known} wierszy.`;
    const sections: ImportSection[] = [
      { lines: entries.length ? [taken] : [] },
      { heading: 'Wystąpiły błędy:', kind: 'error', lines: errors },
      { lines: known ? [`Wiersze, które już są na liście: ${known}`] : [] },
    ];
    void showImportReport(sections, 'Plik nie zawiera żadnych wierszy.', T.attention);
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
