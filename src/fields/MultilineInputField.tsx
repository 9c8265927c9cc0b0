import type { CSSProperties, ReactNode } from 'react';
import { TextAreaField } from './TextAreaField';

/** Several lines on an official form: the text fitted into its box, and typed into an area over it. */
export class MultilineInputField extends TextAreaField {
  private get _isOpen(): boolean {
    return Boolean(this.isFocused || this.props.wizard);
  }

  override getInputStyle(withSize = false): CSSProperties {
    const style = super.getInputStyle(withSize);
    return this._isOpen ? style : { ...style, opacity: 0 };
  }

  override renderContent(): ReactNode {
    return (
      <>
        {super.renderContent()}
        {!this._isOpen && this.getValue() && this._renderInlineLabel()}
      </>
    );
  }
}
