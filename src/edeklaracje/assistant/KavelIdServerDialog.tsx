import type { ReactNode } from 'react';
import { AppController } from '#actions/AppController';
import { SendServiceDataActionVO } from '#actions/vo/SendServiceDataActionVO';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';
import { Image } from '#ui/Image';
import { Images } from '#ui/Images';
import { installKavelID } from './installKavelID';
import { KavelID } from './KavelID';

/** The assistant does not answer: it is fetched, started, or the service asked for help. */
export class KavelIdServerDialog extends Dialog {
  static override defaultProps = {
    ...Dialog.defaultProps,
    title: 'Aplikacja Kavel [ID] Asystent',
    cancelable: true,
    hasFooter: false,
  };

  override renderContent(): ReactNode {
    return (
      <>
        <Image className="kavelIdLogo" src={Images.KAVEL_ID_LOGO} />
        <p>Brak połączenia z aplikacją Kavel [ID] Asystent.</p>
        <p>
          Aby wykonać tę operację, potrzebna jest uruchomiona aplikacja Kavel [ID] Asystent. Pobierz i zainstaluj lub, jeśli
          aplikacja jest zainstalowana, uruchom aplikację.
        </p>
        <p>
          Jeśli masz problem z uruchomieniem aplikacji Kavel [ID] Asystent,{' '}
          <button type="button" className="link kavelid-contact-us" onClick={this._askForHelp}>
            skontaktuj się z nami
          </button>
          .
        </p>
        <div className="buttonsContainer">
          <Button onClick={this._install}>Pobierz aplikację </Button>
          <Button modifier="quiet" onClick={this._start}>
            Uruchom ponownie Kavel [ID] Asystent
          </Button>
        </div>
      </>
    );
  }

  private readonly _askForHelp = (): void => {
    this.close();
    AppController.handleAction(new SendServiceDataActionVO(), true);
  };

  private readonly _install = (): void => {
    this.close();
    void installKavelID();
  };

  private readonly _start = (): void => {
    this.close();
    KavelID.runKavelIdServer();
  };
}
