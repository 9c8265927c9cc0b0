import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { MenuButton } from '#ui/MenuButton';
import { MenuItemVO } from '#ui/MenuItemVO';
import { ViewComponent } from '#ui/ViewComponent';
import { KavelDriveManager } from './KavelDriveManager';

const COMMANDS: Record<string, (manager: KavelDriveManager) => void> = {
  cloudLogIn: (manager) => manager.login('topBar'),
  cloudRegister: (manager) => manager.register('topBar'),
  cloudLogOut: (manager) => manager.logout(),
};

/** The drive's button in the toolbars: whether the user is logged in, and the way in or out. */
export class ZelvoCloud extends ViewComponent {
  override init(): void {
    const redraw = () => this.forceUpdate();
    for (const type of [AppEvent.APP_USER_LOGGED, AppEvent.APP_USER_UNLOGGED, AppEvent.APP_RESIZE_W]) {
      AppDispatcher.addEventListener(type, redraw, this);
    }
  }

  override dispose(): void {
    super.dispose();
    AppDispatcher.removeObjectListeners(this);
  }

  override render() {
    const { isAuthenticated } = KavelDriveStatus;
    const item = new MenuItemVO('', 'Dysk', isAuthenticated ? Icons.CLOUD_ACTIVE_WHITE : Icons.CLOUD_INACTIVE_WHITE);
    item.children = isAuthenticated
      ? [new MenuItemVO('cloudLogOut', 'Wyloguj')]
      : [
          new MenuItemVO('cloudLogIn', 'Zaloguj się na Dysk Zelvo'),
          new MenuItemVO('cloudRegister', 'Zarejestruj się na Dysku Zelvo'),
        ];
    return (
      <MenuButton
        className="cloud-button"
        buttonModifier="toolbar"
        item={item}
        iconOnly={!Config.isTablet()}
        title={isAuthenticated ? 'Dysk Zelvo: zalogowano' : 'Dysk Zelvo: nie zalogowano'}
        onClick={({ id }: MenuItemVO) => COMMANDS[id!](KavelDriveManager.i!)}
      />
    );
  }
}
