import type { ReactNode } from 'react';
import { BaseField, type BaseFieldProps } from './BaseField';

const KINDS = [
  ['png', 'image/png'],
  ['svg', 'image/svg+xml'],
];

/** The picture of a form's page, which lies under its fields. */
export class FormBackgroundField extends BaseField {
  static override defaultProps: Partial<BaseFieldProps> = { ...BaseField.defaultProps, hoverable: false };

  private _source: string | null = null;

  override _updateProps(props: Readonly<BaseFieldProps>): void {
    super._updateProps(props);
    for (const [ending, type] of KINDS) {
      const picture = props.formData?.files[`${props.formPage?.id}.${ending}`];
      if (picture) this._source ??= URL.createObjectURL(new Blob([picture], { type }));
    }
  }

  override dispose(): void {
    super.dispose();
    if (this._source) URL.revokeObjectURL(this._source);
  }

  override renderHeader(): ReactNode {
    return null;
  }

  override renderContent(): ReactNode {
    const { height, width } = this.fieldDef!;
    return this._source && <img src={this._source} alt="" width={Number(width)} height={Number(height)} />;
  }
}
