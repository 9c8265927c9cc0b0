/*
 * Gives a value that readTypedDate cannot read one DATE problem; null and empty text pass.
 */
import { readTypedDate } from '../readTypedDate';
import { ValidationMessages } from './ValidationMessages';
import type { Problem, Validator } from './Validator';

export class DateValidator implements Validator {
  validate(value: unknown): Problem[] {
    return value && !readTypedDate(String(value)) ? [{ msg: ValidationMessages.DATE }] : [];
  }
}
