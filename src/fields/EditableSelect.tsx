import type { InputHTMLAttributes, KeyboardEvent, ReactNode } from 'react';
import { PopoverOptionsVO } from '#ui/PopoverOptionsVO';
import { PopupManager } from '#ui/PopupManager';
import { UIComponent } from '#ui/UIComponent';
import { looselyEqual } from '#util/looselyEqual';
import type { FieldSearchList } from './FieldSearchList';
import { SelectInputFieldPopover, type SelectOption } from './SelectInputFieldPopover';

interface EditableSelectProps {
  options: SelectOption[];
  /** The chosen option's value, and the text that the input shows. */
  value?: unknown;
  text: string;
  /** A text of one's own may be typed. */
  editable?: boolean;
  /** What the input gets beside its own. */
  inputProps?: InputHTMLAttributes<HTMLInputElement>;
  /** An option was chosen. */
  onValueCommit: (value: any) => void;
}

/** A drop-down control: an input with a list of options, which the arrow keys steer. */
export class EditableSelect extends UIComponent<EditableSelectProps, { isOpen: boolean; active: string | null }> {
  private _list: FieldSearchList | null = null;
  /** The list was open when the press began, which has closed it by now. */
  private _wasOpen = false;

  override getInitialState() {
    return { ...super.getInitialState(), isOpen: false, active: null };
  }

  override dispose(): void {
    super.dispose();
    this._removePopover();
  }

  private get _listId(): string {
    return `select_${this.uid}`;
  }

  /** The list says that it is there, or that it has gone. */
  setSearchList(list: FieldSearchList | null): void {
    this._list = list;
    if (this.mounted) this.setState({ isOpen: Boolean(list), active: null });
  }

  /** A press begins on what opens and closes the list. */
  readonly notePress = (): void => {
    this._wasOpen = Boolean(this._list);
  };

  readonly toggleSelectPopover = (): void => {
    const wasOpen = this._wasOpen || this._list;
    this._wasOpen = false;
    if (wasOpen) this._removePopover();
    else this.renderSelectPopover();
  };

  renderSelectPopover(): void {
    const { options, value } = this.props;
    const popover = (
      <SelectInputFieldPopover
        id={this._listId}
        results={options}
        active={options.findIndex((option) => option.value !== '' && looselyEqual(option.value, value))}
        field={this}
        onSelect={this._choose}
        style={{ minWidth: this.element?.offsetWidth }}
        alwaysRefreshPosition
      />
    );
    PopupManager.instance?.addOverlay(popover, this.element, this._listId, PopoverOptionsVO.ofElement(popover));
  }

  _removePopover(): void {
    PopupManager.instance?.removeOverlay(this._listId);
  }

  private readonly _choose = ({ value }: SelectOption): void => {
    this._removePopover();
    this.props.onValueCommit(value);
  };

  private readonly _handleKeyDown = (event: KeyboardEvent): void => {
    const list = this._list;
    if (event.key === 'ArrowDown' || event.key === 'ArrowUp') {
      if (list) this.setState({ active: list.move(event.key === 'ArrowDown' ? 1 : -1) });
      else this.renderSelectPopover();
    } else if (list?.activeItem && event.key === 'Enter') {
      this._choose(list.activeItem);
    } else {
      return;
    }
    event.preventDefault();
  };

  override render(): ReactNode {
    const { editable, inputProps, text } = this.props;
    const { active, isOpen } = this.state;
    return (
      <div {...this._getValidProps()} className={`${this.getClassName()} ${editable ? 'editable' : 'noneditable'}`}>
        <input
          {...inputProps}
          type="text"
          role="combobox"
          aria-haspopup="listbox"
          aria-expanded={isOpen}
          aria-controls={isOpen ? this._listId : undefined}
          aria-activedescendant={active ?? undefined}
          className="fieldInput"
          autoComplete="off"
          data-testid="EditableSelect"
          value={text}
          readOnly={!editable}
          onPointerDown={this.notePress}
          onClick={this.toggleSelectPopover}
          onKeyDown={this._handleKeyDown}
          onBlur={(event) => {
            this._removePopover();
            inputProps?.onBlur?.(event);
          }}
        />
      </div>
    );
  }
}
