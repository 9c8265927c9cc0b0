import { FieldFormats } from '#settings/FieldFormats';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { FieldTypes } from './FieldTypes';
import { TextInputField } from './TextInputField';

/** A choice of an office. Some declarations go to no tax office that serves large companies only. */
export class UrzadField extends TextInputField {
  /** Data from elsewhere may name a tax office in place of its code. */
  override _handleValueChange(value: any): void {
    super._handleValueChange(value);
    if (!value || this.fieldDef?.type !== FieldTypes.US || !Number.isNaN(Number(value))) return;
    // Not while the page is being drawn, since the form hears of it.
    this._later(0, () => {
      const provider = this.getDataProvider()!;
      const code = provider.loaded && value === this.getValue() ? this._changeValueByDataField(value, provider) : '';
      if (code) this.dispatchChange(code, false);
    });
  }

  protected override _select(item: any): void {
    if (item && this._isRefused(item)) Dialogs.alert(T.tylkopitUsInfo);
    super._select(item);
  }

  override validate(show = false): string[] {
    const provider = this.getDataProvider();
    const office = provider?.loaded && provider.getItemByParam(provider.dataField, this.getValue());
    return office && this._isRefused(office) ? this.fieldDef!.setErrors([T.tylkopitUsInfo]) : super.validate(show);
  }

  private _isRefused(office: any): boolean {
    const { format, type } = this.fieldDef!;
    return type === FieldTypes.US && format.includes(FieldFormats.FORMAT_TYLKOPIT) && Boolean(office.specjalny);
  }
}
