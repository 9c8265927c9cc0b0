import type { FocusEvent, KeyboardEvent, ReactElement } from 'react';
import type { SimpleCollection } from '#data/SimpleCollection';
import { PopoverOptionsVO } from '#ui/PopoverOptionsVO';
import { PopupManager } from '#ui/PopupManager';
import { FieldSearchList } from '../FieldSearchList';
import { FieldUtils } from '../FieldUtils';
import { FormFieldSearchExtension } from './FormFieldSearchExtension';
import { optionsOf } from './optionsOf';
import { TextInput } from './TextInput';

const SUGGESTIONS = 5;

/** A line of text with a list behind it, which goes on with what the user has begun. */
export class AutoCompleteInput extends TextInput {
  private readonly _overlayUid = `AutoCompleteTextInput.${this._id}.searchList`;
  private _list: FieldSearchList | null = null;
  /** The text is the user's own, and names no entry while he types. */
  private _isTyped = false;

  override componentWillUnmount(): void {
    this._onSearchCancel();
  }

  /** The list, where there is something to choose from. */
  private get _provider(): SimpleCollection | null {
    const provider = optionsOf(this.props.dataProvider);
    return provider?.length ? provider : null;
  }

  override onChange(value: string): void {
    this._isTyped = true;
    super.onChange(value);
    this._updateSearchList(value);
  }

  override onCommit(value: any): void {
    this._isTyped = false;
    super.onCommit(value);
    this._onSearchCancel();
  }

  override onFocus(event: FocusEvent): void {
    super.onFocus(event);
    if (this.props.blockManualInput && this._provider) (event.target as HTMLElement).blur();
  }

  /** An entry is shown by its label. */
  override formatValue(value: any): any {
    const provider = this._provider;
    const item = value && provider && FieldUtils.findDataProviderItem(provider, value);
    return item ? item[provider!.labelField] : super.formatValue(value);
  }

  override getFormattedValue(): any {
    const { focused, value } = this.state;
    return focused && !this._isTyped ? (this.formatValue(value) ?? '') : super.getFormattedValue();
  }

  // Suggestions

  private _updateSearchList(text: string): void {
    this._onSearchCancel();
    const provider = this._provider;
    const results = (provider && this.state.focused && text.length >= 2 && provider.findList(text)) || [];
    if (!results.length) return;
    const list = (
      <FieldSearchList
        id={this._overlayUid}
        results={results.slice(0, SUGGESTIONS)}
        field={this}
        dataProvider={provider!}
        cancelable={false}
        alwaysRefreshPosition
        onSelect={this._onSearchSelect}
      />
    );
    PopupManager.instance?.addOverlay(list, this.rootRef.current, this._overlayUid, PopoverOptionsVO.ofElement(list));
  }

  /** The list says that it is there, or that it has gone. */
  setSearchList(list: FieldSearchList | null): void {
    this._list = list;
  }

  private readonly _onSearchSelect = (item: any): void => {
    this.onCommit(item[this._provider!.dataField]);
  };

  private readonly _onSearchCancel = (): void => {
    PopupManager.instance?.removeOverlay(this._overlayUid);
  };

  protected override _onKeyDown(event: KeyboardEvent): void {
    const list = this._list;
    if (list && (event.key === 'ArrowDown' || event.key === 'ArrowUp')) {
      event.preventDefault();
      list.move(event.key === 'ArrowDown' ? 1 : -1);
    } else if (list?.activeItem && event.key === 'Enter') {
      event.preventDefault();
      this._onSearchSelect(list.activeItem);
    } else {
      super._onKeyDown(event);
    }
  }

  override renderExtensions(): ReactElement[] {
    const provider = this._provider;
    if (!provider || this.props.disabled) return super.renderExtensions();
    const search = <FormFieldSearchExtension key="search" dataProvider={provider} onChange={this._onSearchSelect} />;
    return [search, ...super.renderExtensions(true)];
  }
}
