import { AppStore } from '#actions/AppStore';
import { Config } from '#settings/Config';
import { StoreNames } from '#settings/StoreNames';
import { ZelvoIconsDict } from '#ui/icons/ZelvoIconsDict';
import { UIConfig } from '#ui/UIConfig';
import type { UIStore } from '#ui/UIStore';
import { AppContent } from './AppContent';
import { ZelvoAppMenu } from './ZelvoAppMenu';

/** The frame of the PIT edition. */
export class ZelvoAppContent extends AppContent {
  constructor(props: object) {
    super(props);
    const config = new UIConfig();
    config.iconsDir = Config.ICONS_DIR ?? null;
    const store = AppStore.instance.getStore<UIStore>(StoreNames.UI_STORE);
    Object.assign(this.c, { config, store, iconsDict: new ZelvoIconsDict().icons });
    store?.setState({ uiContext: this.c });
  }

  override renderAppMenu() {
    return <ZelvoAppMenu />;
  }
}
