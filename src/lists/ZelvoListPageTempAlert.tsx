import { DataService } from '#data/DataService';
import { keysOf } from '#data/itemStorage';
import { KavelDriveManager } from '#drive/KavelDriveManager';
import { AppRouter } from '#routing/AppRouter';
import { Config } from '#settings/Config';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { Views } from '#settings/Views';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';

/** Tells that the declarations live in this browser alone, and where they would be safe. */
export function ZelvoListPageTempAlert() {
  if (KavelDriveStatus.isAuthenticated || Config.NATIVE_SHELL || !keysOf(DataService.TABLE_FORMS).length) return null;
  return (
    <div className="ZelvoListPageTempAlert">
      <InlineNotifyItem type={InlineNotifyItem.TYPE_WARNING}>
        Twoje dane są zapisane tymczasowo w pamięci przeglądarki.{' '}
        {KavelDriveManager.isAvailable() && (
          <>
            <button type="button" className="link linkToDysk" onClick={() => AppRouter.routerPush(Views.ARCHIWUM_ZELVO)}>
              <b>Przejdź na Dysk Zelvo</b>
            </button>
            , aby bezpiecznie przechowywać dane.
          </>
        )}
      </InlineNotifyItem>
    </div>
  );
}
