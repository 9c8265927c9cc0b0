import { PopupManagerPosition } from '#ui/PopupManagerPosition';
import { textWidth } from '#ui/textWidth';
import { FieldSearchList } from './FieldSearchList';

export interface SelectOption {
  value: any;
  label: string;
}

/** The options of a drop-down control. */
export class SelectInputFieldPopover extends FieldSearchList {
  static override defaultProps = { ...FieldSearchList.defaultProps, posH: PopupManagerPosition.H_LEFT };

  private readonly _font = `16px ${getComputedStyle(document.body).fontFamily}`;

  override componentDidMount(): void {
    super.componentDidMount();
    this.componentDidUpdate();
  }

  override componentDidUpdate(): void {
    document.getElementById(this._rowId(this.state.active))?.scrollIntoView({ block: 'nearest' });
  }

  override readonly renderRow = ({ label, value }: SelectOption, index: number) => {
    const isActive = index === this.state.active;
    const isLong = textWidth(label, this._font) >= 0.95 * window.innerWidth;
    return (
      // biome-ignore lint/a11y/useFocusableInteractive: the focus stays in the input
      <div
        key={index}
        id={this._rowId(index)}
        role="option"
        aria-selected={isActive}
        aria-label={label ? undefined : 'Bez wyboru'}
        className={`custom-select-option${isActive ? ' selected' : ''}${isLong ? ' long-text-wrapped' : ''}`}
        title={isLong ? label : undefined}
        data-name={value}
        onMouseDown={(event) => this.handleSelect(event, this.results[index])}
      >
        {label}
      </div>
    );
  };
}
