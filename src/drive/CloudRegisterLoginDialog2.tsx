import type { ReactNode } from 'react';
import { Stats } from '#log/Stats';
import { Icons } from '#settings/Icons';
import { SettingsModel } from '#settings/SettingsModel';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';
import { DriveOffer } from './DriveOffer';
import { zelvoDrive } from './offeredDrives';
import { ZelvoCloudStatEvents } from './ZelvoCloudStatEvents';

/** Offers the drive before a document is stored in the browser. Whatever the user chooses, the document is stored. */
export class CloudRegisterLoginDialog2 extends Dialog<{ onGone?: () => void }> {
  static override defaultProps = {
    ...Dialog.defaultProps,
    closable: false,
    icon: Icons.INFORMATION_NEW,
    title: 'Brak połączenia z Dyskiem Zelvo',
  };

  override componentDidMount(): void {
    super.componentDidMount();
    Stats.trackEvent(ZelvoCloudStatEvents.CLOUD_DRIVE_BANNER_SHOW);
  }

  /** However it was closed, whoever waits for it goes on. */
  override componentWillUnmount(): void {
    super.componentWillUnmount();
    this.props.onGone?.();
  }

  override renderContent(): ReactNode {
    return <DriveOffer drive={zelvoDrive} close={this.cancel} />;
  }

  override renderFooter(): ReactNode {
    return (
      <>
        <span>Nie chcesz w tej chwili łączyć się z Dyskiem Zelvo?</span>
        <Button modifier="quiet" onClick={this.cancel}>
          Zapisz dane tymczasowo
        </Button>
        <button type="button" className="link" onClick={this._dontShowAgain}>
          Zapisz dane tymczasowo i nie pokazuj więcej
        </button>
      </>
    );
  }

  private readonly _dontShowAgain = (): void => {
    SettingsModel.setProperty(SettingsModel.CLOUD_REGISTER_LOGIN_BANNER, true);
    this.cancel();
  };
}
