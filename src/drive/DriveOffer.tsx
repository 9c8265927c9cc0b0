import { Stats } from '#log/Stats';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { KavelDriveManager } from './KavelDriveManager';
import { ZelvoCloudStatEvents } from './ZelvoCloudStatEvents';

const { CLOUD_DRIVE_BANNER_LOGIN, CLOUD_DRIVE_BANNER_REGISTER } = ZelvoCloudStatEvents;

/** What the drive is good for, with the ways to it. The prompt around closes first: whatever waits for it goes on. */
export function DriveOffer({ close }: { close: () => void }) {
  const logIn = () => {
    close();
    Stats.trackEvent(CLOUD_DRIVE_BANNER_LOGIN);
    KavelDriveManager.i?.login('banner');
  };
  const register = () => {
    close();
    Stats.trackEvent(CLOUD_DRIVE_BANNER_REGISTER);
    KavelDriveManager.i?.register('banner');
  };
  return (
    <div className="DriveOffer">
      <p>
        Twoje dane są w tej chwili zapisywane w pamięci przeglądarki. Jeśli zostanie wyczyszczona przez Ciebie lub wskutek awarii
        sprzętu czy reinstalacji systemu, utracisz do nich dostęp! <b>Nie ryzykuj - połącz się z&nbsp;Dyskiem&nbsp;Zelvo!</b>
      </p>
      <div className="ways">
        <div>
          <p>
            <b>Masz konto Zelvo?</b> Zaloguj się, aby bezpiecznie przechowywać swoje dane.
          </p>
          <Button modifier="outline" onClick={logIn}>
            Zaloguj się
          </Button>
        </div>
        <div>
          <p>
            <b>Nie masz konta?</b> Zarejestruj się za darmo teraz!
          </p>
          <Button onClick={register}>Zarejestruj się</Button>
        </div>
      </div>
      <div className="benefits">
        <p>Korzystając z bezpiecznego archiwum na Dysku&nbsp;Zelvo:</p>
        <ul>
          <li>
            <Icon icon={Icons.WCZYTYWANIE} size={32} />
            <span>
              <b>nie musisz szukać PIT</b> ani ręcznie wpisywać danych, które wczytują się z poprzedniego PIT-a
            </span>
          </li>
          <li>
            <Icon icon={Icons.CERTYFIKAT} size={32} />
            <span>wypełnisz obowiązek przechowywania PIT oraz UPO przez 5 lat.</span>
          </li>
        </ul>
      </div>
    </div>
  );
}
