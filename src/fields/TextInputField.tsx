import type { FocusEvent, KeyboardEvent, ReactElement, ReactNode } from 'react';
import type { SimpleCollection } from '#data/SimpleCollection';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Config } from '#settings/Config';
import { PopoverOptionsVO } from '#ui/PopoverOptionsVO';
import { PopupManager } from '#ui/PopupManager';
import { BrowserUtil } from '#util/BrowserUtil';
import { BaseField, type BaseFieldProps, type BaseFieldState } from './BaseField';
import { FieldDeselectAction } from './FieldDeselectAction';
import { FieldSearchAction } from './FieldSearchAction';
import { FieldSearchList } from './FieldSearchList';
import { FieldTypes } from './FieldTypes';
import { FieldUtils } from './FieldUtils';
import { showFieldSearch } from './showFieldSearch';

export interface TextInputFieldProps extends BaseFieldProps {
  showFieldDeselectAction?: boolean;
  deselectActionSize?: number;
  /** Blanks around the text go when the user leaves. */
  trim?: boolean;
  autocomplete?: string;
  /** An entry of the list was chosen. */
  onSelect?: (field: any, name: string, item: any) => void;
  onDeselect?: () => void;
}

interface TextInputFieldState extends BaseFieldState {
  /** The id of the suggestion that the arrow keys have reached. */
  suggestion: string | null;
}

const SUGGESTIONS = 5;

/**
 * A field for one line of text. Where a list stands behind it, it shows the label of the chosen entry, suggests entries
 * while the user types and opens a search page.
 */
export class TextInputField<P = object, S = object> extends BaseField<P & TextInputFieldProps, S & TextInputFieldState> {
  static override defaultProps: Partial<TextInputFieldProps> = {
    ...BaseField.defaultProps,
    showFieldDeselectAction: true,
    deselectActionSize: 16,
    autocomplete: 'off',
  };

  /** The text is the user's own, and not committed yet. */
  private _isEdited = false;
  private _searchList: FieldSearchList | null = null;
  /** The entry found last, since a look-up may go through thousands. */
  private _found: { provider: SimpleCollection; count: number; value: unknown; item: any } | null = null;

  override getInitialState(): S & TextInputFieldState {
    return { ...super.getInitialState(), suggestion: null };
  }

  override dispose(): void {
    super.dispose();
    this._searchList?.cancel();
  }

  override _shouldUpdateOnValueChange(): boolean {
    return true;
  }

  override isHoverable(): boolean {
    return !this._searchList && Boolean(this.props.inline) && super.isHoverable();
  }

  // The list behind the field

  /** The list, where there is something to choose from. */
  private get _choices(): SimpleCollection | null {
    const provider = this.getDataProvider();
    return provider && (!provider.loaded || provider.length) ? provider : null;
  }

  private _findItem(value: unknown): any {
    const provider = this._choices;
    if (!provider?.loaded || !value) return null;
    const { _found: found } = this;
    if (found?.provider === provider && found.count === provider.length && found.value === value) return found.item;
    const item = FieldUtils.findDataProviderItem(provider, value, this._getProviderLabelField());
    this._found = { provider, count: provider.length, value, item };
    return item;
  }

  override _formatValue(value: any): string {
    if (!this._choices) return super._formatValue(value);
    const item = this._findItem(value);
    this._updateFieldDefSelectedItem(item);
    if (item) return String(item[this._getProviderLabelField()] ?? '');
    return this._isSelectRequired() ? '' : super._formatValue(value);
  }

  /** What a list that takes only its own entries makes of a value: the key of the entry that it names, or nothing. */
  _changeValueByDataField(value: any, provider: SimpleCollection): any {
    const { dataField, labelField } = provider;
    const item = provider.getItemByParam(dataField, value) ?? provider.getItemByParam(labelField, value);
    return item?.[dataField] ?? '';
  }

  override _handleValueChange(value: any): void {
    super._handleValueChange(value);
    if (this.disposed) return;
    this._updateFieldDefText(this.getFormattedValue());
    // Not while the page is being drawn, since the form hears of it.
    if (value && !this._isEdited && this.getDataProvider()?.validateProvider) this._later(0, () => this._checkEntry());
  }

  private _checkEntry(): void {
    const provider = this.getDataProvider();
    const value = this.getValue();
    if (!value || this._isEdited || !provider?.loaded) return;
    const known = this._changeValueByDataField(value, provider);
    if (known !== value) this.dispatchChange(known);
  }

  // Typing

  /** What the field lets stand of a typed text. */
  protected _mask(text: string): string {
    return text;
  }

