import { KavelDriveManager } from '#drive/KavelDriveManager';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { ViewComponent } from '#ui/ViewComponent';
import { apart, HomeLink } from './HomeBox';

/** The drive on the start page, for those who are not logged in there. */
export class CloudHomeBox extends ViewComponent {
  override componentMounted(): void {
    if (KavelDriveManager.isAvailable()) this.bindTo(KavelDriveManager.i);
  }

  override render() {
    const manager = KavelDriveManager.i;
    if (!manager || !KavelDriveManager.canLogIn()) return null;
    const choose = () => manager.loginRegister('home');
    return (
      // biome-ignore lint/a11y: a short cut to the link and the buttons inside
      <div className="box CloudHomeBox" onClick={choose}>
        <div>
          <h2 className="uppercase">Dysk Zelvo</h2>
          <p>
            Załóż własne <HomeLink onClick={choose}>Archiwum na Dysku Zelvo (chmura)</HomeLink> – i twórz kopie zapasowe danych
            rozliczeniowych, unikając ryzyka ich utraty.
          </p>
        </div>
        <div className="buttons">
          <Button modifier="quiet" onClick={apart(() => manager.login('home'))}>
            Zaloguj
          </Button>
          <Button className="mainButton" modifier="outline" onClick={apart(() => manager.register('home'))}>
            <Icon icon={Icons.CLOUD_ACTIVE} size={21} />
            Zarejestruj
          </Button>
        </div>
      </div>
    );
  }
}
