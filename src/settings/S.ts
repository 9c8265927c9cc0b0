/** Sizes and colours that components set in code; everything else is styled by the theme. */
export class S {
  static readonly actionColor = '#ff5400';
  static readonly linkColor = '#3ab0e2';
  static readonly appBarBackground = '#ff9933';
  static readonly appBarColor = '#ffffff';
  static readonly appBarHeight = 56;
  static readonly menuWidth = 250;
  static readonly avatarSizeFull = 200;
  static readonly avatarColor = '#738686';
  static readonly fileAvatarColor = '#00ff00';
  static readonly gallerySize = 160;
  static readonly iconSize = 24;
  static readonly iconSizeBigger = 32;
  static readonly iconSizeBiggest = 64;
  static readonly iconSizeMedium = 22;
  static readonly iconSizeSmall = 18;
  static readonly iconSizeSmaller = 16;
  static readonly iconSizeArrow = 15;
  static readonly iconSizeCollapse = 14;
  static readonly iconSizeSort = 12;
  static readonly treeIndent = 10;
  static readonly itemMenuIndent = 20;
  static readonly dividerStyle = { marginBottom: 20 };
  static readonly notifyMessage = '#5aa52e';
  static readonly notifyInfo = '#0066cc';
  static readonly notifyError = '#ea3333';
  static readonly notifyWarning = '#ff8400';
}
