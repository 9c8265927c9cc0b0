/** Writes numbers digit by digit from their shortest decimal text. */
export class NumberFormatter {
  /**
   * The text of a number, halves rounded up; a precision of 0 or less neither rounds nor cuts. With `ownPrecision` a number
   * with fewer decimals than the precision keeps its own.
   */
  static formatNumber(value: number, precision = 2, thousands = '', decimalMark = '.', ownPrecision = false): string {
    if (!Number.isFinite(value)) return '';
    const places = ownPrecision ? Math.min(precision, NumberFormatter.getPrecisionBasedOnDecimal(value)) : precision;
    let [whole, decimals = ''] = decimalText(Math.abs(value)).split('.');
    if (places > 0) {
      const digits = BigInt(whole + decimals.slice(0, places).padEnd(places, '0')) + (decimals[places] >= '5' ? 1n : 0n);
      const text = digits.toString().padStart(places + 1, '0');
      [whole, decimals] = [text.slice(0, -places), text.slice(-places)];
    }
    const grouped = whole.replace(/\B(?=(\d{3})+$)/g, thousands);
    return (value < 0 ? '-' : '') + grouped + (decimals && decimalMark + decimals);
  }

  /** How many decimals a number has, -1 for a whole one. */
  static getPrecisionBasedOnDecimal(value: number): number {
    const text = decimalText(value);
    return text.includes('.') ? text.length - text.indexOf('.') - 1 : -1;
  }

  /** The number that a text begins with; none for an empty text. */
  static parseNumber(text: string | null | undefined): number | null {
    return text ? Number.parseFloat(text) : null;
  }
}

/** The shortest decimal text, also of numbers that the platform writes with an exponent. */
function decimalText(value: number): string {
  const text = String(value);
  return text.includes('e') ? value.toLocaleString('en-US', { useGrouping: false, maximumFractionDigits: 20 }) : text;
}
