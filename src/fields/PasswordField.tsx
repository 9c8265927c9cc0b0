import type { KeyboardEvent, ReactElement } from 'react';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { FieldAction } from './FieldAction';
import { FieldTypes } from './FieldTypes';
import { TextInputField, type TextInputFieldProps } from './TextInputField';

/** A password, hidden until the user wants to see it. */
export class PasswordField extends TextInputField {
  static override defaultProps: Partial<TextInputFieldProps> = {
    ...TextInputField.defaultProps,
    type: FieldTypes.PASSWORD,
    showActionsInField: true,
  };

  override renderActions(): ReactElement<any>[] {
    const { showPassword } = this.state;
    return [
      <FieldAction key="show" label={showPassword ? 'Ukryj hasło' : 'Pokaż hasło'} onPress={this._toggle}>
        <Icon icon={showPassword ? Icons.PREVIEW : Icons.PREVIEW_OFF} size={24} />
      </FieldAction>,
      ...super.renderActions(),
    ];
  }

  override handleKeyUp(event: KeyboardEvent): void {
    const prompt = event.getModifierState('CapsLock') ? 'Caps Lock jest włączony' : '';
    if (this.fieldDef!.prompt === prompt) return;
    this.fieldDef!.prompt = prompt;
    this.forceUpdate();
  }

  private readonly _toggle = (): void => {
    const showPassword = !this.state.showPassword;
    this.fieldDef!.inputType = showPassword ? 'text' : 'password';
    this._setState({ showPassword });
  };
}
