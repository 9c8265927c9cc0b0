import { ZelvoActions } from '#actions/ZelvoActions';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { format } from '#texts/format';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';

/** What a taxpayer without declarations can begin with. */
export function ZelvoListPageNotifications() {
  const { AKTUALNY_ROK, AKTUALNY_ROK_KREATORA: year, TWOJEPIT_AVAILABLE } = Config;
  return (
    <div className="ZelvoListPageNotifications buttonsVGroup flex-vert center-align buttonsVGroup2">
      <div className="descriptionBig">{format(T.homeStart, year)}</div>
      <Button className="mainButton" onClick={() => ZelvoActions.startKreator()}>
        <Icon modifier="white" icon={Icons.WIZARD} size={32} />
        Utwórz pierwszą
        <br />
        deklarację PIT
      </Button>
      {TWOJEPIT_AVAILABLE && year === AKTUALNY_ROK && (
        <Button className="mainButton" onClick={() => ZelvoActions.startKreator(null, false, false, true)}>
          <Icon modifier="white" icon={Icons.CHECK} size={32} />
          Sprawdź Twój e-PIT
        </Button>
      )}
    </div>
  );
}
