/*
 * Draws a field definition as a button whose press goes to the record as an event and writes no
 * value into it.
 */
import type { ReactNode } from 'react';
import { AppEvent } from '#event/AppEvent';
import { EventDispatcher } from '#event/EventDispatcher';
import { Button } from '#ui/Button';
import { BaseField } from './BaseField';

/** A button on a form that runs a formula of its definition. */
export class ButtonField extends BaseField {
  readonly onClick = (): void => {
    const { data, fieldDef } = this;
    // A record that is no dispatcher, such as a plain object or null, lets the press pass without
    // effect.
    if (data instanceof EventDispatcher) data.dispatchEvent(new AppEvent(AppEvent.FORM_BUTTON_ACTION, this, fieldDef));
  };

  override render(): ReactNode {
    const def = this.fieldDef;
    if (!def?.visible) return null;
    // Hidden fields have left by now, so the warning names only visible ones.
    if (!def.valid_default_value) {
      console.warn('ButtonField.render', 'invalid fieldDef.valid_default_value', def.id);
      return null;
    }
    return (
      <div className={this.getFullClassName()} style={this.getFieldStyle()}>
        <Button modifier="quiet" disabled={this.isDisabled()} onClick={this.onClick}>
          {def.label}
        </Button>
        {this.renderActions()}
      </div>
    );
  }
}
