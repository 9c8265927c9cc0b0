import type { ReactNode } from 'react';
import { Stats } from '#log/Stats';
import { Icons } from '#settings/Icons';
import { SettingsModel } from '#settings/SettingsModel';
import { Button } from '#ui/Button';
import { DriveOfferDialog } from './DriveOfferDialog';
import { ZelvoCloudStatEvents } from './ZelvoCloudStatEvents';

/** Offers the drive before a document is stored in the browser. Whatever the user chooses, the document is stored. */
export class CloudRegisterLoginDialog2 extends DriveOfferDialog<{ onGone?: () => void }> {
  static override defaultProps = {
    ...DriveOfferDialog.defaultProps,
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

  protected override _renderRefusals(): ReactNode {
    return (
      <>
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
