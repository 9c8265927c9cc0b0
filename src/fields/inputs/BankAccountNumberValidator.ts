import { ValidationUtil } from '#checks/ValidationUtil';
import type { Problem, Validator } from './Validator';

export class BankAccountNumberValidator implements Validator {
  validate(value: unknown): Problem[] {
    return value ? ValidationUtil.validateIBAN(value).map((msg) => ({ msg })) : [];
  }
}