  override handleChange(event: any): void {
    const { target } = event;
    const masked = this._mask(target.value);
    // Only when it differs: the cursor goes to the end.
    if (masked !== target.value) target.value = masked;
    super.handleChange(event);
    if (event.defaultPrevented) return;
    const text = target.value;
    this._isEdited = true;
    if (this.omitChange) this._handleValueChange(text);
    else this.dispatchChange(text, false);
    this._later(10, () => this._updateSearchList(text));
  }

  handleKeyUp(_event: KeyboardEvent<HTMLInputElement>): void {}

  /** What is committed of a typed text. */
  protected _cleanText(text: string): string {
    const { maxChars = 0 } = this.fieldDef ?? {};
    const trimmed = this.props.trim ? text.trim() : text;
    // Blanks around a pasted text must not cost it its end.
    return maxChars && trimmed.length > maxChars ? trimmed.trim().slice(0, maxChars) : trimmed;
  }

  private _commit(): void {
    const provider = this.getDataProvider();
    // A look-up may have filled the record in the meantime: only what was typed is written.
    let value = this._isEdited || !this.data ? this.getValue() : this._getValueFromData();
    // What somebody only goes through stays whole, also where it came longer than the field takes.
    if (typeof value === 'string' && this._isEdited) value = this._cleanText(value);
    if (value && provider?.validateProvider && provider.loaded) value = this._changeValueByDataField(value, provider);
    this._isEdited = false;
    this.dispatchChange(value, true);
  }

  override get isEdited(): boolean {
    return this._isEdited;
  }

  override commitInput(): void {
    if (this._isEdited) this._commit();
  }

  override _enterPress(): void {
    this._commit();
  }

  override onFocusOut(event?: FocusEvent): void {
    if (this.isFocused) {
      if (this.omitChange && !this._isEdited) this.revalidate();
      else this._commit();
      this._looseFocus();
      // A press on the list comes after it.
      this._later(400, () => this.isFocused || this._searchList?.cancel());
    }
    super.onFocusOut(event);
  }

  override checkKeyDown(event: KeyboardEvent): void {
    const list = this._searchList;
    const isArrow = event.key === 'ArrowDown' || event.key === 'ArrowUp';
    if (list && isArrow) {
      event.preventDefault();
      this._setState({ suggestion: list.move(event.key === 'ArrowDown' ? 1 : -1) });
    } else if (list?.activeItem && event.key === 'Enter') {
      event.preventDefault();
      this.onSearchSelect(list.activeItem);
    } else if (this._isSelectRequired() && !this.isDisabled() && event.target instanceof HTMLInputElement) {
      this._checkChoiceKey(event);
    } else {
      super.checkKeyDown(event);
    }
  }

  /** A field that takes only entries of its list opens the search page by key, at once with what is typed, and is emptied by key. */
  private _checkChoiceKey(event: KeyboardEvent): void {
    if (['Enter', ' ', 'ArrowDown'].includes(event.key)) {
      event.preventDefault();
      // The key that chose an entry may still be down.
      if (!event.repeat) this.showSearch();
    } else if (['Delete', 'Backspace'].includes(event.key) && this.getValue() && this.props.showFieldDeselectAction) {
      event.preventDefault();
      this.onDeselect();
    } else if (isTyped(event)) {
      event.preventDefault();
      this.showSearch(this.onSelect, event.key);
    } else {
      super.checkKeyDown(event);
    }
  }

  // Choosing

  override renderActions(): ReactElement<any>[] {
    const choices = this._choices;
    const { deselectActionSize, inline, showFieldDeselectAction } = this.props;
    const { focused, over } = this.state;
    const actions: ReactElement<any>[] = [];
    if (choices && !this.isDisabled()) {
      actions.push(
        <FieldSearchAction
          key="search"
          dataProvider={choices}
          visible={Boolean(!inline || over || focused)}
          mouseOnly={this._isSelectRequired()}
          onPress={() => this.showSearch()}
        />,
      );
      if (focused && showFieldDeselectAction && this.getValue()) {
        actions.push(<FieldDeselectAction key="deselect" size={deselectActionSize} onDeselect={this.onDeselect} />);
      }
    }
    return [...actions, ...super.renderActions()];
  }

  /** What is found in the list, as it is offered: a field may know which entries are likely. */
  arrangeChoices(items: any[]): any[] {
    return items;
  }

  /** Opens the page with all entries of the list. Whoever asks for the entry gets it in place of the field. */
  showSearch(onComplete: (item: any) => void = this.onSelect, searchText = ''): void {
    const choices = this._choices;
    if (!choices) return;
    this._later(0, () => this.removePopoverActions());
    showFieldSearch(this, choices, onComplete, searchText);
  }

  /** A field that takes only entries of its list opens the search page where others take the cursor. */
  override onContentMouseDown(event?: any): void {
    if (!this._isSelectRequired() || this.isDisabled()) return;
    event?.preventDefault();
    this.focus();
    this.showSearch();
  }

