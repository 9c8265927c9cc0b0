import { createElement } from 'react';
import { FluxStore } from '#actions/FluxStore';
import { MainMenuHideActionVO } from '#actions/vo/MainMenuHideActionVO';
import { MainMenuShowActionVO } from '#actions/vo/MainMenuShowActionVO';
import { RegisterIconActionVO } from '#actions/vo/RegisterIconActionVO';
import { ShowAlertActionVO } from '#actions/vo/ShowAlertActionVO';
import { ShowNotifyActionVO } from '#actions/vo/ShowNotifyActionVO';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Config } from '#settings/Config';
import { SettingsModel } from '#settings/SettingsModel';
import { ZelvoModel } from '#settings/ZelvoModel';
import { parseBoolean } from '#util/conversions';
import { AlertDialog } from './AlertDialog';
import { NotifyEvent } from './NotifyEvent';
import { PopupManager } from './PopupManager';
import type { UIContext } from './UIContext';

interface UIState {
  isDesktop: boolean;
  isTablet: boolean;
  /** The main menu is open. */
  menuOpen: boolean;
  /** Given by the frame: what its controls see. */
  uiContext: UIContext | null;
}

/** State of the screen around the pages, and the commands that show notices, alerts and the main menu. */
export class UIStore extends FluxStore<UIState> {
  /** Pages on show that bring a menu of their own: one goes in the moment when the next one comes. */
  private _ownMenus = 0;
  /** The main menu has made room for them. */
  private _isAside = false;
  private _isNarrow = Config.isMobile();

  constructor() {
    const state = {
      isDesktop: Config.isDesktop(),
      isTablet: Config.isTablet(true),
      menuOpen: standsBesidePages() && (Config.isTablet() ? wantsMenu() : !Config.isMobile()),
      uiContext: null,
    };
    super(state, null, false);
    this.registerCallback(ShowNotifyActionVO, showNotify);
    this.registerCallback(ShowAlertActionVO, showAlert);
    this.registerCallback(MainMenuShowActionVO, () => this._setMenuOpen(true));
    this.registerCallback(MainMenuHideActionVO, () => this._setMenuOpen(false));
    this.registerCallback(RegisterIconActionVO, (action: RegisterIconActionVO) => this._registerIcon(action));
    AppDispatcher.addEventListener(AppEvent.APP_RESIZE_W, this._followWidth, this);
  }

  override dispose(): void {
    super.dispose();
    AppDispatcher.removeObjectListeners(this);
  }

  /** Whether pages show the button that opens the main menu. */
  showMenuButton(): boolean {
    return !Config.isTablet() || !this.state.menuOpen;
  }

  /** A page with a menu of its own comes: the main menu stays away, unless it is called. */
  ownMenuComes(): void {
    this._ownMenus++;
    if (this._isAside) return;
    this._isAside = true;
    this._setMenuOpen(false, false);
  }

  /** Such a page goes; without a next one the main menu is back as the user had it. */
  ownMenuGoes(): void {
    this._ownMenus--;
    queueMicrotask(() => {
      if (this._ownMenus || !this._isAside) return;
      this._isAside = false;
      this._setMenuOpen(standsBesidePages() && wantsMenu(), false);
    });
  }

  /** Where the menu lies over the page for want of room, whoever closes it says nothing of how he wants it beside pages. */
  private get _isEnlarged(): boolean {
    return this._isNarrow && Config.getDeviceType() === 'desktop';
  }

  /** Who enlarges the page makes the window narrow: the menu beside the page goes, and is back with the room for it. */
  private readonly _followWidth = (): void => {
    const isNarrow = Config.isMobile();
    if (isNarrow === this._isNarrow) return;
    this._isNarrow = isNarrow;
    this._setMenuOpen(!this._isAside && standsBesidePages() && wantsMenu(), false);
  };

  private _setMenuOpen(menuOpen: boolean, remember = !this._isAside && !this._isEnlarged): void {
    this.setState({ menuOpen });
    if (ZelvoModel.instance) ZelvoModel.instance.menuOpen = menuOpen;
    if (remember) SettingsModel.setProperty(SettingsModel.MENU_OPEN, menuOpen);
    AppDispatcher.dispatchEvent(new AppEvent(menuOpen ? AppEvent.APP_MENU_SHOW : AppEvent.APP_MENU_HIDE));
  }

  private _registerIcon({ iconComponent, iconId }: RegisterIconActionVO): void {
    const icons = this.state.uiContext?.iconsDict;
    if (icons) icons[iconId!] = createElement(iconComponent!);
  }
}

/** On other devices and in narrow windows the main menu lies over the page, so that only the user opens it there. */
export function standsBesidePages(): boolean {
  return Config.getDeviceType() === 'desktop' && !Config.isMobile();
}

/** How the user left the main menu. */
function wantsMenu(): boolean {
  return parseBoolean(SettingsModel.getProperty(SettingsModel.MENU_OPEN) ?? true);
}

/** Shows the notice, while the application is starting as soon as its first page is there. */
function showNotify(action: ShowNotifyActionVO): void {
  const { allowCancel, className, customContent, message, style, time } = action;
  const show = () => {
    AppDispatcher.removeEventListener(AppEvent.APP_SHOWN, show);
    action.result = new NotifyEvent(message, style, time, allowCancel, null, false, className, customContent);
    AppDispatcher.dispatchEvent(action.result);
  };
  if (Config.APP_SHOWN) show();
  else AppDispatcher.addEventListener(AppEvent.APP_SHOWN, show);
}

function showAlert({ buttonOK, buttonOKHandler, className, header, html, message, style }: ShowAlertActionVO): void {
  PopupManager.instance!.addOverlay(
    <AlertDialog
      {...{ className, header, html, message }}
      buttonYES={buttonOK}
      buttonNO=""
      modifier={style}
      onClose={() => buttonOKHandler?.()}
    />,
  );
}
