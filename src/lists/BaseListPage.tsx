import { createRef, type ReactNode } from 'react';
import { ActionCommands } from '#actions/ActionCommands';
import { AppController } from '#actions/AppController';
import { BasePage } from '#core/BasePage';
import { DataService } from '#data/DataService';
import { DriveManager } from '#data/DriveManager';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { AppRouter } from '#routing/AppRouter';
import { Config } from '#settings/Config';
import { MenuButton } from '#ui/MenuButton';
import type { MenuItemVO } from '#ui/MenuItemVO';
import { BrowserUtil } from '#util/BrowserUtil';
import { otherWindows } from '#util/otherWindows';
import { ButtonMenu } from './ButtonMenu';
import type { ListAdditions } from './ListaBaseComponent';
import { ListaBasePage } from './ListaBasePage';
import type { ListDisplaySettingsVO } from './ListDisplaySettingsVO';
import type { ViewDefVO } from './ViewDefVO';

const { DB_COLLECTION_LOADED, DB_ITEM_REMOVED, DB_ITEM_RESTORED, DB_ITEM_UPDATED } = AppEvent;
const RELOADING_EVENTS = [DB_ITEM_UPDATED, DB_ITEM_REMOVED, DB_ITEM_RESTORED, DB_COLLECTION_LOADED];
const REDRAWING_EVENTS = [AppEvent.APP_USER_LOGGED, AppEvent.APP_USER_UNLOGGED, AppEvent.APP_RESIZE];

/** A page that lists the records of the current profile. Subclasses say of which view, and what can be done there. */
export abstract class BaseListPage extends BasePage {
  abstract readonly view: ViewDefVO;
  settings!: ListDisplaySettingsVO;
  private readonly _list = createRef<ListaBasePage>();

  override init(): void {
    this.settings = this.view.getDefaultDisplaySettings();
  }

  override componentMounted(): void {
    const reload = ({ payload }: AppEvent) => payload?.collection === this.view.tableName && this.reloadView();
    for (const type of RELOADING_EVENTS) AppDispatcher.addEventListener(type, reload, this);
    for (const type of REDRAWING_EVENTS) AppDispatcher.addEventListener(type, () => this.forceUpdate(), this);
    AppDispatcher.addEventListener(AppEvent.DB_PROFILE_LOADED, () => this._showProfile(), this);
    AppDispatcher.addEventListener(AppEvent.APP_FULL_ROUTE_CHANGE, () => this._openProfile(), this);
    window.addEventListener('storage', this._hearOtherWindows);
    this._openProfile();
  }

  override dispose(): void {
    super.dispose();
    AppDispatcher.removeObjectListeners(this);
    window.removeEventListener('storage', this._hearOtherWindows);
  }

  /** Reads the records anew. */
  reloadView(): void {
    this._list.current?.loadView();
  }

  /** Whether others may have changed the records. */
  canReload(): boolean {
    return false;
  }

  /** The user asks for the records anew. */
  onReload(): void {
    this.reloadView();
  }

  /** Does what an entry of a menu says. */
  readonly onMenuAction = ({ action }: MenuItemVO): void => {
    AppController.handleAction(action, true);
  };

  /** What the page offers to begin with: above the list, on a phone the first of it floating over the list. */
  getTopActions(): MenuItemVO[] {
    return [];
  }

  renderTopActions(): ReactNode {
    const actions = this.getTopActions();
    if (Config.isMobile() || !actions.length) return null;
    return <ButtonMenu className="topActions" dataProvider={actions} onAction={this.onMenuAction} />;
  }

  renderFabButtons(): ReactNode {
    const [entry] = Config.isMobile() ? this.getTopActions() : [];
    if (!entry) return null;
    return (
      <MenuButton
        fabOnly
        item={entry}
        icon={entry.icon}
        iconSize={32}
        iconModifier="white"
        title={entry.title!}
        onClick={this.onMenuAction}
      />
    );
  }

  /** What the page says while there are no records. */
  renderPageNotifications(): ReactNode {
    return null;
  }

  renderList(additions: ListAdditions = {}): ReactNode {
    return (
      <ListaBasePage
        {...additions}
        // Nothing of one taxpayer stays in sight beside the name of another.
        key={DataService.getCurrentProfileID()}
        ref={this._list}
        view={this.view}
        displaySettings={this.settings}
        canReload={this.canReload()}
        onReload={() => this.onReload()}
        onMenuAction={this.onMenuAction}
        renderTopActions={() => this.renderTopActions()}
        renderFabButtons={() => this.renderFabButtons()}
        renderPageNotifications={() => this.renderPageNotifications()}
      />
    );
  }

  override renderContent(): ReactNode {
    return this.renderList();
  }

  override getPageClassName(): string {
    return `${super.getPageClassName()} BaseListPage`;
  }

  private readonly _hearOtherWindows = otherWindows((key, newValue) => {
    const { tableName } = this.view;
    if (key && !key.startsWith(`table.${tableName}.`)) return;
    // What is there all the same comes back with the list.
    const isGone = key && newValue === null;
    if (isGone)
      DataService.getCollectionByTableName(tableName, DataService.currentService!)?.removeItemById(key.split('.').at(-1));
    this.reloadView();
  });

  /** The address may name another profile than the current one. */
  private _openProfile(): void {
    const service = DataService.currentService;
    const profile = service?.dbProfiles.getItemById(BrowserUtil.getQueryParams().profileId);
    if (!profile || profile.id === service!.currentProfile?.id) return;
    DataService.loadProfile(service!, profile).catch(ActionCommands.handleServiceFault);
  }

  /** Lists the documents of the profile that has become current, and names it in the address of the list. */
  private _showProfile(): void {
    const { url } = this.view;
    if (AppRouter.currentRoute === url) {
      AppRouter.routerReplace(DriveManager.getDriveProfileUrl(DataService.getCurrentProfile(), null, null, url));
    }
    this.forceUpdate();
  }
}
