import type { CSSProperties, ReactNode } from 'react';
import { EventDispatcher } from '#event/EventDispatcher';
import type { SimpleEvent } from '#event/SimpleEvent';
import type { BaseFieldProps } from './BaseField';
import { MultilineInputField } from './MultilineInputField';

/**
 * The title of a transfer, typed as a whole. The form splits it over two lines: this field shows the first, a field of its
 * own the second.
 */
export class MultiPrzelewTitleField extends MultilineInputField {
  /** Where the whole title lies. */
  override get fieldName(): string {
    return `${this.props.name}_subfield_0`;
  }

  override _updateProps(props: Readonly<BaseFieldProps>): void {
    super._updateProps({ ...props, name: `${props.name}_subfield_0` });
    if (this.data instanceof EventDispatcher) this.bindTo(this.data, 'change', props.name);
  }

  override handleDataChange(event: SimpleEvent): void {
    super.handleDataChange(event);
    if (event.payload === this.props.name) this.forceUpdate();
  }

  override getInputStyle(withSize = false): CSSProperties {
    const style = super.getInputStyle(withSize);
    const height = Number(this.fieldDef!.height) || 32;
    if (this.props.wizard) return { ...style, height: height * this.getFormattedValue().split('\n').length, resize: 'none' };
    return this.isFocused ? { ...style, height: 2 * height + 15, textAlign: 'left' } : style;
  }

  override _renderInlineLabel(): ReactNode {
    return super._renderInlineLabel(String(this.data?.[this.props.name!] ?? ''));
  }
}
