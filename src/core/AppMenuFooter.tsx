import { AppStore } from '#actions/AppStore';
import { DriveManager } from '#data/DriveManager';
import { Config } from '#settings/Config';
import { Version } from '#settings/Version';
import { Views } from '#settings/Views';
import { Actions } from './Actions';
import { ports } from './ports';

/** The foot of the main menu: the version, which leads to the page about the application. */
export function AppMenuFooter() {
  const openAbout = () => {
    Actions.openView(Views.O_PROGRAMIE);
    if (!Config.isTablet()) Actions.menuHide();
  };
  return (
    <div className="footer">
      {!Config.isZelvo() && ports.userChooser(DriveManager.getUser(), 'menu')}
      <button type="button" className="pad hoverable footer-version" onClick={openAbout}>
        {Version.getFullVersion()}
      </button>
      {Config.DEBUG && (
        <button
          type="button"
          className="footer-version"
          onClick={() => console.log('APP:', AppStore.instance.getAppStoresInfo())}
        >
          <b>DEBUG: App info</b>
        </button>
      )}
    </div>
  );
}
