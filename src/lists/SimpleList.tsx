import type { ReactNode } from 'react';
import type { ClassFactory } from '#actions/ClassFactory';
import { EventDispatcher } from '#event/EventDispatcher';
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
}

/** A short list, whose rows are all there, and its selection. */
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
    const { itemRenderer, selectable, selectableMulti } = this.props;
    const handlers = { onSelect: this.handleSelect, onDeselect: this.handleDeselect };
    const properties = { selectedItems: this.state.selectedItems, ...((selectable || selectableMulti) && handlers) };
    return (
      <TablePart as="grid" className={this.getClassName()} aria-multiselectable={selectableMulti}>
        {this._items.map((item, index) => itemRenderer.getViewInstance(item, { ...properties, index }, item.id ?? index))}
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
