import type { ReactNode } from 'react';
import type { DBObject } from '#data/DBObject';
import type { SimpleCollection } from '#data/SimpleCollection';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';
import { Icon } from '#ui/Icon';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { MenuButton } from '#ui/MenuButton';
import { MenuItemVO } from '#ui/MenuItemVO';
import { PopupManager } from '#ui/PopupManager';
import { ProgressCircular } from '#ui/ProgressCircular';
import { Toolbar } from '#ui/Toolbar';
import { ViewComponent } from '#ui/ViewComponent';
import type { ColumnDefVO } from './ColumnDefVO';
import { ElementsList } from './ElementsList';
import { ItemDefinitions } from './ItemDefinitions';
import { ListaDisplayChooser } from './ListaDisplayChooser';
import { ListaDisplaySearch } from './ListaDisplaySearch';
import type { ListDisplaySettingsVO } from './ListDisplaySettingsVO';
import { ListRightPanel } from './ListRightPanel';

interface ListaBaseComponentProps {
  displaySettings: ListDisplaySettingsVO;
  /** The records shown, searched and sorted. */
  dataProvider: SimpleCollection<DBObject>;
  /** How many there are without the search. */
  allCount: number;
  loading: boolean;
  loadError: string | null;
  selectedItems: DBObject[];
  onMenuAction: (entry: MenuItemVO) => void;
  /** Others may have changed the records. */
  canReload: boolean;
  /** The user asks for the records anew. */
  onRefresh: () => void;
  onSelectionChange: (item: DBObject) => void;
  onSelectionClear: () => void;
  renderTopActions: () => ReactNode;
  renderFabButtons: () => ReactNode;
  /** What is said while there are no records at all. */
  renderPageNotifications: () => ReactNode;
}

/** The body of a list page: toolbar, notices, the table and the panel of the selected record. */
export class ListaBaseComponent extends ViewComponent<ListaBaseComponentProps> {
  /** The panel of a record as an overlay, where there is no room beside the list. */
  static readonly ITEM_PANEL_UID = 'item_details_dialog';

  override componentDidUpdate({ selectedItems: [previous] }: ListaBaseComponentProps): void {
    if (this.props.selectedItems[0] !== previous) this.renderMobilePanelView();
  }

  override dispose(): void {
    super.dispose();
    PopupManager.instance?.removeOverlay(ListaBaseComponent.ITEM_PANEL_UID);
  }

  /** Shows the panel of the selected record over the list, or takes it away with the selection. */
  renderMobilePanelView(): void {
    const { onSelectionClear, selectedItems } = this.props;
    const uid = ListaBaseComponent.ITEM_PANEL_UID;
    PopupManager.instance?.removeOverlay(uid);
    if (!Config.isMobile() || !selectedItems.length) return;
    const onAction = (entry: MenuItemVO) => {
      onSelectionClear();
      this.props.onMenuAction(entry);
    };
    const panel = ItemDefinitions.getPageRenderer(selectedItems, onAction, false);
    const dialog = (
      <Dialog title={selectedItems[0].title} hasFooter={false} cancelable modal={false} onClose={onSelectionClear}>
        {panel}
      </Dialog>
    );
    if (panel) PopupManager.instance?.addOverlay(dialog, null, uid);
  }

  override render() {
    const { allCount, dataProvider, loadError, loading, onMenuAction, selectedItems } = this.props;
    const { renderFabButtons, renderPageNotifications } = this.props;
    const isNothingFound = allCount > 0 && !dataProvider.length;
    return (
      <div className={this.getClassName('ListPageContent')}>
        {allCount > 0 && this.renderToolbar()}
        {(loadError || isNothingFound) && (
          <div className="pageNotifications">
            {loadError && <InlineNotifyItem type={InlineNotifyItem.TYPE_ERROR}>{loadError}</InlineNotifyItem>}
            {isNothingFound && <InlineNotifyItem content={T.notFoundError} />}
          </div>
        )}
        {!allCount && !loadError && (loading ? <ProgressCircular className="list-preloader" /> : renderPageNotifications())}
        {dataProvider.length > 0 && (
          <div className="listContentWrapper">
            <div className="listContent">
              {this.renderList()}
              <ListRightPanel {...{ onMenuAction, selectedItems }} />
            </div>
          </div>
        )}
        {allCount > 0 && renderFabButtons()}
      </div>
    );
  }

  renderToolbar(): ReactNode {
    const { canReload, dataProvider, displaySettings, loading, onRefresh, renderTopActions } = this.props;
    return (
      <Toolbar modifier="white" className="listToolbar">
        {renderTopActions()}
        <div className="actions">
          <ListaDisplaySearch displaySettings={displaySettings} />
          {Config.isMobile() ? this.renderSorting() : <ListaDisplayChooser {...{ dataProvider, displaySettings }} />}
          {loading ? (
            <ProgressCircular />
          ) : (
            canReload && (
              <Button modifier="icon" tooltip="Odśwież" onClick={onRefresh}>
                <Icon icon={Icons.REFRESH} />
              </Button>
            )
          )}
        </div>
      </Toolbar>
    );
  }

  /** On a phone no titles of columns stand above the list, by which the user could sort it. */
  renderSorting(): ReactNode {
    const { displayColumns, sortDescending, sortField } = this.props.displaySettings;
    const columns = ItemDefinitions.getColumnDefs(displayColumns).filter(({ sortable }) => sortable);
    const order = sortDescending ? Icons.CHEVRON_DOWN : Icons.CHEVRON_UP;
    const entries = columns.map((column) => {
      const isCurrent = column.sortField === sortField;
      return new MenuItemVO(column.dataField, column.title, isCurrent ? order : Icons.SORT, column);
    });
    return (
      <MenuButton iconOnly icon={Icons.SORT} title="Sortuj" dataProvider={entries} onClick={({ data }) => this._sort(data)} />
    );
  }

  renderList(): ReactNode {
    const { dataProvider, displaySettings, onSelectionChange, onSelectionClear, selectedItems } = this.props;
    return (
      <ElementsList
        {...{ dataProvider, displaySettings, onSelectionChange, onSelectionClear, selectedItems }}
        onSort={this._sort}
      />
    );
  }

  /** The column sorted by turns its order round; another one begins with its own. */
  private readonly _sort = ({ dataField, sortDescending, sortField }: ColumnDefVO): void => {
    const { displaySettings: settings } = this.props;
    const field = sortField || dataField;
    const isSame = field === settings.sortField;
    settings.sortField = field;
    settings.sortDescending = isSame ? !settings.sortDescending : sortDescending;
    settings.notifyChange(isSame ? 'sortDescending' : 'sortField');
  };
}
