import type { CSSProperties, ReactNode } from 'react';
import { TextInputField, type TextInputFieldProps } from './TextInputField';

interface TextAreaFieldProps {
  rows?: number;
  cols?: number;
}

/** A field for several lines of text. */
export class TextAreaField<P = object, S = object> extends TextInputField<P & TextAreaFieldProps, S> {
  static override defaultProps: Partial<TextInputFieldProps & TextAreaFieldProps> = {
    ...TextInputField.defaultProps,
    rows: 4,
    cols: 0,
  };

  override getInputStyle(withSize = false): CSSProperties {
    const style = super.getInputStyle(withSize);
    if (!this.props.wizard) return style;
    const { width: _, ...rest } = style;
    return style.height ? { ...rest, height: Math.min(Number(style.height), 150) } : rest;
  }

  override getContentStyle(): CSSProperties | undefined {
    return this.props.wizard ? { height: this.getInputStyle(true).height } : super.getContentStyle();
  }

  override _getLabelStyle(text: string): CSSProperties {
    return { ...super._getLabelStyle(text), alignItems: 'baseline' };
  }

  /** Begins a new line. */
  override _enterPress(): void {}

  override renderContent(): ReactNode {
    const { cols, rows } = this.props;
    const style = this.getInputStyle(true);
    return (
      <>
        <textarea
          {...this.inputProps}
          className="fieldInput"
          style={Number(style.height) < 27 ? { ...style, overflow: 'hidden' } : style}
          value={this.getInputText()}
          disabled={this.isDisabled()}
          inputMode={this.fieldDef!.inputMode as 'text'}
          rows={rows}
          cols={cols || undefined}
          data-testid={`textInputField_${this.fieldName}`}
          onFocus={(event) => this.onFocusIn(event)}
          onBlur={(event) => this.onFocusOut(event)}
          onChange={(event) => this.handleChange(event)}
          onKeyPress={this.checkKeyPress}
        />
        {!this.getValue() && this._renderInlineLabel()}
      </>
    );
  }
}
