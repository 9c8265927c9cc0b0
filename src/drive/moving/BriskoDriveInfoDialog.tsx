import type { ReactNode } from 'react';
import { ActionsTypes } from '#actions/ActionsTypes';
import { ActionVO } from '#actions/ActionVO';
import { AppController } from '#actions/AppController';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';
import { Icon } from '#ui/Icon';

const BENEFITS = [
  [Icons.DRIVE_UDOSTEPNISZ, 'łatwo udostępnisz dokumenty innym użytkownikom'],
  [Icons.DRIVE_LAPTOP, 'uzyskasz dostęp do zapisanych danych na dowolnym urządzeniu'],
  [Icons.DRIVE_ZAPISZESZ, 'zapiszesz dokumenty brisko w bezpiecznej chmurze danych'],
];

/** Tells whoever works without an account what he risks, and leads to one. */
export class BriskoDriveInfoDialog extends Dialog {
  static override defaultProps = { ...Dialog.defaultProps, title: T.drivePrzejdzDoDysku, icon: Icons.CLOUD, hasFooter: false };

  private go(type: string): void {
    AppController.handleAction(new ActionVO(type));
    this.cancel();
  }

  override renderContent(): ReactNode {
    return (
      <div className="DriveOffer">
        <p>{T.driveInfoDialogContent}</p>
        <div className="ways">
          <div>
            <p>
              <b>Masz konto brisko?</b> Zaloguj się, aby bezpiecznie przechowywać swoje dane.
            </p>
            <Button modifier="outline" onClick={() => this.go(ActionsTypes.APP_USER_LOGIN)}>
              Zaloguj się
            </Button>
          </div>
          <div>
            <p>
              <b>Nie masz konta?</b> Zarejestruj się za darmo teraz!
            </p>
            <Button onClick={() => this.go(ActionsTypes.APP_USER_REGISTER)}>Zarejestruj się</Button>
          </div>
        </div>
        <div className="benefits">
          <p>Korzystając z Dysku brisko:</p>
          <ul>
            {BENEFITS.map(([icon, text]) => (
              <li key={text}>
                <Icon icon={icon} size={32} />
                {text}
              </li>
            ))}
          </ul>
        </div>
      </div>
    );
  }
}
