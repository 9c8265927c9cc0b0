import type { ReactNode } from 'react';
import { AppStore } from '#actions/AppStore';
import { Config } from '#settings/Config';
import { Version } from '#settings/Version';
import { Views } from '#settings/Views';
import { Actions } from './Actions';

/** The foot of the main menu: the version, which leads to the page about the application. */
export function AppMenuFooter({ children }: { children: ReactNode }) {
  const openAbout = () => {
    Actions.openView(Views.O_PROGRAMIE);
    if (!Config.isTablet()) Actions.menuHide();
  };
  return (
    <div className="footer">
      {children}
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
