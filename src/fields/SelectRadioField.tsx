import type { ReactNode } from 'react';
import { SimpleCollection } from '#data/SimpleCollection';
import { HelpIcon } from '#ui/HelpIcon';
import { Icon } from '#ui/Icon';
import { ListItem } from '#ui/ListItem';
import { Markup } from '#ui/Markup';
import { Radio } from '#ui/Radio';
import { looselyEqual } from '#util/looselyEqual';
import { BaseField, type BaseFieldProps } from './BaseField';

interface SelectRadioFieldProps extends BaseFieldProps {
  /** The choices: a collection, or a list of entries with `id` and `label`. */
  dataProvider?: SimpleCollection | readonly object[] | null;
  /** Side by side. */
  horizontal?: boolean;
  /** Descriptions stand under their labels. */
  newRowDesc?: boolean;
  /** The value once a choice is withdrawn. */
  unsetValue?: unknown;
}

/** A choice of one among a few, all in sight. A second press withdraws the choice, unless one must be made. */
export class SelectRadioField extends BaseField<SelectRadioFieldProps> {
  /** A plain list of choices as a collection. */
  private _choices: SimpleCollection | null = null;

  override _updateProps(props: Readonly<SelectRadioFieldProps>): void {
    const { dataProvider: list } = props;
    if (!Array.isArray(list)) {
      super._updateProps(props);
      return;
    }
    if (list !== this._choices?.source) this._choices = new SimpleCollection(list);
    super._updateProps({ ...props, dataProvider: this._choices });
  }

  override handleChange(item: any): void {
    if (this.isDisabled()) return;
    const isChosen = looselyEqual(item.id, this.getValue());
    this.dispatchChange(isChosen && !this.fieldDef!.required ? this.props.unsetValue : item.id);
  }

  override _isFieldDisabled(): boolean {
    return false;
  }

  override renderContent(): ReactNode {
    const { horizontal, label, labelComponent, modifier } = this.props;
    const provider = this.getDataProvider();
    if (!provider?.length) {
      console.error('SelectRadioField.renderContent', 'invalid dataProvider');
      return null;
    }
    return (
      <div
        {...this.inputProps}
        role="radiogroup"
        aria-labelledby={label || labelComponent ? this.labelId : undefined}
        className={['kavelui-List', modifier, horizontal && 'horizontal'].filter(Boolean).join(' ')}
      >
        {provider.source.map((item) => this.renderRow(item))}
      </div>
    );
  }

  renderRow(item: any): ReactNode {
    const { hoverable, modifier, newRowDesc } = this.props;
    const disabled = item.disabled || this.isDisabled();
    return (
      // biome-ignore lint/a11y/noLabelWithoutControl: the control stands in the row
      <label key={item.id}>
        <ListItem
          disabled={item.disabled}
          hoverable={hoverable && !modifier?.includes('nobackground')}
          modifier={modifier || 'divider'}
        >
          <div className="left">
            <Radio
              name={this.inputId}
              checked={looselyEqual(item.id, this.getValue())}
              disabled={disabled}
              onClick={() => this.handleChange(item)}
              onClickInterval={0}
            />
          </div>
          <div className={`center kavelui-flex${newRowDesc ? ' wrap' : ''}`}>
            <Markup html={item[this._getProviderListLabelField()] ?? item.label} />
            {item.icon && <Icon icon={item.icon} size={20} style={{ marginLeft: 10 }} />}
            {item.description && <div className="description">{item.description}</div>}
            {item.helpUrl && <HelpIcon url={item.helpUrl} />}
          </div>
        </ListItem>
      </label>
    );
  }
}
