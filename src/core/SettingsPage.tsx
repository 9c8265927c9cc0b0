import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { AppRouter } from '#routing/AppRouter';
import { AppRoutes } from '#routing/AppRoutes';
import { Config } from '#settings/Config';
import { Views } from '#settings/Views';
import { MenuItemVO } from '#ui/MenuItemVO';
import { BrowserUtil } from '#util/BrowserUtil';
import { Actions } from './Actions';
import { BasePage, type BasePageProps } from './BasePage';
import { ItemMenu } from './ItemMenu';
import { MenuDropdown } from './MenuDropdown';
import { SideNav } from './SideNav';

interface SettingsPageState {
  /** The pages to choose from. */
  actions: MenuItemVO[];
  selectedItem: MenuItemVO | null;
}

/** The settings: what there is to set on the left, on phones above, and the chosen page of it. */
export class SettingsPage extends BasePage<object, SettingsPageState> {
  override getInitialState() {
    return { ...super.getInitialState(), actions: [], selectedItem: null };
  }

  override init(props: BasePageProps): void {
    super.init(props);
    // Which pages there are may depend on the profile.
    AppDispatcher.addEventListener(AppEvent.DB_PROFILE_LOADED, () => this._updateProps(this.props), this);
    AppDispatcher.addEventListener(AppEvent.APP_FULL_ROUTE_CHANGE, () => this._updateProps(this.props), this);
  }

  override _updateProps(props: BasePageProps): void {
    super._updateProps(props);
    const actions = Actions.getSettingsActions();
    // The address may name the page.
    const { view } = BrowserUtil.getQueryParams();
    const named = actions.find(({ id }) => id === view);
    this.setState({ actions, selectedItem: named ?? this.state.selectedItem ?? actions[0] ?? null });
  }

  override dispose(): void {
    super.dispose();
    AppDispatcher.removeObjectListeners(this);
  }

  readonly menuChange = (item: MenuItemVO): void => {
    if (item.id === this.state.selectedItem?.id) return;
    const chosen = item.id === Views.APP_SETTINGS_PROFILES ? item.children?.[0] : item;
    // Each change of the address chooses the page that it names, once the page on show lets go.
    AppRouter.routerReplaceQueryParam('view', chosen?.id);
  };

  renderMenu() {
    const { actions, selectedItem } = this.state;
    return <ItemMenu dataProvider={actions} menuChange={this.menuChange} selectedId={selectedItem?.id} />;
  }

  renderMenuButton() {
    const { actions, selectedItem } = this.state;
    const item = new MenuItemVO('', 'Wybierz');
    item.children = actions;
    return <MenuDropdown className="dropdown" {...{ item, selectedItem }} onChange={this.menuChange} />;
  }

  override renderContent() {
    const { actions, selectedItem } = this.state;
    const page = AppRoutes.getSettingsPage(selectedItem?.id);
    const isMobile = Config.isMobile();
    const hasChoice = actions.some(({ id }) => id !== selectedItem?.id);
    return (
      <div className="ustawieniaContent">
        {hasChoice && !isMobile && <SideNav>{this.renderMenu()}</SideNav>}
        <div className="settingsContainer">
          {hasChoice && isMobile && this.renderMenuButton()}
          {page ? page.comp.getViewInstance() : <div>Brak strony ustawień...</div>}
        </div>
      </div>
    );
  }
}
