import { ValidationMessages } from './ValidationMessages';
import type { Problem, Validator } from './Validator';

/** Something must be there; a zero is. */
export class RequiredValidator implements Validator {
  validate(value: unknown): Problem[] {
    const isMissing = value === null || value === undefined || value === false || (typeof value === 'string' && !value.trim());
    return isMissing ? [{ msg: ValidationMessages.REQUIRED }] : [];
  }
}
