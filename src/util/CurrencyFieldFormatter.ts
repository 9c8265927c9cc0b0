import { DataFormatter } from './DataFormatter';

/** What may stand around a number and says nothing of it: a currency, with the dot of its abbreviation. */
const AROUND = /^[\p{L}\p{Sc}]+|[\p{L}\p{Sc}%]+\.?$/gu;
/** One mark at most, or marks of one kind between thousands and another before the decimals. */
const NUMBER = /^[+-]?(\d*[.,]?\d*|\d{1,3}(?:([.,])\d{3})+(?:(?!\2)[.,]\d*)?)$/;

/** How amount fields read what is typed. */
export class CurrencyFieldFormatter {
  /** The decimals of an amount field: none for whole amounts, else those of its definition or 2. */
  static getPrecision(definition: { getPrecision(): number } | null | undefined, integer = false): number {
    return integer ? 0 : (definition?.getPrecision() ?? 2);
  }

  /** A text with the digits, minus signs and decimal marks of other keyboards and of printed texts as the Polish keyboard has them. */
  static toKeys(text: string): string {
    return text
      .replace(/[\u0660-\u0669\u06f0-\u06f9]/g, (digit) => String(digit.charCodeAt(0) % 16))
      .replace(/[\u2212\u2013]/g, '-')
      .replaceAll('\u066b', ',');
  }

  /** The amount that a text stands for beyond doubt; any other gives not-a-number, or none when asked. */
  static parseValue(text: unknown, precision: number, noneWhenInvalid = false): number | null {
    // A mark pressed twice, or once more at the end.
    const plain = CurrencyFieldFormatter.toKeys(String(text ?? ''))
      .replace(/[\s'’]/g, '')
      .replace(AROUND, '')
      .replace(/([.,])[.,]+|[.,]$/g, '$1');
    const value = NUMBER.test(plain) ? DataFormatter.parseNumber(plain, precision) : Number.NaN;
    return noneWhenInvalid && Number.isNaN(value) ? null : value;
  }
}
