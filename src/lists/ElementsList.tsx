import { type CSSProperties, createRef, type ReactElement, type ReactNode } from 'react';
import { Config } from '#settings/Config';
import { KeyboardShortcutManager } from '#ui/KeyboardShortcutManager';
import { UIVirtualList } from '#ui/UIVirtualList';
import { ViewComponent } from '#ui/ViewComponent';
import { ItemDefinitions } from './ItemDefinitions';
import type { ListDisplaySettingsVO } from './ListDisplaySettingsVO';
import { ListLoaderVO } from './ListLoaderVO';
import { SelectionMode } from './SelectionMode';
import { TableLoaderRenderer } from './TableLoaderRenderer';
import { TablePart } from './TablePart';

interface ElementsListProps {
  dataProvider: { source: any[] };
  displaySettings: ListDisplaySettingsVO;
  selectedItems?: readonly any[];
  /** Told of each request; the owner decides what becomes of the selection. `mode` is one of `SelectionMode`. */
  onSelectionChange?: (item: any, selected: boolean, mode: number, fromBox: boolean) => void;
  /** A press beside the rows takes the selection back. */
  onSelectionClear?: () => void;
  onScroll?: (offset: number, height: number, visibleHeight: number) => void;
  /** The titles above the columns. */
  headerElement?: ReactElement | null;
  showLp?: boolean;
  /** Each row has a box to select it with others. */
  selectableMulti?: boolean;
}

const ROW_HEIGHT = 43;

/** The table of a list page: each item as the row of its kind, below the titles of the columns. */
export class ElementsList extends ViewComponent<ElementsListProps> {
  private readonly _list = createRef<UIVirtualList>();

  /** Draws the items anew, after they have changed. */
  refresh(): void {
    this._list.current?.refresh();
  }

  readonly handleSelect = (item: any, single = true, fromBox = false): void => {
    const { CTRL, SHIFT } = KeyboardShortcutManager;
    const mode = SHIFT ? SelectionMode.SHIFT : CTRL || !single ? SelectionMode.CTRL : SelectionMode.SINGLE;
    this.props.onSelectionChange?.(item, true, mode, fromBox);
  };

  readonly handleDeselect = (item: any, _single?: boolean, fromBox = false): void => {
    this.props.onSelectionChange?.(item, false, SelectionMode.SINGLE, fromBox);
  };

  override render(): ReactNode {
    const { dataProvider, headerElement, onScroll, selectableMulti } = this.props;
    return (
      <div className={`SimpleList SimpleSelectableList ${this.getClassName()} virtual`}>
        <TablePart
          as="grid"
          className={headerElement ? 'virtualContainer' : 'virtualContainer noHeader'}
          aria-label="Lista"
          aria-rowcount={dataProvider.source.length + 1}
          aria-multiselectable={selectableMulti}
        >
          {headerElement}
          <UIVirtualList
            ref={this._list}
            role="rowgroup"
            listName="simpleList"
            rowHeight={ROW_HEIGHT}
            dataProvider={dataProvider}
            itemRendererFunction={this._makeRowRenderer()}
            onClick={this._clearSelection}
            onScroll={onScroll}
          />
        </TablePart>
      </div>
    );
  }

  private _makeRowRenderer(): (item: any, properties: { style: CSSProperties }, index: number) => ReactNode {
    const { displaySettings: settings, selectableMulti, selectedItems, showLp } = this.props;
    const displayColumns = settings.getDisplayColumnDefs(Config.isMobile() ? [settings.mobileColumn] : settings.displayColumns);
    const shared = {
      ...{ displayColumns, selectedItems, settings, showLp, showSelectBox: selectableMulti },
      onSelect: this.handleSelect,
      onDeselect: this.handleDeselect,
      tabIndex: -1,
    };
    return (item, { style }, index) =>
      item instanceof ListLoaderVO ? (
        <TableLoaderRenderer {...{ displayColumns, showLp, style }} />
      ) : (
        ItemDefinitions.getRendererElement(item, { ...shared, style, index })
      );
  }

  private readonly _clearSelection = (): void => {
    if (this.props.selectedItems?.length) this.props.onSelectionClear?.();
  };
}
