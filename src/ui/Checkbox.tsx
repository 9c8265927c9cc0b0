import { UIComponent } from './UIComponent';

interface CheckboxProps {
  checked?: boolean;
  readOnly?: boolean;
}

/** A box with a check mark, or with a cross under the modifier "cross"; the owner keeps its state. */
export class Checkbox extends UIComponent<CheckboxProps> {
  override clickRole = 'checkbox';

  override render() {
    const { checked, modifier, readOnly } = this.props;
    const props = { role: 'checkbox', ...this._getValidProps(), 'aria-checked': Boolean(checked), 'aria-readonly': readOnly };
    const mark = modifier === 'cross' ? 'fa-times' : 'fa-check';
    return (
      <div {...props} className={`${this.getClassName()}${checked ? ' checked' : ''}`}>
        {checked && <div className={`icon fa ${mark}`} />}
      </div>
    );
  }
}
