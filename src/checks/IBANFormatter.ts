import { ValidationUtil } from './ValidationUtil';

/** Writes account numbers as people read them. */
export class IBANFormatter {
  /** A valid account number in groups of four; the check digits of one without a country stand apart. */
  static formatIbanBankAccNumber(account: string): string {
    if (!ValidationUtil.isValidIBAN(account)) return account;
    return account
      .replace(/\s/g, '')
      .replace(/^\d\d|.{4}/g, '$& ')
      .trim();
  }
}
