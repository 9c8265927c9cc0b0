import type { ReactNode } from 'react';
import { AppController } from '#actions/AppController';
import { ShowMoveToDriveActionVO } from '#actions/vo/ShowMoveToDriveActionVO';
import { DataService } from '#data/DataService';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { BriskoListPage } from './BriskoListPage';
import { TempDataViewDefVO } from './TempDataViewDefVO';

/** "Dane tymczasowe": what is kept on this device alone. */
export class TempDataPage extends BriskoListPage {
  override readonly view = new TempDataViewDefVO();

  override renderContent(): ReactNode {
    return (
      <>
        {DataService.areLocalData() && <MoveNotice />}
        {super.renderContent()}
      </>
    );
  }
}

function MoveNotice() {
  return (
    <InlineNotifyItem type={InlineNotifyItem.TYPE_WARNING} className="TempDataNotice">
      Twoje dane są zapisane tymczasowo w pamięci przeglądarki.{' '}
      <button type="button" className="link" onClick={() => AppController.handleAction(new ShowMoveToDriveActionVO(''))}>
        <b>Przenieś je na Dysk brisko</b>
      </button>
      , aby bezpiecznie je przechowywać.
    </InlineNotifyItem>
  );
}
