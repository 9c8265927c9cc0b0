import type { MouseEvent } from 'react';
import type { SimpleCollection } from '#data/SimpleCollection';
import type { BasePopoverProps } from '#ui/BasePopover';
import { Markup } from '#ui/Markup';
import { Popover, type PopoverProps } from '#ui/Popover';
import { PopupManagerPosition } from '#ui/PopupManagerPosition';
import type { UIComponentProps } from '#ui/UIComponent';

interface FieldSearchListProps {
  results: any[] | null;
  field: { setSearchList(list: FieldSearchList | null): void };
  dataProvider?: SimpleCollection;
  /** The entry that is marked at first. */
  active?: number;
  onSelect: (item: any) => void;
  /** Names the list for the input that it belongs to. */
  id?: string;
}

/** The entries that go on as the text in a field begins. The input keeps the focus and steers the list. */
export class FieldSearchList extends Popover<FieldSearchListProps, { results: any[] | null; active: number }> {
  static override defaultProps: Partial<PopoverProps & BasePopoverProps & UIComponentProps> = {
    ...Popover.defaultProps,
    posV: PopupManagerPosition.V_BOTTOM_OUTSIDE,
    posH: PopupManagerPosition.H_JUSTIFY,
  };

  override getInitialState() {
    return { ...super.getInitialState(), results: null, active: this.props.active ?? -1 };
  }

  override componentDidMount(): void {
    super.componentDidMount();
    this.props.field.setSearchList(this);
  }

  override dispose(): void {
    super.dispose();
    this.props.field.setSearchList(null);
  }

  get results(): any[] {
    return this.state.results ?? this.props.results ?? [];
  }

  /** The entry that the arrow keys have reached. */
  get activeItem(): any {
    return this.results[this.state.active] ?? null;
  }

  /** Marks the next entry, or the one before; returns its element's id. */
  move(step: number): string {
    const count = this.results.length;
    const { active } = this.state;
    const next = active < 0 && step < 0 ? count - 1 : (active + step + count) % count;
    this.setState({ active: next });
    return this._rowId(next);
  }

  protected _rowId(index: number): string {
    return `${this.props.id}-${index}`;
  }

  /** Before the input loses the focus. */
  handleSelect(event: MouseEvent, item: any): void {
    event.preventDefault();
    console.log('FieldSearchList.handleSelect', item?.id);
    this.props.onSelect(item);
  }

  readonly renderRow = (item: any, index: number) => {
    const { searchListLabelField, searchListRowHeight } = this.props.dataProvider!;
    const isActive = index === this.state.active;
    return (
      // biome-ignore lint/a11y/useFocusableInteractive: the focus stays in the input
      <div
        key={`row-${index}`}
        id={this._rowId(index)}
        role="option"
        aria-selected={isActive}
        className={`kavelui-ListItem${isActive ? ' selected' : ''}`}
        style={{ height: searchListRowHeight }}
        onMouseDown={(event) => this.handleSelect(event, item)}
      >
        <Markup html={String(item[searchListLabelField] ?? '')} />
      </div>
    );
  };

  override renderChildren() {
    return (
      <div role="listbox" id={this.props.id} aria-label="Podpowiedzi">
        {this.results.map(this.renderRow)}
      </div>
    );
  }

  override render() {
    return this.results.length ? super.render() : null;
  }
}
