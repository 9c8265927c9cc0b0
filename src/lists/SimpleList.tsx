import type { ReactNode } from 'react';
import type { ClassFactory } from '#actions/ClassFactory';
import { EventDispatcher } from '#event/EventDispatcher';
import { UIVirtualList } from '#ui/UIVirtualList';
import { ViewComponent } from '#ui/ViewComponent';
import { TablePart } from './TablePart';

interface SimpleListProps {
  /** A collection, which the list follows, or a list of items. */
  dataProvider?: { source: any[] } | any[] | null;
  /** One item can be selected, or several. */
  selectable?: boolean;
  selectableMulti?: boolean;
  /** What is selected at first. */
  selectedItem?: any;
  selectedItems?: readonly any[];
  /** Gets the selected item, if any, or with `selectableMulti` the list of them. */
  onSelectionChange?: (selection: any) => void;
  /** Draws the rows, each with its item as `data`. */
  itemRenderer: ClassFactory;
  /** Stands above the rows. */
  headerElement?: ReactNode;
  /** For a long list: only the rows in sight are built, all of them `rowHeight` high. */
  virtual?: boolean;
  rowHeight?: number;
  /** A long list has room for so many rows, if it has them. */
  minVisibleRows?: number;
}

/** A list in a dialog or a panel, and its selection. */
export class SimpleList extends ViewComponent<SimpleListProps, { selectedItems: readonly any[] }> {
  override getInitialState() {
    const { selectedItem, selectedItems } = this.props;
    return { selectedItems: selectedItems ?? (selectedItem ? [selectedItem] : []) };
  }

  override _updateProps({ dataProvider }: SimpleListProps): void {
    this._clearBindings();
    if (dataProvider instanceof EventDispatcher) this.bindTo(dataProvider);
  }

  override componentDidUpdate(): void {
    const { selectedItems } = this.state;
    const left = selectedItems.filter((item) => this._items.includes(item));
    if (left.length < selectedItems.length) this._select(left);
  }

  readonly handleSelect = (item: any): void => {
    const { selectedItems } = this.state;
    if (!selectedItems.includes(item)) this._select(this.props.selectableMulti ? [...selectedItems, item] : [item]);
  };

  readonly handleDeselect = (item: any): void => {
    this._select(this.state.selectedItems.filter((selected) => selected !== item));
  };

  override render(): ReactNode {
    const { headerElement, itemRenderer, minVisibleRows = 0, rowHeight = 43, selectable, selectableMulti, virtual } = this.props;
    const handlers = { onSelect: this.handleSelect, onDeselect: this.handleDeselect };
    const properties = { selectedItems: this.state.selectedItems, ...((selectable || selectableMulti) && handlers) };
    const renderRow = (item: any, index: number, style?: object) =>
      itemRenderer.getViewInstance(item, { ...properties, index, style }, item.id ?? index);
    const minHeight = rowHeight * Math.min(this._items.length, minVisibleRows);
    return (
      <TablePart
        as="grid"
        className={this.getClassName() + (virtual ? ` virtual virtualContainer ${headerElement ? '' : 'noHeader'}` : '')}
        // A long list takes the room that there is, not that of all its rows.
        style={virtual ? { minHeight, contain: 'size' } : undefined}
        aria-multiselectable={selectableMulti}
      >
        {headerElement}
        {virtual ? (
          <UIVirtualList
            role="rowgroup"
            listName="simpleList"
            rowHeight={rowHeight}
            dataProvider={this._items as any[]}
            itemRendererFunction={(item, { style }, index) => renderRow(item, index, style)}
          />
        ) : (
          this._items.map((item, index) => renderRow(item, index))
        )}
      </TablePart>
    );
  }

  private get _items(): readonly any[] {
    const { dataProvider } = this.props;
    return (Array.isArray(dataProvider) ? dataProvider : dataProvider?.source) ?? [];
  }

  private _select(selectedItems: readonly any[]): void {
    const { onSelectionChange, selectableMulti } = this.props;
    this.setState({ selectedItems });
    onSelectionChange?.(selectableMulti ? selectedItems : (selectedItems[0] ?? null));
  }
}
