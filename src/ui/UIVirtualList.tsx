import { type CSSProperties, createRef, Fragment, type KeyboardEvent, type MouseEvent, type ReactNode } from 'react';
import { flushSync } from 'react-dom';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { ViewComponent } from './ViewComponent';

interface UIVirtualListProps {
  /** A collection or a list of items, each with an id of its own. An empty one leaves the rows that are shown. */
  dataProvider?: { source: any[] } | any[] | null;
  rowHeight?: number;
  /** Draws the row of an item, which must take over the given style. */
  itemRendererFunction?: (item: any, properties: { style: CSSProperties }, index: number) => ReactNode;
  /** A press on the list beside its rows. */
  onClick?: (event: MouseEvent) => void;
  onScroll?: (offset: number, height: number, visibleHeight: number) => void;
  /** What the items were found by: another search begins at the top. */
  search?: string | null;
  /** Goes with the event that tells of each drawing. */
  listName?: string;
  /** What the rows are part of, for a screen reader. */
  role?: string;
}

/** A long list of rows of one height, of which only those in sight are built. It fills its place and follows its size. */
export class UIVirtualList extends ViewComponent<UIVirtualListProps> {
  static defaultProps: Partial<UIVirtualListProps> = { rowHeight: 100, listName: '' };

  private readonly _container = createRef<HTMLDivElement>();
  private _items: any[] = [];
  /** Built rows by index: while the user scrolls they stay as they are. */
  private readonly _rows = new Map<number, ReactNode>();
  private _offset = 0;
  private _height = 0;
  private _scrollWidth = 0;
  private readonly _observer = new ResizeObserver(() => this._measure());

  override _updateProps({ dataProvider }: UIVirtualListProps): void {
    const items = Array.isArray(dataProvider) ? dataProvider : dataProvider?.source;
    if (!items?.length) return;
    this._items = items;
    this._rows.clear();
  }

  /** Draws the items anew, after they have changed. */
  refresh(): void {
    this._updateProps(this.props);
    this.forceUpdate();
  }

  override componentMounted(): void {
    this._observe();
  }

  override componentDidUpdate({ search }: UIVirtualListProps): void {
    this._observe();
    if (!this._container.current) return;
    if (search !== this.props.search) this._container.current.scrollTop = 0;
    const { listName, rowHeight } = this.props;
    const hasScroll = this._items.length * rowHeight! > this._height;
    const payload = { listName, hasScroll, scrollWidth: this._scrollWidth };
    AppDispatcher.dispatchEvent(new AppEvent(AppEvent.VIRTUAL_LIST_RENDERED, this, payload));
  }

  override dispose(): void {
    super.dispose();
    this._observer.disconnect();
  }

  override render() {
    if (!this._items.length) return null;
    const height = this._items.length * this.props.rowHeight!;
    return (
      // biome-ignore lint/a11y: a press beside the rows takes the selection back, as a press on a row does
      <div
        ref={this._container}
        className={this.getClassName()}
        style={{ position: 'relative', height: '100%', overflow: 'auto' }}
        role={this.props.role}
        tabIndex={0}
        onClick={this.props.onClick}
        onKeyDown={this._handleKeyDown}
        onScroll={this._handleScroll}
      >
        <div className="listContainer" style={{ height, minHeight: height }}>
          {this._getVisibleIndexes().map((index) => this._getRow(index))}
        </div>
      </div>
    );
  }

  private _observe(): void {
    if (this._container.current) this._observer.observe(this._container.current);
  }

  private _measure(): void {
    const container = this._container.current;
    this._height = container?.clientHeight ?? 0;
    this._scrollWidth = container ? container.offsetWidth - container.clientWidth : 0;
    this.forceUpdate();
  }

  private _getVisibleIndexes(): number[] {
    if (!this._height) return [];
    const { rowHeight } = this.props;
    const first = Math.floor(this._offset / rowHeight!);
    const last = Math.min(Math.ceil((this._offset + this._height) / rowHeight!), this._items.length - 1);
    return Array.from({ length: Math.max(0, last - first + 1) }, (_, position) => first + position);
  }

  private _getRow(index: number): ReactNode {
    if (!this._rows.has(index)) {
      const { itemRendererFunction, rowHeight } = this.props;
      const item = this._items[index];
      const style: CSSProperties = {
        position: 'absolute',
        top: index * rowHeight!,
        left: 0,
        right: 0,
        height: rowHeight,
        contain: 'strict',
      };
      this._rows.set(index, <Fragment key={item.id ?? index}>{itemRendererFunction?.(item, { style }, index)}</Fragment>);
    }
    return this._rows.get(index);
  }

  /** Leads the focus from row to row, where rows can have it. */
  private readonly _handleKeyDown = (event: KeyboardEvent): void => {
    const container = this._container.current!;
    const rows = container.firstElementChild!.children as HTMLCollectionOf<HTMLElement>;
    const position = Array.prototype.indexOf.call(rows, event.target);
    if ((position < 0 && event.target !== container) || !rows[0]?.hasAttribute('tabindex')) return;
    const rowHeight = this.props.rowHeight!;
    const last = this._items.length - 1;
    const current = position < 0 ? Math.ceil(this._offset / rowHeight) - 1 : this._getVisibleIndexes()[position];
    const page = Math.max(1, Math.floor(this._height / rowHeight) - 1);
    const keys: Record<string, number> = {
      ArrowDown: current + 1,
      ArrowUp: current - 1,
      PageDown: current + page,
      PageUp: current - page,
      Home: 0,
      End: last,
    };
    if (!(event.key in keys)) return;
    event.preventDefault();
    const index = Math.min(last, Math.max(0, keys[event.key]));
    const top = index * rowHeight;
    container.scrollTop = Math.min(top, Math.max(this._offset, top + rowHeight - this._height));
    this._handleScroll();
    rows[this._getVisibleIndexes().indexOf(index)]?.focus({ preventScroll: true });
  };

  private readonly _handleScroll = (): void => {
    const { clientHeight, scrollHeight, scrollTop } = this._container.current!;
    const shown = this._getVisibleIndexes();
    this._offset = scrollTop;
    const now = this._getVisibleIndexes();
    // At once, or the user would see gaps.
    if (now[0] !== shown[0] || now.length !== shown.length) flushSync(() => this.forceUpdate());
    this.props.onScroll?.(scrollTop, scrollHeight, clientHeight);
  };
}
