/** Sizes and colours that components set in code; everything else is styled by the theme. */
export class S {
  static readonly iconSize = 24;
  static readonly iconSizeMedium = 22;
  static readonly iconSizeSmall = 18;
  static readonly iconSizeSmaller = 16;
  static readonly iconSizeCollapse = 14;
  static readonly itemMenuIndent = 20;
}