  readonly onSelect = (item: any): void => {
    this._select(item);
  };

  /** Takes an entry of the list. */
  protected _select(item: any): void {
    if (item) {
      const value = item[this.getDataProvider()!.dataField];
      this._isEdited = false;
      this.dispatchChange(value, true);
      this.props.onSelect?.(this, this.fieldName, item);
      this._later(100, () => this.revalidate());
      AppDispatcher.dispatchEvent(new AppEvent(AppEvent.FORM_FIELD_SELECT, this, item));
    }
    this._updateFieldDefSelectedItem(item);
  }

  readonly onDeselect = (): void => {
    const { onDeselect, type } = this.props;
    if (type === FieldTypes.AKTOWKA && onDeselect) {
      onDeselect();
      return;
    }
    this._isEdited = false;
    this.dispatchChange('', true);
    this._updateFieldDefSelectedItem(null);
  };

  // Suggestions

  _updateSearchList(text: string): void {
    const choices = this._choices;
    const isOffered = this.isFocused && choices?.loaded && text.length >= 2 && Config.isTablet() && !BrowserUtil.isEdgeOrIE();
    const results = isOffered ? this.arrangeChoices(choices.findList(text) ?? []).slice(0, SUGGESTIONS) : [];
    if (this._searchList && results.length) {
      this._searchList.setState({ results, active: -1 });
      this._setState({ suggestion: null });
    } else if (this._searchList) {
      this._searchList.cancel();
    } else if (results.length) {
      const list = (
        <FieldSearchList
          id={this._listId}
          results={results}
          field={this}
          dataProvider={choices!}
          alwaysRefreshPosition
          onSelect={this.onSearchSelect}
        />
      );
      const options = PopoverOptionsVO.ofElement(list);
      PopupManager.instance?.addOverlay(list, this._getInternalInput(), `${this.name}.searchList`, options);
    }
  }

  private get _listId(): string {
    return `${this.inputId}-list`;
  }

  /** The list says that it is there, or that it has gone. */
  setSearchList(list: FieldSearchList | null): void {
    this._searchList = list;
    this._setState({ suggestion: null });
    if (!this.disposed) this.forceUpdate();
  }

  readonly onSearchSelect = (item: any): void => {
    this.onSelect(item);
    this._searchList?.cancel();
  };

  // Drawing

  /** The text in the input: while the user types, just what he typed. */
  override getInputText(): string {
    return this._isEdited ? String(this.getValue() ?? '') : this.getFormattedValue();
  }

  isInputReadOnly(): boolean {
    return this._isSelectRequired();
  }

  /** A chosen text is read, not replaced: browsers mark it and scroll to its end. */
  private _showBeginning(input: HTMLInputElement): void {
    input.setSelectionRange(0, 0);
    this._later(0, () => {
      input.scrollLeft = 0;
    });
  }

  /** What tells of the list behind the input. */
  private _getListProps(): object | null {
    if (!this._choices) return null;
    const role = { role: 'combobox', 'aria-expanded': Boolean(this._searchList) };
    if (this._isSelectRequired()) return { ...role, 'aria-haspopup': 'dialog' };
    const isOpen = Boolean(this._searchList);
    return {
      ...role,
      'aria-autocomplete': 'list',
      'aria-controls': isOpen ? this._listId : undefined,
      'aria-activedescendant': this.state.suggestion ?? undefined,
    };
  }

  override renderContent(): ReactNode {
    const { fieldDef, props } = this;
    return (
      <>
        {this._renderInlineLabel()}
        <input
          {...this.inputProps}
          {...this._getListProps()}
          className={`fieldInput${this._isSelectRequired() ? ' selectRequired' : ''}`}
          style={{ ...this.getInputStyle(), ...this.fieldFormatStyles() }}
          value={this.getInputText()}
          disabled={this.isDisabled()}
          readOnly={this.isInputReadOnly()}
          type={fieldDef!.inputType}
          inputMode={fieldDef!.inputMode as 'text'}
          autoComplete={props.autocomplete}
          data-testid={`textInputField_${this.fieldName}`}
          onFocus={(event) => {
            if (this.isInputReadOnly()) this._showBeginning(event.target);
            this.onFocusIn(event);
          }}
          onBlur={(event) => this.onFocusOut(event)}
          onChange={(event) => this.handleChange(event)}
          onKeyPress={this.checkKeyPress}
          onKeyUp={(event) => this.handleKeyUp(event)}
        />
      </>
    );
  }
}

/** The key writes a letter: those with marks need AltGr, which is Ctrl and Alt on some systems. */
function isTyped(event: KeyboardEvent): boolean {
  const { altKey, ctrlKey, key, metaKey } = event;
  return key.length === 1 && !metaKey && (event.getModifierState('AltGraph') || ctrlKey === altKey);
}
