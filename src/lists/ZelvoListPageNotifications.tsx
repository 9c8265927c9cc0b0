import { ZelvoActions } from '#actions/ZelvoActions';
import { DataService } from '#data/DataService';
import { KavelDriveManager } from '#drive/KavelDriveManager';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { Box } from '#ui/Box';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { ProgressCircular } from '#ui/ProgressCircular';
import { format } from '#util/format';

/** What a taxpayer without declarations can begin with. */
export function ZelvoListPageNotifications() {
  const year = DataService.currentYear;
  const drive = KavelDriveManager.i;
  if (drive?.listing === 'awaited') return <ProgressCircular className="list-preloader" />;
  if (drive?.listing === 'failed') {
    return (
      <div className="ZelvoListPageNotifications buttonsVGroup flex-vert center-align" role="status">
        <div className="descriptionBig">{T.driveListFailed}</div>
        <Button className="mainButton" onClick={() => drive.synchronize()}>
          Spróbuj ponownie
        </Button>
      </div>
    );
  }
  const canLogIn = KavelDriveManager.canLogIn();
  return (
    <div className="ZelvoListPageNotifications buttonsVGroup flex-vert center-align buttonsVGroup2">
      <div className="descriptionBig">{format(T.homeStart, year)}</div>
      <Button className="mainButton" onClick={() => ZelvoActions.startKreator()}>
        <Icon icon={Icons.WIZARD} size={32} />
        Utwórz pierwszą deklarację PIT
      </Button>
      {Config.TWOJEPIT_AVAILABLE && year === Config.AKTUALNY_ROK && (
        <Button className="mainButton" modifier="outline" onClick={() => ZelvoActions.startKreator(null, false, false, true)}>
          <Icon icon={Icons.CHECK} size={18} />
          Sprawdź Twój e-PIT
        </Button>
      )}
      {canLogIn && (
        <Box>
          <Button modifier="quiet" onClick={() => KavelDriveManager.i?.login()}>
            Zaloguj
          </Button>
          <Button modifier="quiet" onClick={() => KavelDriveManager.i?.register()}>
            Zarejestruj
          </Button>
        </Box>
      )}
    </div>
  );
}
