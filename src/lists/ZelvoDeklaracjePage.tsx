import { cloneElement, type ReactElement, type ReactNode } from 'react';
import { ActionsTypes } from '#actions/ActionsTypes';
import { Actions } from '#core/Actions';
import { DataService } from '#data/DataService';
import { KavelDriveManager } from '#drive/KavelDriveManager';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import type { MenuItemVO } from '#ui/MenuItemVO';
import { ViewComponent } from '#ui/ViewComponent';
import { BaseListPage } from './BaseListPage';
import { SendingNews } from './lateRows';
import { ProfileYearChooser } from './ProfileYearChooser';
import { ZelvoDataViewDefVO } from './ZelvoDataViewDefVO';
import { ZelvoDowolneOPP } from './ZelvoDowolneOPP';
import { ZelvoListPageNotifications } from './ZelvoListPageNotifications';
import { ZelvoListPageTempAlert } from './ZelvoListPageTempAlert';

/** "Moje deklaracje": the returns of a taxpayer for one year. */
export class ZelvoDeklaracjePage extends BaseListPage {
  override readonly view = new ZelvoDataViewDefVO();

  override renderToolbar(): ReactNode {
    const isKept = KavelDriveStatus.isAuthenticated;
    return cloneElement(super.renderToolbar() as ReactElement<any>, {
      title: isKept || !Config.isTablet() ? 'Moje deklaracje' : 'Moje deklaracje w pamięci tymczasowej',
      icon: isKept ? Icons.FORM : Icons.DANE_TYMCZASOWE,
    });
  }

  /** Other devices may have changed some. */
  override canReload(): boolean {
    return KavelDriveStatus.isAuthenticated;
  }

  override onReload(): void {
    void KavelDriveManager.i?.synchronize();
  }

  override getTopActions(): MenuItemVO[] {
    return Actions.getAppActions([ActionsTypes.START_KREATOR_PIT]);
  }

  override renderPageNotifications(): ReactNode {
    return <ZelvoListPageNotifications />;
  }

  override renderContent(): ReactNode {
    return (
      <>
        <ProfileYearChooser />
        <NewsRegion />
        <ZelvoListPageTempAlert />
        {this.renderList()}
        <ZelvoDowolneOPP />
      </>
    );
  }
}

/** Only what comes into a region that is there is read out. Who has no documents needs no news of them. */
class NewsRegion extends ViewComponent {
  override _updateProps(): void {
    this._clearBindings();
    this.bindTo(DataService.currentService?.dbFormularze);
  }

  override render(): ReactNode {
    return <div role="status">{Boolean(DataService.currentService?.dbFormularze.length) && <SendingNews />}</div>;
  }
}
