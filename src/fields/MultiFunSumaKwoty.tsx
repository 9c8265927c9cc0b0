import type { FocusEvent, KeyboardEvent, MouseEvent, ReactElement, ReactNode } from 'react';
import type { BaseFieldProps } from './BaseField';
import { BaseForm } from './BaseForm';
import { CurrencyField } from './CurrencyField';
import { PartsPopover } from './PartsPopover';

/** A sum whose amounts are typed one by one; the form adds them up. */
export class MultiFunSumaKwoty extends CurrencyField<{ subFields?: readonly ReactElement<BaseFieldProps>[] | null }> {
  private readonly _popover = new PartsPopover(this, () => {
    const { subFields } = this.props;
    return subFields?.length ? { fields: subFields, focusOn: this._popover.lastName ?? subFields[0].props.name } : null;
  });

  override onFocusIn(event?: FocusEvent): void {
    super.onFocusIn(event);
    this._popover.open();
  }

  override onFocusOut(event?: FocusEvent): void {
    if (this._popover.isOpen) this._looseFocus();
    else super.onFocusOut(event);
  }

  override onContentMouseDown(event?: MouseEvent): void {
    this._popover.press(event);
  }

  override checkKeyDown(event: KeyboardEvent): void {
    if (!this._popover.openByKey(event)) super.checkKeyDown(event);
  }

  override renderContent(): ReactNode {
    return this._renderInput({ readOnly: true });
  }

  override render(): ReactNode {
    const def = this.fieldDef;
    if (!this.props.wizard || !def?.visible) return super.render();
    return (
      <BaseForm data={this.data} formData={this.formData} omitChange>
        {this.props.subFields}
        {def.renderParent && super.render()}
      </BaseForm>
    );
  }
}
