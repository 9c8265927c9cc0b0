import type { ReactNode } from 'react';
import { Utils } from '#actions/Utils';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Stats } from '#log/Stats';
import { Icons } from '#settings/Icons';
import { KavelDriveManagerConfig } from '#settings/KavelDriveManagerConfig';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { Image } from '#ui/Image';
import { Images } from '#ui/Images';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { ViewComponent } from '#ui/ViewComponent';
import { KavelDriveManager } from './KavelDriveManager';
import { ZelvoCloudStatEvents } from './ZelvoCloudStatEvents';

/** The account on the drive: what can be done with it, or how to get one. */
export class CloudPageContent extends ViewComponent {
  override componentMounted(): void {
    this.bindTo(KavelDriveManager.i);
    AppDispatcher.addEventListener(AppEvent.APP_ENCRYPTED, () => this.forceUpdate(), this);
    Stats.trackEvent(ZelvoCloudStatEvents.CLOUD_DRIVE_SETTINGS);
  }

  override dispose(): void {
    super.dispose();
    AppDispatcher.removeObjectListeners(this);
  }

  override render() {
    const { isAuthenticated } = KavelDriveStatus;
    return (
      <section className="CloudPageContent">
        <Image src={isAuthenticated ? Images.LAPTOP_CLOUD : Images.LAPTOP_CLOUD_INACTIVE} width={80} height={48} />
        <div>{isAuthenticated ? this._renderAccount() : this._renderOffer()}</div>
      </section>
    );
  }

  private _renderAccount(): ReactNode {
    const manager = KavelDriveManager.i!;
    const { kvdEncrypted, userMail, userName } = KavelDriveSettings;
    const { isSynchronizing } = manager;
    return (
      <>
        <h2>Zalogowany na Dysku Zelvo {userName && userMail && `jako ${userName} (${userMail})`}</h2>
        {kvdEncrypted && (
          <InlineNotifyItem type={InlineNotifyItem.TYPE_WARNING} customIcon={<Icon icon={Icons.KEY} rotate={180} />}>
            Twoje dane zapisane na Dysku Zelvo są zaszyfrowane. Pamiętaj, aby nie zgubić swojego hasła.
            <br />
            Dane <b>nie będą przechowywane</b> na Twoim urządzeniu po wyłączeniu aplikacji.
          </InlineNotifyItem>
        )}
        <div className="buttons">
          {renderButton(Icons.LOGOUT, 'Wyloguj', () => manager.logout())}
          <Button modifier="quiet" disabled={isSynchronizing} onClick={() => manager.synchronize()}>
            <Icon icon={Icons.LOADING_CLOUD} spin={isSynchronizing} />
            {isSynchronizing ? 'Synchronizowanie' : 'Synchronizuj'}
          </Button>
          {renderButton(Icons.MODIFY_CLOUD, 'Zmień hasło', () => manager.changePassword())}
          {!kvdEncrypted && renderButton(Icons.KEY, 'Szyfruj dane', () => manager.encrypt())}
          {renderButton(Icons.REMOVE_ACCOUNT, 'Usuń konto', () => manager.deleteAccount())}
          {helpButton}
        </div>
      </>
    );
  }

  private _renderOffer(): ReactNode {
    const manager = KavelDriveManager.i!;
    // Who has an account comes to log in.
    const [register, logIn] = KavelDriveSettings.userMail ? ['quiet', 'cta'] : ['cta', 'quiet'];
    return (
      <>
        <h2>Twoje Archiwum na Dysku Zelvo</h2>
        <p>{T.cloudSettingsInfo}</p>
        <div className="buttons">
          {renderButton(Icons.CLOUD_ACTIVE, 'Zarejestruj się', () => manager.register('page'), register)}
          {renderButton(Icons.LOGIN, 'Zaloguj się', () => manager.login('page'), logIn)}
          {renderButton(Icons.NOTIFY_INFO_CLOUD, 'Więcej informacji', () =>
            Utils.navigateToURL(KavelDriveManagerConfig.URL_MORE_INFO),
          )}
          {helpButton}
        </div>
      </>
    );
  }
}

const helpButton = renderButton(Icons.HELP_CLOUD, 'Pomoc', () => Utils.navigateToURL(KavelDriveManagerConfig.URL_HELP));

function renderButton(icon: string, label: string, onClick: () => void, modifier = 'quiet'): ReactNode {
  return (
    <Button modifier={modifier} onClick={onClick}>
      <Icon icon={icon} />
      {label}
    </Button>
  );
}
