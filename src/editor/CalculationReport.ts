import type { FormFieldDef } from '#fields/FormFieldDef';

interface FormulaError {
  /** The field. */
  prop: string;
  /** What went wrong. */
  er: string;
  /** The formula: "valid_default_value" or "valid_validation". */
  field: string;
}

/** What computing a form did, pass by pass, for those who write its formulas. */
export class CalculationReport {
  readonly functionRuns: { index: number; fieldChanges: string[] }[] = [];
  /** From the first values to the last ones. */
  fieldChanges: string[] = [];
  /** The messages of each field that was checked. */
  readonly validationChanges: string[] = [];
  /** Fields in the order in which they were computed. */
  calculatedFields = '';
  readonly errors: FormulaError[] = [];
  private readonly _first: object;
  private _last: object;

  constructor(private readonly _values: object) {
    this._first = this._last = { ..._values };
  }

  get functionRunCount(): number {
    return this.functionRuns.length;
  }

  noteField({ id }: FormFieldDef): void {
    this.calculatedFields += this.calculatedFields && ' > ';
    this.calculatedFields += id;
  }

  noteError({ id: prop }: { id: string }, error: unknown, field = 'valid_default_value'): void {
    this.errors.push({ prop, er: error instanceof Error ? error.message : String(error), field });
  }

  /** A pass through the fields has ended. */
  endRun(): void {
    this.functionRuns.push({ index: this.functionRunCount, fieldChanges: listChanges(this._last, this._values) });
    this._last = { ...this._values };
    this.fieldChanges = listChanges(this._first, this._last);
  }

  noteValidation({ id }: FormFieldDef, messages: string[]): void {
    this.validationChanges.push(`${id}:${messages.join(', ')}`);
  }

  toJSON(): object {
    const { calculatedFields, errors, fieldChanges, functionRunCount, functionRuns, validationChanges } = this;
    return { functionRuns, validationChanges, fieldChanges, calculatedFields, functionRunCount, errors };
  }
}

/** The differences between two states of a form's values: "field: old > new". */
export function listChanges(before: any, after: any): string[] {
  const ids = Object.keys(after).filter((id) => !id.startsWith('_') && !OWN_MEMBERS.includes(id));
  return ids.filter((id) => before[id] !== after[id]).map((id) => `${id}: ${before[id]} > ${after[id]}`);
}

/** What a form's values hold beside values. */
const OWN_MEMBERS = ['errorFields', 'dbForm', 'formData'];
