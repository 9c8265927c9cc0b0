import type { ReactNode } from 'react';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';
import { Icon } from '#ui/Icon';
import { type OfferedDrive, zelvoDrive } from './offeredDrives';

/** Tells who is not logged in what a drive is good for, with the ways to it. The dialog closes first: whatever waits for it goes on. */
export abstract class DriveOfferDialog<P = object, S = object> extends Dialog<P, S> {
  protected readonly _drive: OfferedDrive = zelvoDrive;

  /** The buttons of those who do not want the drive now. */
  protected abstract _renderRefusals(): ReactNode;

  override renderContent(): ReactNode {
    const { account, benefits, lines, logIn, reason, register } = this._drive;
    return (
      <div className="DriveOffer">
        <p>{reason}</p>
        <div className="ways">
          <div>
            <p>
              <b>Masz konto {account}?</b> Zaloguj się, aby bezpiecznie przechowywać swoje dane.
            </p>
            <Button modifier="outline" onClick={() => this._go(logIn)}>
              Zaloguj się
            </Button>
          </div>
          <div>
            <p>
              <b>Nie masz konta?</b> Zarejestruj się za darmo teraz!
            </p>
            <Button onClick={() => this._go(register)}>Zarejestruj się</Button>
          </div>
        </div>
        <div className="benefits">
          <p>{benefits}</p>
          <ul>
            {lines.map(([icon, text]) => (
              <li key={icon}>
                <Icon icon={icon} size={32} />
                <span>{text}</span>
              </li>
            ))}
          </ul>
        </div>
      </div>
    );
  }

  override renderFooter(): ReactNode {
    return (
      <>
        <span>Nie chcesz w tej chwili łączyć się z Dyskiem {this._drive.account}?</span>
        {this._renderRefusals()}
      </>
    );
  }

  private _go(way: () => void): void {
    this.cancel();
    way();
  }
}
