/** What a column shows, and so how its cells are drawn. */
export class ColumnTypes {
  static readonly text = 'text';
  static readonly currency = 'currency';
  static readonly date = 'date';
  static readonly datetime = 'datetime';
  static readonly bool = 'bool';
  static readonly wrappedText = 'wrapped_text';
  static readonly object = 'object';
  static readonly status = 'status';
  static readonly actions = 'actions';
}
