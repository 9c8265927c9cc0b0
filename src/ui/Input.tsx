import type { KeyboardEvent } from 'react';
import { UIComponent, type UIComponentProps } from './UIComponent';

interface InputProps {
  type?: string;
  value?: string | number | null;
  placeholder?: string;
  id?: string;
  name?: string;
  'data-lpignore'?: string;
  /** The field takes the focus when it appears. */
  focused?: boolean;
  /** Enter was pressed. */
  onSubmit?: (event: KeyboardEvent<HTMLInputElement>) => void;
}

/** A field for one line of text; the owner keeps the text and gives it back as `value` in the same event. */
export class Input extends UIComponent<InputProps> {
  static override defaultProps: Partial<InputProps & UIComponentProps> = {
    ...UIComponent.defaultProps,
    type: 'text',
    modifier: 'default',
    focusable: true,
  };

  override htmlPropsList = [...UIComponent.HTML_PROPS, 'placeholder', 'value', 'type', 'id', 'name', 'data-lpignore'];
  override clickRole = null;
  declare element: HTMLInputElement | null;

  override componentDidMount(): void {
    super.componentDidMount();
    // At once: the first letters must not be lost. The dialog around the field may not stand in its place yet.
    if (this.props.focused) this.element?.focus({ preventScroll: true });
  }

  override render() {
    return <input {...this._getValidProps()} value={this.props.value ?? ''} onKeyDown={this._handleKeyDown} />;
  }

  private readonly _handleKeyDown = (event: KeyboardEvent<HTMLInputElement>): void => {
    if (event.key === 'Enter' && !event.nativeEvent.isComposing) this.props.onSubmit?.(event);
  };
}
