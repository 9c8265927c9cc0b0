import type { FocusEvent, InputHTMLAttributes, ReactNode } from 'react';
import { BaseField, type BaseFieldProps } from './BaseField';
import { isSameValue } from './isSameValue';

/**
 * A field whose value is something else than the text typed for it: a number, a date, an entry of a list. The text is read
 * when the edit ends, and what was understood takes its place.
 */
export abstract class ParsedField<P = object, S = object> extends BaseField<P, S> {
  /** What the user has typed and not committed yet. */
  protected _typed: string | null = null;

  /** The value that a typed text stands for. */
  protected abstract _read(text: string): any;

  /** Why a typed text stands for no value, where the user must learn of it. */
  protected _refuse(_text: string): string | null {
    return null;
  }

  /** The user's own text in place of a value: being typed, or left there unread. */
  protected get _ownText(): string | null {
    return this._typed ?? this.fieldDef?._unread?.text ?? null;
  }

  override _updateProps(props: Readonly<P & BaseFieldProps>): void {
    super._updateProps(props);
    const def = this.fieldDef!;
    if (!def._unread || def._unread.record === this.data) return;
    // Another record knows nothing of it.
    def._unread = null;
    def.errors = [];
  }

  override get isEdited(): boolean {
    return this._typed !== null;
  }

  override _shouldUpdateOnValueChange(): boolean {
    return true;
  }

  override _handleValueChange(value: any): void {
    // The text gives way to any value but its own.
    if (!isSameValue(value, this.getValue())) this._setText(null);
    super._handleValueChange(value);
    this._updateFieldDefText(this.getFormattedValue());
  }

  override handleChange(event: any): void {
    super.handleChange(event);
    if (event.defaultPrevented) return;
    this._type(event.target.value);
    // Two texts may have one value.
    this.forceUpdate();
  }

  protected _type(text: string): void {
    this._setText(text);
  }

  private _setText(text: string | null): void {
    this._typed = text;
    if (this.fieldDef) this.fieldDef._unread = null;
  }

  override getTypedValue(): any {
    return this._typed === null ? this.getValue() : this._read(this._typed);
  }

  /** A text that cannot be read stays for the user to mend. */
  protected _commit(): void {
    const text = this._typed;
    this._take(this.getTypedValue());
    const reason = text && this._refuse(text);
    if (reason) this.fieldDef!._unread = { text, reason, record: this.data };
  }

  /** Commits a value in place of whatever was typed. */
  protected _take(value: unknown): void {
    this._typed = null;
    this.dispatchChange(value);
    this.forceUpdate();
  }

  override commitInput(): void {
    if (this.isEdited) this._commit();
  }

  override _enterPress(): void {
    this._commit();
  }

  override onFocusOut(event?: FocusEvent): void {
    if (this.isFocused) {
      if (this.omitChange && !this.isEdited) this.revalidate();
      else this._commit();
      this._looseFocus();
    }
    super.onFocusOut(event);
  }

  override getInputText(): string {
    return this._ownText ?? this.getFormattedValue();
  }

  /** The input with the formatted value over it, where the layout wants it so. */
  protected _renderInput(props?: InputHTMLAttributes<HTMLInputElement> & { 'data-testid'?: string }): ReactNode {
    const { inputMode, inputType } = this.fieldDef!;
    return (
      <>
        {this._renderInlineLabel(this._ownText ?? undefined)}
        <input
          {...this.inputProps}
          className="fieldInput"
          style={{ ...this.getInputStyle(), ...this.fieldFormatStyles() }}
          value={this.getInputText()}
          disabled={this.isDisabled()}
          type={inputType}
          inputMode={inputMode as 'text'}
          autoComplete="off"
          onFocus={(event) => this.onFocusIn(event)}
          onBlur={(event) => this.onFocusOut(event)}
          onChange={(event) => this.handleChange(event)}
          onKeyPress={this.checkKeyPress}
          {...props}
        />
      </>
    );
  }
}
