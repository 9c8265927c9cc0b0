import { safeParseInt } from '#util/conversions';
import { DataFormatter } from '#util/DataFormatter';
import { BaseField } from './BaseField';

/** Gross sum, rate, tax, net sum. */
type VatRow = [brutto: string, vat: any, vatvalue: string, netto: string];

/** What a formula says of the rows of an invoice: the beginning of their field ids and the end of each column's. */
interface VatConfig {
  id: string;
  rows: number | string;
  vat: string;
  brutto: string;
  vatvalue: string;
  netto: string;
}

/** The sums of an invoice by tax rate. */
export class FunVatField extends BaseField {
  /** The sums of the rows, the highest rate first; `values` gives the values of the form's fields. */
  static calculateFunVatField(config: string, values: { getValue(id: string, numeric?: boolean): any }): VatRow[] {
    const { brutto, id, netto, rows, vat, vatvalue }: VatConfig = JSON.parse(config);
    const sums = new Map<string, [rate: any, ...amounts: number[]]>();
    for (let row = 1; row < safeParseInt(rows); row++) {
      const idOf = (column: string) => `${id}${row}_${column}`;
      const rate = values.getValue(idOf(vat), false);
      // The text "0" is a rate, the number is an empty field.
      if (!rate) continue;
      const amounts = [brutto, vatvalue, netto].map((column) => values.getValue(idOf(column)));
      const [, ...before] = sums.get(String(rate)) ?? [rate, 0, 0, 0];
      sums.set(String(rate), [rate, ...before.map((sum, index) => sum + amounts[index])]);
    }
    return [...sums.values()]
      .sort(([a], [b]) => rank(b) - rank(a))
      .map(([rate, gross, tax, net]) => [format(gross), rate, format(tax), format(net)]);
  }

  renderTable() {
    const rows = this.getValue();
    return (
      <table>
        <tbody>
          {Array.isArray(rows) &&
            rows.map((row: VatRow) => (
              <tr key={row[1]}>
                {row.map((cell, index) => (
                  // biome-ignore lint/suspicious/noArrayIndexKey: a cell is known by its column
                  <td key={index}>{cell}</td>
                ))}
              </tr>
            ))}
        </tbody>
      </table>
    );
  }

  override renderContent() {
    return <div className="fields-statement">{this.renderTable()}</div>;
  }
}

/** Rates that are no numbers, such as "zw", stand last. */
function rank(rate: unknown): number {
  const number = Number(rate);
  return Number.isNaN(number) ? -1 : number;
}

function format(sum: number): string {
  return DataFormatter.formatNumber(sum);
}
