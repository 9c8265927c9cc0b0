import type { ReactNode } from 'react';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { deployment } from '#settings/deployment';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { Image } from '#ui/Image';
import { Images } from '#ui/Images';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { ViewComponent } from '#ui/ViewComponent';
import { installKavelID } from './installKavelID';
import { KavelID } from './KavelID';

interface KavelIDInstallBoxProps {
  /** It is to sign a declaration, not to read from the portal. */
  ePodpis?: boolean;
}

/** Says that the assistant is needed here, until the user says that it is installed. */
export class KavelIDInstallBox extends ViewComponent<KavelIDInstallBoxProps, { isOver: boolean }> {
  override getInitialState() {
    return { isOver: false };
  }

  override componentMounted(): void {
    AppDispatcher.addEventListener(AppEvent.KAVELID_INSTALLED, () => this.setState({ isOver: true }), this);
  }

  override dispose(): void {
    super.dispose();
    AppDispatcher.removeObjectListeners(this);
  }

  override render(): ReactNode {
    if (this.state.isOver) return null;
    return (
      <InlineNotifyItem showChildrenOnly>
        <div className="KavelIDInstallBox">
          <Image className="kavelIdLogo" src={Images.KAVEL_ID_LOGO} />
          {KavelID.isInstalledKavelID() ? this._renderInstalled() : this._renderMissing()}
        </div>
      </InlineNotifyItem>
    );
  }

  private _renderInstalled(): ReactNode {
    return (
      <>
        <p>
          {this._renderPurpose()} potrzebne jest poprawne działanie aplikacji <b>Kavel [ID]</b>.
        </p>
        <p>Jeśli coś nie działa:</p>
        <div className="buttonsContainer">
          <Button modifier="light" onClick={() => installKavelID()}>
            <Icon icon={Icons.DOWNLOAD} />
            Zainstaluj aplikację ponownie
          </Button>
          {this._renderMore()}
        </div>
      </>
    );
  }

  private _renderMissing(): ReactNode {
    return (
      <>
        <p>
          {this._renderPurpose()} potrzebne jest zainstalowanie aplikacji <b>Kavel [ID]</b>.
          {this.props.ePodpis && (
            <>
              {' '}
              Aby przejść do podpisywania, <b>pobierz</b> i <b>zainstaluj</b> aplikację <b>Kavel [ID]</b> na swoim komputerze.
            </>
          )}
        </p>
        <div className="buttonsContainer">
          <Button onClick={() => installKavelID()}>
            <Icon icon={Icons.DOWNLOAD} modifier="white" />
            Zainstaluj aplikację Kavel [ID]
          </Button>
          {this._renderMore()}
        </div>
      </>
    );
  }

  private _renderPurpose(): ReactNode {
    if (this.props.ePodpis) {
      return (
        <>
          Do wysyłki formularza do systemu <b>e-Deklaracje z e-podpisem</b>
        </>
      );
    }
    return (
      <>
        Do poprawnego wczytywania danych <b>Twojego e-PIT-a</b> z portalu {deployment.government.portalName}
      </>
    );
  }

  private _renderMore(): ReactNode {
    return (
      <Button modifier="quiet" onClick={KavelID.showInfo}>
        więcej informacji
      </Button>
    );
  }
}
