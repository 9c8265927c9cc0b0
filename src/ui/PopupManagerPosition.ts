/** Where an overlay stands: against its target or, without one, in the window. */
export class PopupManagerPosition {
  static readonly H_CENTER = 'h_center';
  static readonly H_LEFT = 'h_left';
  static readonly H_RIGHT = 'h_right';
  static readonly H_RIGHT_OUTSIDE = 'h_right_outside';
  static readonly H_LEFT_OUTSIDE = 'h_left_outside';
  static readonly H_JUSTIFY = 'h_justify';
  static readonly V_TOP = 'v_top';
  static readonly V_JUSTIFY = 'v_justify';
  static readonly V_BOTTOM = 'v_bottom';
  static readonly V_TOP_OUTSIDE = 'v_top_outside';
  static readonly V_BOTTOM_OUTSIDE = 'v_bottom_outside';
  static readonly V_MIDDLE = 'v_middle';
}
