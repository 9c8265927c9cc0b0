/** How the user selects a row: alone, with others, or all rows up to it. */
export class SelectionMode {
  static readonly SINGLE = 0;
  static readonly CTRL = 1;
  static readonly SHIFT = 2;
}
