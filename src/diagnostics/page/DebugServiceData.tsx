/*
 * Moves a user's stored data in and out of the browser and handles the logs. A chosen JSON file
 * goes through DebugFile to readServiceData, which restores the storage and then reloads the
 * application; the way back is a download of the same storage. Logs can be shown, cleared, or
 * saved as a zip with one HTML page for each stored log. Both ways of importing are offered only
 * where DeviceUtil.isDesktopOnline() holds, the downloads everywhere.
 */
import { strToU8, zipSync } from 'fflate';
import { ActionCommands } from '#actions/ActionCommands';
import { AppService } from '#data/AppService';
import { LogUtil } from '#log/LogUtil';
import { AppRouter } from '#routing/AppRouter';
import { DeviceUtil } from '#settings/DeviceUtil';
import { Views } from '#settings/Views';
import { Dialogs } from '#ui/Dialogs';
import { ImportFilesMenuItem } from '#ui/ImportFilesMenuItem';
import { MessageStyle } from '#ui/MessageStyle';
import { LocalStorageProxy } from '#util/LocalStorageProxy';
import { DebugButtons } from './DebugButtons';
import { DebugFile } from './DebugFile';
import { DebugPanel } from './DebugPanel';
import { reloadAsIs } from './reloadAsIs';
import { restoreStorage } from './restoreStorage';

/** The data of a user who needs help, and what the application has written to its log. */
export function DebugServiceData() {
  return (
    <DebugPanel title="Obsługa">
      {DeviceUtil.isDesktopOnline() && (
        <>
          <DebugFile label="Wczytaj dane serwisowe (localStorage.json)" accept=".json" onFile={readServiceData} />
          <div className="import">
            <ImportFilesMenuItem label="Importuj dane z pliku XML (briskoXML/zelvoXML)" />
          </div>
        </>
      )}
      <DebugButtons
        actions={{
          'Pokaż logi aplikacji': () => AppRouter.routerPush(Views.LOGI),
          'Wyczyść logi': LogUtil.clearLogs,
          'Pobierz localstorage': () =>
            ActionCommands.downloadFile(AppService.downloadStorage(), 'localStorage.json', 'application/json'),
          'Zapisz logi na dysku': saveLogsToDisk,
        }}
      />
    </DebugPanel>
  );
}

async function readServiceData(file: File): Promise<void> {
  try {
    // Restoring comes before the reload, so that the application starts again on the new data. If
    // reading or restoring throws, the reload is skipped and the user gets the message instead.
    restoreStorage(await file.text());
    reloadAsIs();
  } catch (error) {
    const message = `Nie udało się wczytać danych serwisowych: ${(error as Error).message}`;
    Dialogs.showNotify(message, { style: MessageStyle.STYLE_ERROR });
  }
}

/** Each stored log as a page of its own, the one of this run among them. */
async function saveLogsToDisk(): Promise<void> {
  // Must come before the keys are listed: the log of this run has to be in the storage to be found
  // there.
  LogUtil.saveLogs();
  const keys = LocalStorageProxy.getKeys().filter((key) => key.startsWith('logs.'));
  // Turns each key into a pair of file name and bytes, the shape zipSync takes once the pairs
  // become an object. Only the first dot is replaced: logs.2024-01-05 10:30 becomes
  // logs_2024-01-05 10-30.html.
  const pages = keys.map((key) => [
    // Windows unpacks no file whose name holds a colon.
    `${key.replace('.', '_').replaceAll(':', '-')}.html`,
    strToU8(LogUtil.renderLogs2(LocalStorageProxy.getItem(key))),
  ]);
  await ActionCommands.downloadFile(zipSync(Object.fromEntries(pages)), 'logs.zip', 'application/zip');
}
