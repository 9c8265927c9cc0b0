import { ErrorBoundary } from '#ui/ErrorBoundary';
import type { MenuItemVO } from '#ui/MenuItemVO';
import { SimpleMenuItem } from '#ui/SimpleMenuItem';
import { UIComponent } from '#ui/UIComponent';

interface ItemMenuProps {
  dataProvider?: MenuItemVO[] | null;
  menuChange?: (item: MenuItemVO, id: string) => void;
  /** An entry has shown or hidden its children below itself. */
  onExpand?: (item: MenuItemVO) => void;
  /** The current route: the entry whose route it begins with is selected. */
  selectedUrl?: string | null;
  selectedId?: string | null;
}

/** A list of menu entries, one of them selected. */
export class ItemMenu extends UIComponent<ItemMenuProps> {
  override render() {
    const { dataProvider, menuChange } = this.props;
    if (!dataProvider) return null;
    const shown = dataProvider.flatMap((item) => (item.expanded ? [item, ...(item.children ?? [])] : item));
    const selected = shown.findLast((item) => this._isSelected(item));
    return (
      <ErrorBoundary errorLocation="ItemMenu">
        <div {...this._getValidProps()}>
          {dataProvider.map((item) => (
            <SimpleMenuItem
              key={item.id}
              item={item}
              onExpand={this._handleExpand}
              icon={item.icon}
              iconSize={item.iconSize}
              tooltip={item.tooltip}
              value={item.id}
              selected={item === selected}
              selectedChild={selected}
              tappable
              onClick={menuChange}
            />
          ))}
        </div>
      </ErrorBoundary>
    );
  }

  /** The selected entry may have come into sight. */
  private readonly _handleExpand = (item: MenuItemVO): void => {
    this.props.onExpand?.(item);
    this.forceUpdate();
  };

  private _isSelected({ id, url }: MenuItemVO): boolean {
    const { selectedId, selectedUrl } = this.props;
    if (selectedId) return id === selectedId;
    if (selectedUrl) return Boolean(url) && selectedUrl.startsWith(url!);
    return selectedUrl === '' && url === '';
  }
}
