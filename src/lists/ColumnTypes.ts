/** What a column shows, and so how its cells are drawn. */
export class ColumnTypes {
  static readonly text = 'text';
  static readonly wrappedText = 'wrapped_text';
  static readonly status = 'status';
}
