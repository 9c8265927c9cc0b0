import type { MouseEvent } from 'react';
import { ZelvoActions } from '#actions/ZelvoActions';
import { ValidationUtil } from '#checks/ValidationUtil';
import { DriveManager } from '#data/DriveManager';
import type { AccountManager } from '#drive/AccountManager';
import { KavelDriveActions } from '#drive/KavelDriveActions';
import { Config } from '#settings/Config';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { Views } from '#settings/Views';
import { T } from '#texts/T';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import type { DriveBaseForm } from './DriveBaseForm';
import { SwitchLink } from './SwitchLink';

const NOT_CONFIRMED = 'Konto użytkownika nie zostało zweryfikowane';

/** Where else somebody can go who was asked to log in. */
export function LoginLinks({ form }: { form: DriveBaseForm }) {
  const { data, isSessionLost, onCancel } = form.props;
  const canResend = data.formatErrors().includes(NOT_CONFIRMED) && ValidationUtil.isValidEmail(data.login);
  const importReturn = (event: MouseEvent) => {
    event.preventDefault();
    onCancel();
    setTimeout(() => ZelvoActions.startKreator(null, false, false, true), 100);
  };
  const stayLoggedOut = () => {
    onCancel();
    KavelDriveSettings.kvdEnabled = false;
    // He goes on without an account.
    KavelDriveStatus.account = null;
  };
  return (
    <>
      {canResend && (
        <p>
          <button
            type="button"
            className="link"
            onClick={() => (DriveManager.i as AccountManager).sendActivationLink(data.login)}
          >
            Wyślij ponownie link aktywacyjny
          </button>
        </p>
      )}
      {!isSessionLost && (
        <p>
          Nie posiadasz konta? <SwitchLink form={form} type={KavelDriveActions.REGISTER} label="Zarejestruj się!" />
        </p>
      )}
      <p>
        Nie pamiętasz hasła? <SwitchLink form={form} type={KavelDriveActions.RESET_PASS} label="Resetuj hasło" />
      </p>
      {Config.isZelvo() && Config.TWOJEPIT_AVAILABLE && (
        <InlineNotifyItem>
          <p>
            Jeżeli chciałeś zalogować się do usługi Twój e&#8209;PIT,{' '}
            <a href={`#/${Views.KREATOR}`} onClick={importReturn}>
              przejdź do strony wczytywania danych Twój e&#8209;PIT
            </a>{' '}
            w&nbsp;Programie Zelvo.
          </p>
          <p>Po rozliczeniu deklaracji będziesz miał możliwość rejestracji w&nbsp;usłudze Dysk Zelvo.</p>
        </InlineNotifyItem>
      )}
      {isSessionLost && (
        <p>
          <button type="button" className="link" onClick={stayLoggedOut}>
            {T.settingsDontRedirectAfterLogout}
          </button>
        </p>
      )}
    </>
  );
}
