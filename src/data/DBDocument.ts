import { DataFormatter } from '#util/DataFormatter';
import { MathUtil } from '#util/MathUtil';
import { DBObject } from './DBObject';
import type { EdeklHeader } from './MetaHeader';

/** A file kept in a taxpayer's profile beside the forms, with its settlement period. */
export class DBDocument extends DBObject {
  static readonly TYPE = 'com.kavel.data.DBDocument';

  /** The content. */
  blob = '';
  filename = '';
  ext = '';
  mimetype = '';
  document_date = '';
  total_amount = Number.NaN;

  constructor() {
    super();
    this._xmlType = DBDocument.TYPE;
    this._serializeJSONOmit.push('total_amount_format_zero');
  }

  /** The settlement period as lists show it. */
  get temp_okresRozliczeniowy(): string {
    const { Rok, Kwartal } = this.header;
    const month = this.temp_edekl$MiesiacV;
    if (!Rok) return 'Nieustalony';
    if (month) return `${DataFormatter.getMonthNames()[month - 1]} ${Rok}`;
    return Kwartal ? `Q${Kwartal} ${Rok}` : Rok;
  }

  /** The settlement period as lists sort it. */
  get temp_okresRozliczeniowySort(): string {
    const { Rok, Kwartal } = this.header;
    if (!Rok) return '';
    const month = this.temp_edekl$Miesiac;
    return month ? `${Rok}-${month}` : `${Rok}${Kwartal || ''}`;
  }

  /** The posting number. */
  get temp_$nrDekretacji(): string {
    return this.meta_header.nrDekretacji ?? '';
  }

  set temp_$nrDekretacji(value: string) {
    this.meta_header.nrDekretacji = value;
  }

  get temp_edekl$Rok(): string {
    return this.header.Rok ?? '';
  }

  set temp_edekl$Rok(value: string) {
    this.setHeader('Rok', value);
  }

  /** The month in two digits. */
  get temp_edekl$Miesiac(): string {
    return this.temp_edekl$MiesiacV ? String(MathUtil.leadZero(this.temp_edekl$MiesiacV)) : '';
  }

  get temp_edekl$MiesiacV(): number {
    return Number(this.header.Miesiac) || 0;
  }

  set temp_edekl$MiesiacV(value: number) {
    this.setHeader('Miesiac', value);
  }

  get temp_edekl$Kwartal(): number | string {
    return this.header.Kwartal ?? '';
  }

  private get header(): EdeklHeader {
    return this.meta_header.edeklHeader ?? {};
  }

  private setHeader(name: 'Rok' | 'Miesiac', value: string | number): void {
    const header = (this.meta_header.edeklHeader ??= {});
    if (value) Object.assign(header, { [name]: value });
    else delete header[name];
  }
}
