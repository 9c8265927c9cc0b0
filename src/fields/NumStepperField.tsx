import type { ReactNode } from 'react';
import { BaseField, type BaseFieldProps } from './BaseField';
import { FieldTypes } from './FieldTypes';

interface NumStepperFieldProps extends BaseFieldProps {
  minValue?: number;
  /** 0 sets no limit. */
  maxValue?: number;
  /** All on one row. */
  inline?: boolean;
}

/** A small count that goes up and down by one. */
export class NumStepperField extends BaseField<NumStepperFieldProps> {
  static override defaultProps: Partial<NumStepperFieldProps> = {
    ...BaseField.defaultProps,
    type: FieldTypes.INT,
    minValue: 0,
    maxValue: 0,
  };

  /** Without a record the field counts by itself, from its first value. */
  override _handleValueChange(value: any): void {
    const isBound = this.data && this.fieldName;
    super._handleValueChange(isBound ? value : value || this.props.minValue);
  }

  private get _count(): number {
    return Number(this.getValue()) || 0;
  }

  stepUp(): void {
    const { maxValue } = this.props;
    if (!maxValue || this._count < maxValue) this.dispatchChange(this._count + 1);
  }

  stepDown(): void {
    if (this._count > this.props.minValue!) this.dispatchChange(this._count - 1);
  }

  override renderContent(): ReactNode {
    const { inline, label, maxValue, minValue } = this.props;
    const isLimited = Boolean(maxValue && !inline);
    const down = this._renderStep('stepDown', '-', 'Mniej', isLimited && this._count <= minValue!);
    const up = this._renderStep('stepUp', '+', 'Więcej', isLimited && this._count >= maxValue!);
    const value = <output>{this._count}</output>;
    return (
      // biome-ignore lint/a11y/useSemanticElements: a fieldset would have its legend inside
      <div {...this.inputProps} role="group" aria-labelledby={label ? this.labelId : undefined}>
        {!inline && value}
        <div className="steps unselectable">
          {down}
          {inline && value}
          {up}
        </div>
      </div>
    );
  }

  private _renderStep(className: 'stepDown' | 'stepUp', sign: string, label: string, isGrey: boolean): ReactNode {
    return (
      <button
        type="button"
        className={className}
        aria-label={label}
        aria-disabled={isGrey || undefined}
        disabled={this.isDisabled()}
        onClick={() => this[className]()}
      >
        {sign}
      </button>
    );
  }
}
