import { DataFormatter } from './DataFormatter';

/** How amount fields read what is typed. */
export class CurrencyFieldFormatter {
  /** The decimals of an amount field: none for whole amounts, else those of its definition or 2. */
  static getPrecision(definition: { getPrecision(): number } | null | undefined, integer = false): number {
    return integer ? 0 : (definition?.getPrecision() ?? 2);
  }

  /** The amount that a text stands for; an invalid one gives not-a-number, or none when asked. */
  static parseValue(text: unknown, precision: number, noneWhenInvalid = false): number | null {
    const value = DataFormatter.parseNumber(text, precision);
    return noneWhenInvalid && Number.isNaN(value) ? null : value;
  }
}
