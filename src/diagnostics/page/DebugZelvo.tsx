/*
 * Brings together the state of the drive, the filling of the browser's storage, tools for drive
 * files, the address of the cloud server, and the dialogs that ask for ratings or support. Much of
 * what it shows lives outside React, in DriveManager, the storage and Config, and is read anew on
 * each render. Handlers that change the storage size or the experiment therefore ask for a redraw
 * themselves. A new server address is only stored, and the user is told to restart.
 */
import { useReducer, useState } from 'react';
import { DriveManager } from '#data/DriveManager';
import { LocalDataService } from '#data/LocalDataService';
import { BriskoActions } from '#documents/BriskoActions';
import { CloudRegisterLoginDialog2 } from '#drive/CloudRegisterLoginDialog2';
import { DriveUnlockAccountOperation } from '#drive/requests/DriveUnlockAccountOperation';
import { BriskoRatingService } from '#offers/BriskoRatingService';
import { OppExperiment } from '#pit/OppExperiment';
import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { KavelDriveManagerConfig } from '#settings/KavelDriveManagerConfig';
import { SettingsModel } from '#settings/SettingsModel';
import { Input } from '#ui/Input';
import { PopupManager } from '#ui/PopupManager';
import { DebugButtons } from './DebugButtons';
import { DebugFile } from './DebugFile';
import { DebugPanel } from './DebugPanel';
import { DebugUtils } from './DebugUtils';
import { DebugValues } from './DebugValues';
import { driveFileTools } from './driveFileTools';

/** The drive, the storage of this browser, and what is offered to people along the way. */
export function DebugZelvo() {
  // The configured address is only the starting value. Typing changes this copy alone, and nothing
  // is stored until a button calls keepServer.
  const [cloudServer, setCloudServer] = useState(KavelDriveManagerConfig.BASE_URL);
  // A counter whose value nobody reads: raising it makes React render again, which is needed
  // because neither the storage nor Config tells React of a change.
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const drive = DriveManager.i!;
  // A snapshot taken while rendering. The component does not subscribe to the drive, so a change
  // there shows at the next render. The drive has to exist before this panel is rendered.
  const { initialized, isAuthenticated, isSynchronizing, isWorkingHard, needsRefresh } = drive;
  // Zero means remove. Otherwise the old filler is replaced, and the total ends one kilobyte above
  // the size: with 20 KB in use, 5120 leads to 5120 - 20 + 1 = 5101 KB of filler and 5121 in all.
  // If more than the size is in use already, no filler is written.
  const fill = (size: number) => {
    if (size) DebugUtils.fillTestLocalStorage(size);
    else DebugUtils.removeTestLocalStorage();
    // Comes after the change, so that the size shown above the buttons is measured again.
    redraw();
  };
  // Changes the value in Config only and stores no setting here. An empty code is shown as
  // losowany, since the line below falls back to that word.
  const setOppExp = (code: string) => {
    Config.OPP_EXPERIMENT = code;
    redraw();
  };
  return (
    <DebugPanel title="Zelvo itp:">
      {!isAuthenticated && (
        <DebugButtons
          actions={{
            Zaloguj: () => drive.login('debug'),
            Zarejestruj: () => drive.register('debug'),
            'Resetuj hasło': () => drive.resetPassword(),
          }}
        />
      )}
      <DebugValues
        values={{
          'isWorkingHard:': isWorkingHard,
          'isSynchronizing:': isSynchronizing,
          'initialized:': initialized,
          'needsRefresh:': needsRefresh,
          'localStorage size:': LocalDataService.localStorageSize(),
        }}
      />
      <DebugButtons
        actions={{
          'Zapełnij testowo localStorage > 5120': () => fill(5120),
          'Zapełnij testowo localStorage > 10000': () => fill(10_224),
          'Usuń testowe localStorage': () => fill(0),
        }}
      />

      <h3>Pliki dysku</h3>
      {Object.entries(driveFileTools).map(([label, run]) => (
        <DebugFile key={label} label={label} onFile={run} />
      ))}
      <DebugButtons actions={{ 'Odblokuj konto': () => new DriveUnlockAccountOperation().asyncExecute() }} />
      <div className="row">
        <b id="debug-drive">Serwer chmury:</b>
        <Input aria-labelledby="debug-drive" value={cloudServer} onChange={({ target }) => setCloudServer(target.value)} />
        <DebugButtons
          actions={{
            'zapisz nowy adres': () => keepServer(cloudServer),
            'przywróć domyślny': () => keepServer(''),
          }}
        />
      </div>

      <h3>Dodatek</h3>
      <DebugButtons
        actions={{
          'Oceń aplikację dialog': () => BriskoRatingService.promptForRating(true, Math.random() > 0.5 ? 'fb' : 'google'),
          'ZAREJESTRUJ SIĘ DO TEJ CHMURY CZŁOWIEKU': () => BriskoActions.showCloudRegisterLoginDialog(),
          'ZAREJESTRUJ SIĘ DO TEJ CHMURY CZŁOWIEKU2': () => PopupManager.instance?.addOverlay(<CloudRegisterLoginDialog2 />),
          'Wyczyść licznik ocen/reklam': clearRatingCounter,
          'Wysyłka dialog lotwen/faktury': () => BriskoRatingService.showBusinessAdvert(true),
          'Wysyłka dialog patronite': () =>
            BriskoRatingService.showPatroniteAdvert({ opp: deployment.organisations.association.krs }, true),
        }}
      />

      <DebugValues values={{ 'EKSPERYMENT OPP': Config.OPP_EXPERIMENT || 'losowany' }} />
      <DebugButtons
        actions={{
          'Wyczyść ustawienie': () => setOppExp(''),
          'Ustaw na exp1': () => setOppExp(OppExperiment.OPP_EXPERIMENT_1),
          'Ustaw na exp2': () => setOppExp(OppExperiment.OPP_EXPERIMENT_2),
          'Ustaw na exp3': () => setOppExp(OppExperiment.OPP_EXPERIMENT_3),
          'Ustaw na brak': () => setOppExp(OppExperiment.OPP_DEFAULT),
        }}
      />
    </DebugPanel>
  );
}

/**
 * Writes the setting without touching KavelDriveManagerConfig.BASE_URL or the text field, which is
 * why the message asks for a restart.
 */
function keepServer(url: string): void {
  SettingsModel.setProperty(SettingsModel.KVD_BASE_URL, url);
  alert('Zrobione. Teraz zrestartuj aplikację');
}

/** What was offered counts as never shown. */
function clearRatingCounter(): void {
  const { ADVERT_BUSINESS_SHOWN, ADVERT_PATRONITE_SHOWN, ADVERT_RATING_SHOWN } = SettingsModel;
  // The keys are removed and not set to zero, so that no stored value remains for any of the three
  // adverts.
  for (const key of [ADVERT_BUSINESS_SHOWN, ADVERT_PATRONITE_SHOWN, ADVERT_RATING_SHOWN]) SettingsModel.removeProperty(key);
}
