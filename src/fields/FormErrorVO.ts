/** One error of a field, as forms collect and show them. */
export class FormErrorVO {
  /** The component that reported the error, once the form has collected it. */
  field: any = null;

  /** `name` is the field's path in its record, `label` stands in bold before the message. */
  constructor(
    public msg = '',
    public name = '',
    public label = '',
    public label2 = '',
  ) {}
}
