/** One error of a field, as forms collect and show them. */
export class FormErrorVO<Name extends string = string> {
  /** The component that reported the error, once the form has collected it. */
  field: any = null;
  componentId = '';

  /** `name` is the field's path in its record, `label` stands in bold before the message. */
  constructor(
    public msg = '',
    public name: Name | '' = '',
    public label = '',
    public label2 = '',
  ) {}
}
