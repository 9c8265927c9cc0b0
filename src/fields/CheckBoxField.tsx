import type { CSSProperties, ReactNode } from 'react';
import { EventDispatcher } from '#event/EventDispatcher';
import { Checkbox } from '#ui/Checkbox';
import { ListItem } from '#ui/ListItem';
import { Radio } from '#ui/Radio';
import { wholeNames } from '#ui/wholeNames';
import { parseBoolean } from '#util/conversions';
import { FieldFormats } from '#util/FieldFormats';
import { BaseField, type BaseFieldProps } from './BaseField';

interface CheckBoxFieldProps extends BaseFieldProps {
  /** "checkbox"; anything else draws a radio button. */
  inputType?: string;
  /** Checked when the value is off. */
  revert?: boolean;
  /** Stands below the label. */
  description?: ReactNode;
  /** Stands at the right end of the row. */
  rightItem?: ReactNode;
  centerStyl?: CSSProperties;
}

/** A box to check, or a radio button that stands for one value of a group. The whole row is pressed. */
export class CheckBoxField<P = object> extends BaseField<P & CheckBoxFieldProps> {
  static override defaultProps: Partial<CheckBoxFieldProps> = {
    ...BaseField.defaultProps,
    inputType: 'checkbox',
    helpTop: false,
    validateOnValueChange: true,
    modifier: 'nobackground',
  };

  override _updateProps(props: Readonly<P & CheckBoxFieldProps>): void {
    super._updateProps(props);
    const group = this.fieldDef?.group_id;
    if (group && this.data instanceof EventDispatcher) this.bindTo(this.data, 'change', group);
  }

  override _getValueFromDataItem(record: any, member: string): any {
    return this.props.fieldDef?.group_id ? this.getGroupValue(record) : record[member];
  }

  /** Whether the group has the value that this field stands for. */
  getGroupValue(record: any = this.data): boolean {
    const { group_id, group_value } = this.props.fieldDef!;
    return String(record[group_id!]) === this._groupValueOf(group_value);
  }

  /** The value of the group under which the field is checked. */
  protected _groupValueOf(value: string | null): string | null {
    return value;
  }

  private readonly _toggle = (): void => {
    this.dispatchChange(!parseBoolean(this.getValue()));
  };

  override _isFieldDisabled(): boolean {
    return false;
  }

  override get inputProps() {
    const { 'aria-describedby': notes, ...props } = super.inputProps;
    const described = [this.props.description && this.descriptionId, notes].filter(Boolean).join(' ');
    return { ...props, 'aria-describedby': described || undefined };
  }

  private get descriptionId(): string {
    return `${this.inputId}-description`;
  }

  override renderHeader(): ReactNode {
    return this.props.inline ? super.renderHeader() : null;
  }

  override renderHeaderLabel(): ReactNode {
    return null;
  }

  override renderContent(): ReactNode {
    const isPlain = this.props.inline || this.fieldDef!.format === FieldFormats.FORMAT_CBX_LABEL;
    // biome-ignore lint/a11y/noLabelWithoutControl: the control stands in the row
    return <label>{isPlain ? this._renderPlain() : this._renderRow()}</label>;
  }

  private _renderPlain(): ReactNode {
    const { customLabel, format, label } = this.fieldDef!;
    const text = format === FieldFormats.FORMAT_CBX_LABEL ? label : customLabel || this.props.label;
    return (
      <span className="kavelui-flex">
        {this._renderMark(text)}
        {text && (
          <span id={this.labelId} className="content-label">
            {text}
          </span>
        )}
      </span>
    );
  }

  private _renderRow(): ReactNode {
    const { centerStyl, description, inputType, label, labelComponent, modifier, rightItem } = this.props;
    const text = labelComponent ?? label;
    return (
      <ListItem
        className={`CheckBoxField-content input-${inputType}`}
        data-testid={this.testId}
        hoverable={modifier !== 'nobackground'}
        modifier={modifier || 'nodivider'}
      >
        <div className="left">{this._renderMark(text)}</div>
        <div className="center" style={centerStyl}>
          <div>
            <span id={this.labelId}>{wholeNames(text)}</span>
            {description && (
              <div id={this.descriptionId} className="description">
                {wholeNames(description)}
              </div>
            )}
          </div>
          {this.renderActions()}
        </div>
        {rightItem && <div className="right">{rightItem}</div>}
      </ListItem>
    );
  }

  /** The native control does the work; a box lies unseen over its mark. */
  private _renderMark(label: ReactNode): ReactNode {
    const { inputType, revert } = this.props;
    const checked = parseBoolean(this.getValue()) !== Boolean(revert);
    const name = label ? { 'aria-labelledby': this.labelId, 'aria-label': undefined } : null;
    const common = { checked, disabled: this.isDisabled(), onChange: this._toggle };
    if (inputType !== 'checkbox') return <Radio {...common} {...name} />;
    return (
      <>
        <input type="checkbox" {...this.inputProps} {...name} {...common} />
        {this._renderBox(checked)}
      </>
    );
  }

  protected _renderBox(checked: boolean): ReactNode {
    const isOnForm = this.props.fieldDef && !this.props.wizard;
    return <Checkbox checked={checked} modifier={isOnForm ? 'cross' : null} role="none" aria-hidden />;
  }
}
