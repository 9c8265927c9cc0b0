import { BindableObject } from '#data/BindableObject';

/** What a list can be filtered by: a member of its items, and the value that the user wants there. */
export class ListFilter {
  /** What the panel of filters edits. */
  readonly data = new BindableObject() as BindableObject & { value?: unknown };

  constructor(
    readonly field: string,
    private readonly _default: unknown = undefined,
  ) {}

  clone(): ListFilter {
    return new ListFilter(this.field, this._default);
  }

  /** The value to begin with. */
  getDefault(): unknown {
    return this._default;
  }

  getValue(): unknown {
    return this.data.value;
  }

  setValue(value: unknown): void {
    this.data.value = value;
    this.data.notifyChange('value');
  }
}
