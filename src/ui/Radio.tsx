import { UIComponent } from './UIComponent';

interface RadioProps {
  checked?: boolean;
  readOnly?: boolean;
  value?: string | number;
  name?: string;
}

/** A radio button; the owner keeps its state. */
export class Radio extends UIComponent<RadioProps> {
  override htmlPropsList = [...UIComponent.HTML_PROPS, 'checked', 'readOnly', 'value', 'name'];
  override clickRole = null;

  override render() {
    const { className, ...props } = this._getValidProps();
    return (
      <div className={className}>
        <input {...props} type="radio" readOnly />
      </div>
    );
  }
}
