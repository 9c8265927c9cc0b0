/** Completes Polish account numbers. */
export class IBANUtil {
  /** Puts the two check digits in front of an account number that lacks them. */
  static IBAN(account: string): string {
    const number = account.replaceAll(' ', '');
    // P = 25, L = 21 and the place of the check digits.
    const rest = [...`${number}252100`].reduce((sum, digit) => (sum * 10 + (Number.parseInt(digit, 10) || 0)) % 97, 0);
    return String(98 - rest).padStart(2, '0') + number;
  }

  /** An account number as people read it: the check digits, then groups of four. */
  static inFours(account: string): string {
    const [, start, rest] = /^([A-Z]{2}\d\d|\d\d)?(.*)$/.exec(account.replace(/\s/g, ''))!;
    return [start, ...(rest.match(/.{1,4}/g) ?? [])].filter(Boolean).join(' ');
  }
}
