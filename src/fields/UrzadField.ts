import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { FieldFormats } from '#util/FieldFormats';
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

  /** Offices in the person's town come first, then those of the province; those of large companies take few returns. */
  override arrangeChoices(offices: any[]): any[] {
    const [town, province] = ['Miejscowosc', 'Wojewodztwo'].map((member) => this._findInAddress(member));
    const distance = ({ adres, specjalny, wojewodztwo }: any) => {
      if (specjalny) return 3;
      if (town && adres?.includes(town)) return 0;
      return wojewodztwo === province ? 1 : 2;
    };
    return town || province ? [...offices].sort((a, b) => distance(a) - distance(b)) : offices;
  }

  /** The office stands in the record of the person whose it is. */
  private _findInAddress(member: string): any {
    return this._getValueFromData(this.data, this.fieldName.replace(/[^.]*$/, member));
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
