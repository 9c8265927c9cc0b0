import type { ReactNode } from 'react';
import { AppStore } from '#actions/AppStore';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Config } from '#settings/Config';
import { StoreNames } from '#settings/StoreNames';
import { ZelvoIconsDict } from '#ui/icons/ZelvoIconsDict';
import { NotifyManager } from '#ui/NotifyManager';
import { PopupManager } from '#ui/PopupManager';
import { UIConfig } from '#ui/UIConfig';
import { UIContext } from '#ui/UIContext';
import { standsBesidePages, type UIStore } from '#ui/UIStore';
import { ViewComponent, type ViewComponentProps } from '#ui/ViewComponent';
import { AsyncUtil } from '#util/AsyncUtil';
import { Actions } from './Actions';
import { AppUtil } from './AppUtil';
import { Navigator } from './Navigator';
import { ports } from './ports';
import { Splitter } from './Splitter';

interface AppContentState {
  isDesktop: boolean;
  menuOpen: boolean;
  /** A closed menu that would lie over the page comes once the first page is seen. */
  hasMenu: boolean;
}

/** The frame around everything: the menu, the page, what floats above them and the notices. */
export class AppContent extends ViewComponent<object, AppContentState> {
  static defaultProps: Partial<ViewComponentProps> = { pure: true };

  /** What the frame hands to every control in it. */
  c = new UIContext();
  className = '';

  constructor(props: object) {
    super(props);
    const config = new UIConfig();
    config.iconsDir = Config.ICONS_DIR ?? null;
    const store = AppStore.instance.getStore<UIStore>(StoreNames.UI_STORE);
    Object.assign(this.c, { config, store, iconsDict: new ZelvoIconsDict().icons });
    store?.setState({ uiContext: this.c });
  }

  override getInitialState(): AppContentState {
    return readState();
  }

  override init(): void {
    this.className = AppUtil.getAppContentClassName();
    for (const type of [AppEvent.APP_RESIZE_W, AppEvent.APP_RESIZE_H, AppEvent.APP_MENU_SHOW, AppEvent.APP_MENU_HIDE]) {
      AppDispatcher.addEventListener(type, this._refresh, this);
    }
    AppDispatcher.addEventListener(AppEvent.APP_SHOWN, () => AsyncUtil.nextPaint().then(this._refresh), this);
  }

  override dispose(): void {
    super.dispose();
    AppDispatcher.removeObjectListeners(this);
  }

  /** The content of the drawer. */
  renderAppMenu(): ReactNode {
    return null;
  }

  /** What stands above everything else. */
  renderTopAppNotify(): ReactNode {
    return null;
  }

  /** What stands below everything else. */
  renderAppNotify(): ReactNode {
    return null;
  }

  override render() {
    const { hasMenu, isDesktop, menuOpen } = this.state;
    return (
      <UIContext.CONTEXT.Provider value={this.c}>
        <div className={this.className}>
          {this.renderTopAppNotify()}
          <Splitter
            className="AppSplitter"
            drawer={hasMenu && this.renderAppMenu()}
            mode={isDesktop ? 'split' : 'collapse'}
            drawerWidth={Config.MENU_WIDTH}
            isOpen={menuOpen}
            swipable={Config.isMobile()}
            onOpen={this._handleOpen}
            onClose={this._handleClose}
          >
            <Navigator />
          </Splitter>
          <PopupManager />
          <NotifyManager />
          {Config.DEBUG && ports.debugIcon()}
          {this.renderAppNotify()}
        </div>
      </UIContext.CONTEXT.Provider>
    );
  }

  private readonly _refresh = (): void => this.setState(readState());

  private readonly _handleOpen = (): void => this._follow(Actions.menuShow);

  private readonly _handleClose = (): void => this._follow(Actions.menuHide);

  /** The drawer tells half a second later what became of it: by then the menu may have been told otherwise, and not be drawn yet. */
  private _follow(tell: () => void): void {
    if (readState().menuOpen === this.state.menuOpen) tell();
  }
}

function readState(): AppContentState {
  const isDesktop = standsBesidePages();
  const menuOpen = AppStore.instance.getStore(StoreNames.UI_STORE)?.state?.menuOpen ?? true;
  return { isDesktop, menuOpen, hasMenu: isDesktop || menuOpen || Config.APP_SHOWN };
}
