import type { ReactNode } from 'react';
import { ZelvoActions } from '#actions/ZelvoActions';
import { KavelDriveManager } from '#drive/KavelDriveManager';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { format } from '#texts/format';
import { T } from '#texts/T';
import { Box } from '#ui/Box';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';

/** What a taxpayer without declarations can begin with. */
export function ZelvoListPageNotifications() {
  const { AKTUALNY_ROK, AKTUALNY_ROK_KREATORA: year, TWOJEPIT_AVAILABLE } = Config;
  const canLogIn = KavelDriveManager.canLogIn();
  return (
    <div className="ZelvoListPageNotifications buttonsVGroup flex-vert center-align buttonsVGroup2">
      <div className="descriptionBig">{format(T.homeStart, year)}</div>
      {renderButton(Icons.WIZARD, 'Utwórz pierwszą deklarację PIT', () => ZelvoActions.startKreator())}
      {TWOJEPIT_AVAILABLE &&
        year === AKTUALNY_ROK &&
        renderButton(Icons.CHECK, 'Sprawdź Twój e-PIT', () => ZelvoActions.startKreator(null, false, false, true))}
      {canLogIn && (
        <Box>
          <Button modifier="outline" onClick={() => KavelDriveManager.i?.login()}>
            Zaloguj
          </Button>
          <Button modifier="outline" onClick={() => KavelDriveManager.i?.register()}>
            Zarejestruj
          </Button>
        </Box>
      )}
    </div>
  );
}

function renderButton(icon: string, label: string, onClick: () => void): ReactNode {
  return (
    <Button className="mainButton" onClick={onClick}>
      <Icon icon={icon} size={32} />
      {label}
    </Button>
  );
}
