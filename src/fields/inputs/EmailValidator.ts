/*
 * Gives a filled value that fails the e-mail check of ValidationUtil one EMAIL problem; null and
 * empty text pass.
 */
import { ValidationUtil } from '#checks/ValidationUtil';
import { ValidationMessages } from './ValidationMessages';
import type { Problem, Validator } from './Validator';

export class EmailValidator implements Validator {
  validate(value: unknown): Problem[] {
    return value && !ValidationUtil.isValidEmail(value) ? [{ msg: ValidationMessages.EMAIL }] : [];
  }
}
