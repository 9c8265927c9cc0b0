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
    this._source ??= findPicture(props);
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

/** The address of the page's picture; a form whose picture is damaged can still be filled in. */
function findPicture({ formData, formPage }: Readonly<BaseFieldProps>): string | null {
  try {
    for (const [ending, type] of KINDS) {
      const picture = formData?.files[`${formPage?.id}.${ending}`];
      if (picture) return URL.createObjectURL(new Blob([picture], { type }));
    }
  } catch (error) {
    console.error('FormBackgroundField', error);
  }
  return null;
}
