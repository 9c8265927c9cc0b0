import { BaseField } from './BaseField';

/** A field's header without an input: a titled line with its help. */
export class FieldHeaderField extends BaseField {}
